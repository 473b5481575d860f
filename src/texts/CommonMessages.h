#pragma once

// Buttons, numbers, remaining times and other texts that several screens share.
namespace Gui::MessageConstants {

inline constexpr char Item[] = "アイテム";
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
inline constexpr char Stamina[] = "スタミナ";
inline constexpr char Button_GotoShop[] = "ショップへ";
inline constexpr char Level_Label[] = "Lv {0}";
inline constexpr char CountPrefixText[] = "x{0}";
inline constexpr char EmptyString[] = "１文字以上の名前を入力してください";
inline constexpr char ValidString[] = "不正な文字が使用されています";
inline constexpr char PermittedWord[] = "不正な単語が使用されています";
inline constexpr char NetWorkNotReachable[] = "通信に失敗しました\n"
                                              "通信環境の良い場所で再度お試しください";
inline constexpr char CountDownRemain[] = "残り：{0}";
inline constexpr char CountDownHMS[] = "{0:0}時間{1:00}分{2:00}秒";
inline constexpr char CountDownMS[] = "{0:0}分{1:00}秒";
inline constexpr char CountDownS[] = "{0:0}秒";
inline constexpr char TimeSpanD[] = "{0}日前";
inline constexpr char TimeSpanH[] = "{0}時間前";
inline constexpr char TimeSpanM[] = "{0}分前";
inline constexpr char LimitTimeD[] = "あと{0}日";
inline constexpr char LimitTimeH[] = "あと{0}時間";
inline constexpr char LimitTimeM[] = "あと{0}分";
inline constexpr char LimitTimeS[] = "あと{0}秒";
inline constexpr char NextTimeD[] = "開始まで{0}日";
inline constexpr char NextTimeH[] = "開始まで{0}時間";
inline constexpr char NextTimeM[] = "開始まで{0}分";
inline constexpr char NextTimeS[] = "開始まで{0}秒";
inline constexpr char BoostHMS[] = "{0:0}:{1:00}:{2:00}";
inline constexpr char ItemNameAndNum[] = "{0} x{1}";
inline constexpr char ItemNum[] = "x{0}";
inline constexpr char ItemNum10k[] = "x{0}万";
inline constexpr char Num10k[] = "{0}万";
inline constexpr char NumHundredMillion[] = "{0}億";
inline constexpr char CommaSeparatedNum[] = "{0:#,0}/{1:#,0}";
inline constexpr char Common_ConfirmFreeGemWarning[] = "<color=red>※無償分から優先的に消費されます</color>";
inline constexpr char Common_ConfirmReduceGemWarning[] =
    "<color=red>※残り時間によって消費数は変動します</color>";

} // namespace Gui::MessageConstants
