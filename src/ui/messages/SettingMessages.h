#pragma once

// The settings menu.
namespace Gui::MessageConstants {

inline constexpr char VolumeSettingSoundSettingLabel[] = "音量設定";
inline constexpr char VolumeSettingBgmLabel[] = "BGM";
inline constexpr char VolumeSettingSELabel[] = "SE";
inline constexpr char VolumeSettingVoiceLabel[] = "ボイス";
inline constexpr char VolumeSettingMuteLabel[] = "ミュート";
inline constexpr char VolumeSettingOnLabel[] = "ON";
inline constexpr char VolumeSettingOffLabel[] = "OFF";
inline constexpr char VolumeSettingInitLabel[] = "初期設定";
inline constexpr char VolumeSettingCloseLabel[] = "閉じる";

} // namespace Gui::MessageConstants
