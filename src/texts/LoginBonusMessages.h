#pragma once

namespace Gui::MessageConstants {

inline constexpr char LoginBonusTitle[] = "ログインボーナス";
inline constexpr char LoginPeriod[] = "ログイン期間：";
inline constexpr char PeriodSymbol[] = "〜";
inline constexpr char LoginMMDD[] = "MM月dd日";
inline constexpr char DayText[] = "{0}日目";
inline constexpr char LoginBonusAmount[] = "x {0}";
inline constexpr char LoginBonusDayMessage[] = "{0}日目のログインボーナス";
inline constexpr char EmptyLoginBonusDataMessage[] = "現在表示可能なログインボーナスはありません";
inline constexpr char LoginBonusReceiveAbleCountMessage[] = "全て獲得まで\n"
                                                            "あと{0}回";

} // namespace Gui::MessageConstants
