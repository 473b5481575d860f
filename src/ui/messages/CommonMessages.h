#pragma once

// Buttons, numbers and what several screens say.
namespace Gui::MessageConstants {

inline constexpr char Button_Back[] = "戻る";
inline constexpr char Button_Yes[] = "はい";
inline constexpr char Button_No[] = "いいえ";
inline constexpr char Button_Confirm[] = "確認";
inline constexpr char Button_SellCharacter[] = "契約解除";
inline constexpr char Button_Shop[] = "ショップ";
inline constexpr char Button_Present[] = "プレゼント";
inline constexpr char Button_SellEquipment[] = "装備売却";
inline constexpr char Button_LevelupEquipment[] = "装備鍛錬";
inline constexpr char Button_Close[] = "閉じる";
inline constexpr char Button_Retry[] = "リトライ";
inline constexpr char Button_Interruption[] = "中断する";
inline constexpr char Button_GotoApplicationStore[] = "ストアを開く";
inline constexpr char Button_NextPage[] = "次のページへ";
inline constexpr char Button_Buy[] = "購入する";
inline constexpr char Button_Decision[] = "決定";
inline constexpr char Button_Normal[] = "通常";
inline constexpr char Button_Event[] = "イベント";
inline constexpr char Button_Item[] = "アイテム";
inline constexpr char Button_Special_Ticket[] = "ご指名券";
inline constexpr char Button_Limited_and_Pack[] = "限定/パック";
inline constexpr char Button_Shop_Buy[] = "購入";
inline constexpr char Button_Cancel[] = "キャンセル";
inline constexpr char Button_ReturnToTitle[] = "タイトルに戻る";
inline constexpr char Button_GotoShop[] = "ショップへ";
inline constexpr char EmptyString[] = "１文字以上の名前を入力してください";
inline constexpr char ValidString[] = "不正な文字が使用されています";
inline constexpr char PermittedWord[] = "不正な単語が使用されています";
inline constexpr char NetWorkNotReachable[] = "通信に失敗しました\n"
                                              "通信環境の良い場所で再度お試しください";
inline constexpr char CountDownHMS[] = "{0:0}時間{1:00}分{2:00}秒";
inline constexpr char ItemNum[] = "x{0}";
inline constexpr char ItemNum10k[] = "x{0}万";
inline constexpr char Num10k[] = "{0}万";
inline constexpr char NumHundredMillion[] = "{0}億";
inline constexpr char CommaSeparatedNum[] = "{0:#,0}/{1:#,0}";
inline constexpr char Common_ConfirmFreeGemWarning[] = "<color=red>※無償分から優先的に消費されます</color>";

} // namespace Gui::MessageConstants
