#pragma once

// Notifications that the device shows while the game isn't running.
namespace Gui::MessageConstants {

inline constexpr char NotificationStaminaMax[] = "スタミナが全回復しました！";
inline constexpr char NotificationBPMax[] = "BP全回復！武闘会に参加しよう！！";
inline constexpr char NotificationRPMax[] = "RP全回復！武闘会に参加しよう！！";
inline constexpr char NotificationCPMax[] = "CPが全回復しました！";
inline constexpr char NotificationLimitQuest[] = "時間限定クエストが解放中！";
inline constexpr char NotificationExpedition[] = "探索「{0}」から帰還しました！";
inline constexpr char NotificationEquipmentDevelop[] = "「{0}」の製造が完了しました！";
inline constexpr char NotificationComeback[] = "カムバックログインボーナススタート！";
inline constexpr char NotificationCollectGoldMax[] = "銀貨の貯蔵量が最大になりました！";

} // namespace Gui::MessageConstants
