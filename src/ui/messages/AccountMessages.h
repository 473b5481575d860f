#pragma once

// Moving an account to another device or platform.
namespace Gui::MessageConstants {

inline constexpr char EmptyInputTransferId[] = "引き継ぎコードを入力してください";
inline constexpr char ErrorInputTransferPassword[] = "８〜１２文字の引き継ぎパスワードを入力してください";
inline constexpr char ConfirmExecuteTransfer[] = "レベル：{0}\n"
                                                 "名前：{1}\n"
                                                 "\n"
                                                 "上記のユーザーデータを引き継ぎます\n"
                                                 "引き継ぎを開始してよろしいですか？";
inline constexpr char CompleteTransferUserData[] = "データの引き継ぎが完了しました\n"
                                                   "画面をリフレッシュします";
inline constexpr char EmptyInputIntegrateId[] = "データ連携コードを入力してください";
inline constexpr char ErrorInputIntegratePassword[] = "８〜１２文字のデータ連携パスワードを入力してください";
inline constexpr char ConfirmExecuteIntegration[] = "レベル：{0}\n"
                                                    "名前：{1}\n"
                                                    "\n"
                                                    "上記のユーザーデータを連携します\n"
                                                    "データ連携を開始してよろしいですか？";
inline constexpr char CompleteIntegration[] = "データ連携が完了しました。\n"
                                              "ポップアップを閉じると連携した\n"
                                              "ゲームデータでプレイできるようになります";
inline constexpr char IntegratePreviewDescription[] =
    "【データ連携のご注意】\n"
    "\n"
    "「連携前の端末」と「連携先の端末」の<color=red> OSが異なる場合、有償の蒼輝晶は引き継がれません</color> "
    "のでご注意ください。\n"
    "\n"
    "データ連携を行うことで、別の端末のデータを引き継いで\n"
    "遊べます。データ連携を行うには、連携元の端末の\n"
    "「その他」画面内、「連携パスワード」画面で発行された「連携コード」と「連携パスワード」を送信してください"
    "。";
inline constexpr char AccountIntegration[] = "データ連携";
inline constexpr char AccountIntegrationMessage[] = "端末でプレイしているゲームデータが\n"
                                                    "連携先のデータに上書きされるため\n"
                                                    "連携前のデータに戻れなくなります";

} // namespace Gui::MessageConstants
