#pragma once

// Story scenes.
namespace Gui::MessageConstants {

inline constexpr char ScenarioListHeader[] = "シナリオリスト";
inline constexpr char Adv_Prologue[] = "プロローグ";
inline constexpr char Adv_PrologueSub[] = "旅のはじまり";
inline constexpr char Adv_SkipPopupMessage[] = "ストーリーをスキップします\n"
                                               "よろしいですか？\n"
                                               "\n"
                                               "クエストクリア後に、\n"
                                               "その他＞シナリオリストより見直せます";
inline constexpr char Adv_Nameless[] = "旅人"; // a player who hasn't chosen a name yet

} // namespace Gui::MessageConstants
