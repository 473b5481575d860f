#pragma once

namespace Gui::MessageConstants {

inline constexpr char MissionLevelOfAchievement[] = "達成度";
inline constexpr char MissionMoveScene[] = "移動";
inline constexpr char MissionReceive[] = "報酬受取";
inline constexpr char MissionAccomplished[] = "ミッション達成";
inline constexpr char MissionRewardPrefixText[] = "報酬";
inline constexpr char MissionCountPrefixText[] = "x{0}";
inline constexpr char MissionMoveNGAndPopupText[] = "該当の施設が開放されていません";
inline constexpr char MissionListItemPeriod[] = "期限: {0} まで";
inline constexpr char TimesNum[] = "回";
inline constexpr char TimesMei[] = "名";
inline constexpr char TimesLv[] = "Lv";
inline constexpr char TimesDay[] = "日";
inline constexpr char TimesDamagePoint[] = "Pt";
inline constexpr char dailyButtonLabel[] = "デイリー";
inline constexpr char normalButtonLabel[] = "通常";
inline constexpr char eventButtonLabel[] = "イベント";
inline constexpr char MissionTitleText[] = "ミッション";
inline constexpr char ALL_MISSION_TEXT[] = "全ミッション";
inline constexpr char LABYRINTH_TEXT[] = "地下迷宮";
inline constexpr char RESTRICTION_PERIOD_TEXT[] = " まで開催";
inline constexpr char RECEIVING_POSSIBILITY_PERIOD_TEXT[] = " まで受取可";
inline constexpr char MissionRecieveAllMessage[] = "報酬をまとめて受け取りました";

} // namespace Gui::MessageConstants
