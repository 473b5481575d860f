#pragma once

namespace Gui::MessageConstants {

inline constexpr char BattlePassResult[] = "結果表示期間: {0}月{1}日 {2}時{3}分まで";
inline constexpr char BattlePass_Header[] = "バトルパス";
inline constexpr char BattlePass_Upgraded[] = "購入済み";
inline constexpr char BattlePass_UpgradeConfirm[] = "{0}を{1}個消費して\n"
                                                    "バトルパスをアップグレードしますか？";
inline constexpr char BattlePass_UpgradeItemShortage[] = "{0}が不足しています。\n"
                                                         "ショップで購入しますか？";
inline constexpr char BattlePass_UpgradeDone[] = "バトルパスをアップグレードしました";
inline constexpr char BattlePass_DailyMission[] = "<color=green>[デイリーミッション]</color>\n";
inline constexpr char BattlePass_MissionLocked[] = "まだ開放されていません";
inline constexpr char BattlePass_MissionOpenDate[] = "{0}から開放";
inline constexpr char BattlePass_UpgradeName[] = "ゴールドパス【バトルパス専用】";
inline constexpr char BattlePass_UpgradeDescription[] =
    "バトルパス開催期間中に購入しアップグレードすることにより、現在開催中のバトルパスの到達したランクに応じた"
    "ゴールドパス内のアイテムを追加で獲得できるようになります。アップグレードしたパスの効果は現在開催中のバト"
    "ルパスの開催期間中までとなります。また、購入前に必ず本ウィンドウと前の画面の【注意事項】お読みください"
    "。";

} // namespace Gui::MessageConstants
