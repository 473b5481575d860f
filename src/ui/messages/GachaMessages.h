#pragma once

// Scouting characters.
namespace Gui::MessageConstants {

inline constexpr char Gacha_ConfirmPlayMessage[] = "{0}を{1}{2}消費して\n"
                                                   "{3}スカウトします。よろしいですか？\n"
                                                   "\n"
                                                   "所持{4}：{5} → {6}{7}";
inline constexpr char Gacha_LineupRate[] = "{0}%";

} // namespace Gui::MessageConstants
