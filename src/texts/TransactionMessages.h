#pragma once

// The details shown before the player pays for something.
namespace Gui::MessageConstants {

inline constexpr char TransactionPurchaseMessage[] = "購入";
inline constexpr char TransactionUseMessage[] = "利用";
inline constexpr char TransactionYesMessage[] = "はい";
inline constexpr char TransactionCancelMessage[] = "キャンセル";
inline constexpr char TransactionNoMessage[] = "いいえ";
inline constexpr char TransactionGachaStepPattern[] = "(ステップ{0})";
inline constexpr char TransactionItemExplain[] = "{0}{1}回復";
inline constexpr char TransactionItemExplainCount[] = "{0} 1回";
inline constexpr char TransactionItemPricePattern[] = "{0}{1}個";
inline constexpr char TransactionTitleMessage[] = "{0}内容の確認";
inline constexpr char TransactionWarningMessage[] = "※{0}する際、必ず上記の内容を確認してから行ってください";
inline constexpr char TransactionWarningPaymentTimeAndMethod[] = "支払時期及び方法　{0}";
inline constexpr char TransactionWarningPaymentMethodPlatform[] = "プラットフォーム提供の支払方法に準ずる";
inline constexpr char TransactionWarningPaymentMethodPaidGem[] =
    "{0}時、所持している有償分の蒼輝晶によるお支払い";
inline constexpr char TransactionWarningPaymentMethodGem[] =
    "{0}時、所持している無償分および有償分の蒼輝晶によるお支払い";
inline constexpr char TransactionWarningPaymentMethodExchangeItem[] =
    "{0}時、所持している該当のアイテムによるお支払い";
inline constexpr char TransactionWarningProvidingTime[] = "提供期間　{0}";
inline constexpr char TransactionWarningProvisionPeriod[] = "{0}～{1}";
inline constexpr char TransactionPeriod[] = "{0}まで";
inline constexpr char TransactionStartPeriod[] = "販売開始";
inline constexpr char TransactionNoDeadline[] = "期限なし";
inline constexpr char TransactionWarningRepealLimited[] =
    "※コンテンツの性質上、購入処理および利用処理後の申込みの撤回やキャンセルはできません";
inline constexpr char TransactionWarningReduceTime[] =
    "※販売価格は残り時間により変動する性質上、購入時の残り時間から価格を確定した後に処理されるため、表記され"
    "ている価格と異なる価格で処理される場合があります";
inline constexpr char TransactionGemPosessionMessage[] = "所持蒼輝晶： {0}（無償分： {1} / 有償分： {2}）";
inline constexpr char TransactionGemSpendPriceAddMessage[] =
    "※無償分の蒼輝晶から優先に消費し、不足分は有償分の蒼輝晶を消費します";
inline constexpr char TransactionWarningPaymentScreen[] =
    "※購入ボタンを押すと決済画面に移り、購入手続きをすると即時決済が完了します";
inline constexpr char TransactionWarningGemSpendComplete[] = "※「{0}」ボタンを押すと処理が完了します";
inline constexpr char TransactionWarningConnection[] =
    "※通信状況などにより利用、購入または決済が完了してから遅延が生じることがあります";
inline constexpr char TransactionWarningProvideOnlyGem[] = "※決済処理完了後、すぐに蒼輝晶は直接反映されます";
inline constexpr char TransactionWarningProvideOnlyItem[] =
    "※決済処理完了後、すぐにアイテムなどはプレゼントボックスに反映されます";
inline constexpr char TransactionWarningProvideGemAndItem[] =
    "※決済処理完了後、すぐに蒼輝晶は直接反映され、アイテムなどはプレゼントボックスに反映されます";
inline constexpr char TransactionWarningProvideLoginBonusItem[] =
    "※決済処理完了後、町に戻るとすぐに購入したログインボーナスが開始され、有償分の蒼輝晶を含めた1日目のアイテ"
    "ムがプレゼントボックスに反映されます";
inline constexpr char TransactionWarningProvideGacha[] =
    "※スカウトでおまけや報酬を追加で獲得した場合は、アイテムはプレゼントボックスに反映されます";
inline constexpr char TransactionWarningInformationMessage[] =
    "※内容に変更が発生する場合には、別途お知らせ等でご案内します";
inline constexpr char TransactionWarningProvideShopPurchasePrice[] = "※販売アイテムは税込価格です";
inline constexpr char TransactionWarningProvideShopItem[] =
    "※枠の拡張を行うアイテムや経験値ブーストなどアイテムを購入した場合には購入処理の完了後すぐに反映され、ま"
    "た、そのほかのアイテムを購入した場合にはすぐにプレゼントボックスに反映されます";
inline constexpr char TransactionWarningProvideInstance[] = "※処理が完了すると、すぐに反映されます";
inline constexpr char Open_TransactionInfoButtonMessage[] = "特商法第12条の6に関する事項はこちら";

} // namespace Gui::MessageConstants
