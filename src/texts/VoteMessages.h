#pragma once

namespace Gui::MessageConstants {

inline constexpr char VoteScene_Header[] = "投票所";
inline constexpr char VoteChoose[] = "応援したい仲間を\n"
                                     "選んでください";
inline constexpr char VoteNoTickets[] = "投票券は月はじめに\n"
                                        "プレゼントで届きます";
inline constexpr char VoteTicketsWait[] = "投票券がプレゼントに\n"
                                          "届いています";
inline constexpr char VoteIsOver[] = "投票の受付は\n"
                                     "終了しました";
inline constexpr char PerformVoteConfirm[] = "投票券を{0}枚を投票します\n"
                                             "よろしいですか？";
inline constexpr char VoteSummaryCount[] = "総投票数：{0}";
inline constexpr char VoteItemPossession[] = "{0} 所持数：{1}";
inline constexpr char VoteResultConfirmMessage[] = "投票処理が完了しました";
inline constexpr char VoteAggregateMessage[] = "投票受付期間は終了しました\n"
                                               "集計完了は\n"
                                               "H時mm分頃を\n"
                                               "予定しております";
inline constexpr char VoteListLoadError[] = "投票対象リストの取得に失敗しました\n"
                                            "時間をおいてから\n"
                                            "再度お試しください";
inline constexpr char VotePeriod[] = "投票所開催期限：{0}\n"
                                     "投票期限：{1}";

} // namespace Gui::MessageConstants
