#pragma once

namespace Gui::MessageConstants {

inline constexpr char CampaignHeader[] = "イベント＆キャンペーン一覧";
inline constexpr char CampaignPeriod[] = "{0}まで開催";
inline constexpr char CampaignRewardConfirmError[] = "報酬情報が正しく取得できませんでした\n"
                                                     "エラー番号\n"
                                                     "{0}";
inline constexpr char CampaignCategoryCampaign[] = "キャンペーン";
inline constexpr char CampaignCategoryEvent[] = "イベント";
inline constexpr char CampaignCategoryGacha[] = "スカウト";
inline constexpr char CampaignCategoryOther[] = "お知らせ";
inline constexpr char CampaignQuestStamina[] = "スタミナ半減";
inline constexpr char CampaignQuestExp[] = "経験値２倍";
inline constexpr char CampaignQuestDrop[] = "ドロップ率2倍";

} // namespace Gui::MessageConstants
