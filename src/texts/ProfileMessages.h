#pragma once

// The player's profile.
namespace Gui::MessageConstants {

inline constexpr char EmptyUserMessageAlert[] = "メッセージを入力してください";
inline constexpr char LoadInfo_HEADER_TITLE[] = "プレイヤー情報";
inline constexpr char LoadInfo_UserID[] = "ユーザーID {0}";
inline constexpr char LoadInfo_UserLv[] = "プレイヤーLv {0}";
inline constexpr char LoadInfo_LeaderChange[] = "総大将設定";

} // namespace Gui::MessageConstants
