#pragma once

// Exchange shops, and the conversion of characters.
namespace Gui::MessageConstants {

inline constexpr char ExchangeShopSelectTitle[] = "行き先を選んでください";
inline constexpr char ExchangeShopSelectEmptyMessage[] = "選択可能な交換所がありません";
inline constexpr char ExchangeShopOpenError[] = "現在該当の交換所は開催していません";
inline constexpr char ExchangeItemFinish[] = "アイテムを交換しました";
inline constexpr char ExchangeConvertCharacterFinish[] = "選択したキャラのクラスチェンジが完了しました";
inline constexpr char ExchangeBuyItem[] = "{0} x{1} を\n"
                                          "選択したアイテムに\n"
                                          "交換しますか？\n"
                                          "\n"
                                          "<size=28>※交換したアイテムは\n"
                                          "プレゼントボックスに送られます</size>";
inline constexpr char ExchangeConvertCharacterItem[] =
    "選択したキャラのクラスチェンジをしますか？\n"
    "\n"
    "<size=27><color=yellow>※使用するキャラ自体は、引き続き使用可能です\n"
    "※使用後の限界突破数値によっては\n"
    "EXスキルレベルが低下する場合があります\n"
    "※EXスキルレベルは再度限界突破することでアップします</color>\n"
    "\n"
    "クラスチェンジ後は、プレゼントに送られます\n"
    "プレゼントボックスよりお受け取りください</size>";
inline constexpr char ExchangeItemShortage[] = "交換に必要なアイテムが不足しています";
inline constexpr char ExchangeConvertCharacterShortage[] = "交換に必要な限界突破数またはアイテムが\n"
                                                           "不足しています";
inline constexpr char ExchangeItemNumChange[] = "{0} → {1}";
inline constexpr char ExchangeItemNoChange[] = "{0}";
inline constexpr char ExchangeNextLineHours[] = "あと{0}時間";
inline constexpr char ExchangeNextLineMinutes[] = "あと{0}分";
inline constexpr char ExchangeNextLineDays[] = "あと{0}日";
inline constexpr char ExchangeStock[] = "在庫：{0}";
inline constexpr char ExchangeStockInf[] = "在庫：∞";
inline constexpr char ExchangeConvertCharacterPossession[] = "限界突破数: {0}";
inline constexpr char ExchangeConvertCharacterNotPossession[] = "未所持";
inline constexpr char ExchangeConvertCharacterMaterialRequire[] = "必要";
inline constexpr char ExchangeConvertCharacterMaterialSpend[] = "使用";
inline constexpr char ExchangeConvertCharacterMaterialCharacter[] = "{0}限界突破数: {1}";
inline constexpr char ExchangeConvertCharacterMaterialGold[] = "{0}銀貨数: {1}";

} // namespace Gui::MessageConstants
