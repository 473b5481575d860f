#pragma once

// Presents and items.
namespace Gui::MessageConstants {

inline constexpr char ItemScene_Header[] = "アイテム";
inline constexpr char PresentHeader[] = "プレゼント";
inline constexpr char RECEIVED_TIME[] = "受取日時 {0}";
inline constexpr char RECEIVE_LIMIT_TIME[] = "受取期限 {0}";
inline constexpr char NoReceiveLimit[] = "なし";
inline constexpr char Day[] = "日";
inline constexpr char PresentGetMessage[] = "{0}を\n"
                                            "受け取りました";
inline constexpr char PresentGetAllMessage[] = "{0}件受け取りました";
inline constexpr char PresentNoticeLabel[] = "受取期限";
inline constexpr char PresentMaxStamina[] = "スタミナは既に上限に達しています";
inline constexpr char PresentMaxPlayerBattlePoint[] = "BPが上限に達するため受け取れません";
inline constexpr char PresentMaxPlayerRankBattlePoint[] = "RPが上限に達するため受け取れません";
inline constexpr char PresentMaxRaidPoint[] = "CPが上限に達するため受け取れません";
inline constexpr char PresentNoneReceiveAll[] = "現在受け取り可能な\n"
                                                "プレゼントはありません";

} // namespace Gui::MessageConstants
