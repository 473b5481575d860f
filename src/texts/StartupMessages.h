#pragma once

// From the title to the first scene: downloads and clearing caches.
namespace Gui::MessageConstants {

inline constexpr char AssetDownload_Popup_Title[] = "データダウンロードの確認";
inline constexpr char AssetDownload_Popup_Message[] = "ゲームプレイに必要なデータを\n"
                                                      "ダウンロードします。\n"
                                                      "\n"
                                                      "ダウンロードサイズ：{0}\n"
                                                      "\n"
                                                      "※Wi-Fiに接続してダウンロード\n"
                                                      "することをお勧めします。";
inline constexpr char AssetDownload_Popup_Start[] = "開始する";
inline constexpr char AssetDownload_Popup_Cansel[] = "キャンセル";
inline constexpr char StartOverTitle[] = "はじめから遊ぶ";
inline constexpr char StartOverMessage[] = "この端末に保存されている\n"
                                           "ログイン情報を削除します\n"
                                           "今までのデータに戻るには\n"
                                           "引き継ぎコードとパスワードが必要です\n"
                                           "\n"
                                           "よろしいですか？";
inline constexpr char CacheClearMessage[] = "キャッシュを削除しますか？\n"
                                            "リソースのロードがもう一度行われます";
inline constexpr char CacheClearTitle[] = "キャッシュクリア";
inline constexpr char CacheClearFinishedMessage[] = "キャッシュを削除しました";
inline constexpr char PendingPurchaseClearConfirmMessage[] = "クリア可能な未決済情報を{0}件確認しました\n"
                                                             "クリアしますか？\n"
                                                             "\n"
                                                             "※決済直後に利用すると購入内容が\n"
                                                             "反映されなくなる場合がございます\n"
                                                             "※何らかの理由で決済前のゲーム内アイテムが\n"
                                                             "原因でショップが開かない場合にご利用ください\n"
                                                             "※クリア実行後はゲームを再起動してください";
inline constexpr char PendingPurchaseClearTitle[] = "未決済情報クリア";
inline constexpr char PendingPurchaseClearFinishedMessage[] = "未決済情報をクリアしました\n"
                                                              "ゲームを再起動してください";
inline constexpr char PendingPurchaseClearNoneMessage[] = "未決済情報が確認できませんでした";

} // namespace Gui::MessageConstants
