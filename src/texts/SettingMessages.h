#pragma once

// The settings menu, including the deletion of the account.
namespace Gui::MessageConstants {

inline constexpr char InformationTitleLabel[] = "お知らせ";
inline constexpr char OtherSettingTitleLabel[] = "その他";
inline constexpr char OtherSettingLoadInformationLabel[] = "プレイヤー情報";
inline constexpr char OtherSettingCampaignCodeLabel[] = "キャンペーンコード";
inline constexpr char OtherSettingVolumeSettingLabel[] = "音量設定";
inline constexpr char OtherSettingPushNotificationLabel[] = "通知設定";
inline constexpr char OtherSettingAdSettingLabel[] = "広告設定";
inline constexpr char OtherSettingScenerioListLabel[] = "シナリオリスト";
inline constexpr char OtherSettingLoginBonusLabel[] = "ログインボーナス";
inline constexpr char OtherSettingInheritCodeLabel[] = "引き継ぎパスワード";
inline constexpr char OtherSettingAccountIntegrateLabel[] = "連携パスワード";
inline constexpr char OtherSettingInquiryLabel[] = "お問い合わせ";
inline constexpr char OtherSettingHelpLabel[] = "ヘルプ";
inline constexpr char OtherSettingAccountDeleteRequestLabel[] = "アカウント削除";
inline constexpr char OtherSettingToTitleLabel[] = "タイトルへ戻る";
inline constexpr char OtherSettingToTitlePopUp[] = "タイトルへ戻りますか？";
inline constexpr char OtherSettingNoneLoginBonus[] = "今月のログインボーナスはありません";
inline constexpr char OtherSettingAccountDeleteRequestSucceed[] = "アカウント削除リクエストを行い\n"
                                                                  "端末に保存されているデータを削除しました\n"
                                                                  "引き続きプレイしたい場合は、\n"
                                                                  "タイトルからゲームプレイを始めてください";
inline constexpr char VolumeSettingSoundSettingLabel[] = "音量設定";
inline constexpr char VolumeSettingBgmLabel[] = "BGM";
inline constexpr char VolumeSettingSELabel[] = "SE";
inline constexpr char VolumeSettingVoiceLabel[] = "ボイス";
inline constexpr char VolumeSettingMuteLabel[] = "ミュート";
inline constexpr char VolumeSettingOnLabel[] = "ON";
inline constexpr char VolumeSettingOffLabel[] = "OFF";
inline constexpr char VolumeSettingInitLabel[] = "初期設定";
inline constexpr char VolumeSettingCloseLabel[] = "閉じる";
inline constexpr char AccountDeleteRequest_Warning[] =
    "<color=red>ー　アカウント削除を実行する前に必ずご確認ください　ー</color>\n"
    "【アカウント削除】機能を利用すると現在プレイ中の\n"
    "プレイヤーIDに関連するデータが全て削除されます。\n"
    "\n"
    "<color=red>ー　【アカウント削除】に関する注意事項　ー</color>\n"
    "・アカウント削除を行うと、削除したアカウントに紐づく\n"
    "「ゲームの進行状況」や「所持アイテム」、\n"
    "各プラットフォームで購入した「蒼輝晶」などの\n"
    "ゲーム内アイテムを含む全ての情報が削除され、\n"
    "削除前のデータで遊ぶことはできなくなります\n"
    "\n"
    "・アカウント削除を行うと、他のプラットフォームとの\n"
    "「データ連携」を行っていた場合でも、\n"
    "データ連携状態が解除され新規アカウントでのプレイとなります\n"
    "\n"
    "・アカウント削除を行う前に発行した\n"
    "引き継ぎコードや連携コード情報は無効となります\n"
    "\n"
    "・アカウント削除後はアカウント情報に紐づく\n"
    "各プラットフォームで購入した未使用分の蒼輝晶（有償無償問わず）\n"
    "およびゲームデータ復旧に関するサポートは受付できません\n"
    "予めご理解ご了承ください\n"
    "\n"
    "・アカウント削除完了までお時間を要する場合があります\n"
    "予めご理解ご了承ください\n"
    "\n"
    "<color=red>ー　アカウント削除を希望する場合　ー</color>\n"
    "・アカウント削除後の操作は取り消すことできません\n"
    "本当によろしいですか？\n"
    "\n"
    "アカウント削除を行いたい場合は以下の文字列を\n"
    "入力欄に入力のうえ、ボタンを有効にして進んでください\n"
    "\n"
    "<color=yellow>{0}</color>";
inline constexpr char AccountDeleteRequest_ExecuteConfirm[] = "最終確認";
inline constexpr char AccountDeleteRequest_ExecuteConfirmMessage[] =
    "以下のアカウントを本当に削除しますか？\n"
    "プレイヤーID: {0}\n"
    "プレイヤー名: {1}\n"
    "所持無償蒼輝晶: {2}\n"
    "所持有償蒼輝晶: {3}\n"
    "※実行後は操作を取り消すことはできません";

} // namespace Gui::MessageConstants
