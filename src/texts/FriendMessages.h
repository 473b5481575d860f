#pragma once

// Friends and the chat.
namespace Gui::MessageConstants {

inline constexpr char ChatNothingSaid[] = "まだだれも話していません";
inline constexpr char ChatDisconnected[] = "チャットの接続がOFFになっています\n"
                                           "歯車からONにできます";
inline constexpr char ChatOwnNotes[] = "あなた専用のメモです\n"
                                       "ほかの人には見えません";
inline constexpr char ChatOwnNotesLog[] = "メモはここに残ります";
inline constexpr char EmptyChatString[] = "メッセージを入力してください";
inline constexpr char AddIgnoreList[] = "{0}の\n"
                                        "メッセージを非表示にします。\n"
                                        "よろしいですか？";
inline constexpr char RemoveIgnoreList[] = "{0}の\n"
                                           "非表示設定を解除します。\n"
                                           "よろしいですか？";
inline constexpr char IgnoreListNum[] = "非表示リスト ({0} / {1})";
inline constexpr char Friend_Header[] = "盟友";
inline constexpr char Friend_HeaderProfile[] = "プロフィール";
inline constexpr char Friend_LastLoginDate[] = "最終ログイン日時：{0}";
inline constexpr char FriendSuccessMessage[] = "{0}さんに盟友申請しました";
inline constexpr char FriendApplyFailedMessage[] = "処理の実行中にエラーが発生したため\n"
                                                   "盟友申請に失敗しました";
inline constexpr char FriendConfirmMessage[] = "{0}さんに盟友申請しますか？";
inline constexpr char FriendSendMessage[] = "盟友申請しました";
inline constexpr char FriendBlessMessage[] = "{0}さんへ祝福を送りました\n";
inline constexpr char FriendBlessesMessage[] = "{0}人へ祝福を送りました\n";
inline constexpr char FriendBlessesGetGold[] = "銀貨{0}枚獲得\n";
inline constexpr char FriendBlessesGetGacha[] = "盟友Pt{0}獲得";
inline constexpr char FriendNoCountReceiveBlessesMessage[] = "祝福受け取りが完了しました";
inline constexpr char FriendReceiveBlessesMessage[] = "{0}件分の祝福を受け取りました\n"
                                                      "プレゼントボックスよりご確認ください";
inline constexpr char FriendGachaOver[] = "※盟友Ptは1日の受け取り上限に達しています";
inline constexpr char FriendOverflowPresentMessage[] = "※所持上限を超えてしまう報酬を獲得したため\n"
                                                       "プレゼントボックスに送りました";
inline constexpr char FriendRemoveConfirm[] = "盟友を解除しますか？";
inline constexpr char FriendRemoveMessage[] = "{0}さんとの\n"
                                              "盟友を解除しました";
inline constexpr char FriendCancelMessage[] = "申請中の盟友申請を取り消しますか？";
inline constexpr char FriendCancelAllMessage[] = "申請中の盟友申請を全て取り消しますか？";
inline constexpr char FriendCanceledMessage[] = "申請を取り消しました";
inline constexpr char FriendCanceledAllMessage[] = "申請を全て取り消しました";
inline constexpr char FriendApproveConfirm[] = "盟友に登録しますか？";
inline constexpr char FriendApproveMessage[] = "盟友に登録しました";
inline constexpr char FriendRejectConfirm[] = "未承認の申請を拒否しますか？";
inline constexpr char FriendRejectAllConfirm[] = "未承認の申請を全て拒否しますか？";
inline constexpr char FriendRejectMessage[] = "未承認の申請を拒否しました";
inline constexpr char FriendRejectAllMessage[] = "全ての未承認を申請を拒否しました";
inline constexpr char FriendEmptyID[] = "IDを入力してください";
inline constexpr char FriendMyID[] = "これはあなたのIDです\n"
                                     "探すIDを入力してください";
inline constexpr char FriendSearchError[] = "対象IDのユーザは見つかりませんでした";
inline constexpr char FriendProfileError[] = "町情報の取得に失敗しました\n"
                                             "時間をおいてから再度お試しください";
inline constexpr char FriendResultError[] = "処理の実行中にエラーが発生しました\n"
                                            "時間をおいてから再度お試しください";
inline constexpr char FriendReceiveGreetConfirm[] = "盟友からの祝福を受け取りますか？\n"
                                                    "\n"
                                                    "※受け取った祝福はまとめて\n"
                                                    "プレゼントボックスに送られます";

} // namespace Gui::MessageConstants
