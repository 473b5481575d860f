#pragma once

// Moving an account to another device or platform.
namespace Gui::MessageConstants {

inline constexpr char EmptyInputTransferId[] = "引き継ぎコードを入力してください";
inline constexpr char ErrorInputTransferPassword[] = "８〜１２文字の引き継ぎパスワードを入力してください";
inline constexpr char ErrorSendTransferNotFoundAccount[] = "引き継ぎコードまたは\n"
                                                           "引き継ぎパスワードが\n"
                                                           "正しくありません\n"
                                                           "再度入力し直してください";
inline constexpr char ErrorSendTransferSameAccount[] = "入力された引き継ぎコードは\n"
                                                       "現在のユーザーIDで発行された\n"
                                                       "引き継ぎコードのため利用できません";
inline constexpr char ConfirmExecuteTransfer[] = "レベル：{0}\n"
                                                 "名前：{1}\n"
                                                 "\n"
                                                 "上記のユーザーデータを引き継ぎます\n"
                                                 "引き継ぎを開始してよろしいですか？";
inline constexpr char CompleteTransferUserData[] = "データの引き継ぎが完了しました\n"
                                                   "画面をリフレッシュします";
inline constexpr char AccountTransferData[] = "データ引き継ぎ設定の有効期限：{0}";
inline constexpr char TransferPrepareConfirm[] = "すでに引き継ぎ設定が完了しています\n"
                                                 "再設定をすると以前設定した\n"
                                                 "引き継ぎ設定は破棄されます\n"
                                                 "再設定をしますか？";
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
inline constexpr char AccountIntegrationExpire[] = "データ連携設定の有効期限：{0}";
inline constexpr char IntegratePrepareConfirm[] = "すでにデータ連携設定が完了しています\n"
                                                  "再設定をすると以前設定した\n"
                                                  "データ連携設定は破棄されます\n"
                                                  "再設定をしますか？";
inline constexpr char IntegratePrepareDescription[] =
    "【データ連携のご注意】\n"
    "\n"
    "「連携前の端末」と「連携先の端末」の<color=red> OSが異なる場合、有償の蒼輝晶は引き継がれません</color> "
    "のでご注意ください。\n"
    "\n"
    "利用規約、プライバシーポリシーをご確認の上、データ連携コードを発行ください。\n"
    "【データ連携の手順】\n"
    "\n"
    "1.この画面で連携パスワードを入力し、「発行」ボタンを押して、連携コードを発行してください。\n"
    "2.連携パスワードと、発行された連携コードをお控えください。\n"
    "3."
    "連携先の端末で、タイトル画面にある「サポート」ボタンから「データ連携」ボタンを押して、控えた連携コードと"
    "連携パスワードを入力し、「送信」ボタンを押してください。\n"
    "\n"
    " → 連携完了\n"
    "\n"
    "※絶対に第三者に共有しないでください。共有したことによる被害は補償対象外です。\n"
    "\n"
    "※一度使用した連携コードは再利用できません。連携コード使用後は再発行してください。";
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
