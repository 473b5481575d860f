#pragma once

// The shop, purchases, and refilling stamina.
namespace Gui::MessageConstants {

inline constexpr char StaminaIsFull[] = "スタミナが満タンです";
inline constexpr char StaminaRecoveryFinished[] = "スタミナを回復しました\n"
                                                  "\n"
                                                  " 所持{0}：{1}";
inline constexpr char CostDescription[] = "{0}を{1}個消費して\n"
                                          "{2}を回復しますか？";
inline constexpr char CostItemAmount[] = "所持{0}：{1}";
inline constexpr char BoughtItemAmount[] = "月内の購入回数制限{0}回まで";
inline constexpr char BoughtItemAmountShort[] = "残り{0}回";
inline constexpr char BoughtItemAmountOnce[] = "購入回数制限{0}回まで";
inline constexpr char NotEnoughRealMoneyItemAndGotoShop[] = "所持している蒼輝晶が足りません\n"
                                                            "ショップで購入しますか？";
inline constexpr char FailureSetAgeLimitType[] = "設定に失敗しました\n"
                                                 "しばらくしてから\n"
                                                 "もう一度お試しください";
inline constexpr char CompleteSetAgeLimitType[] = "設定完了しました";
inline constexpr char ShopLimitOverPurchaseAmount[] = "年齢制限による\n"
                                                      "今月の購入限度額を超えてしまうため\n"
                                                      "購入できません";
inline constexpr char LumexExePointNotEnough[] = "ポイントが不足しています";
inline constexpr char AmazonInitializeError[] = "購入情報が正常に取得できませんでした\n"
                                                "ゲームを再起動していただいた上\n"
                                                "もう一度お試しください";
inline constexpr char AmazonPurchaseError[] = "購入処理中にエラーが発生しました\n"
                                              "電波状況の良いところで再度お試しください";
inline constexpr char ConfirmSetAgeLimitMessage[] = "「{0}」を選択しました\n"
                                                    "\n"
                                                    "選択した内容を確定してもよろしいですか？";
inline constexpr char ShopAgeContentCommonText[] = "20歳未満の方が商品を購入する場合、\n"
                                                   "親権者などの法定代理人の同意が必要です。\n"
                                                   "（おとうさんや おかあさんの おゆるしがないと、\n"
                                                   "アイテムなどを かうことが できません。）";
inline constexpr char ShopAgeContentText[] = "20歳未満の方が商品を購入する場合、\n"
                                             "親権者などの法定代理人の同意が必要です。\n"
                                             "（おとうさんや おかあさんの おゆるしがないと、\n"
                                             "アイテムなどを かうことが できません。）\n"
                                             "\n"
                                             "また、遊んでいるあなたの年齢によって\n"
                                             "一ヶ月に購入できる金額が決まっています。\n"
                                             "必ず正しい年齢を選んでください。";
inline constexpr char ShopLimitPriceUnitName[] = "円";
inline constexpr char ShopAgeConfirmText[] = "確認";
inline constexpr char ShopAgeFormConfirmText[] = "また、遊んでいるあなたの年齢によって\n"
                                                 "一ヶ月に購入できる金額が決まっています。\n"
                                                 "必ず正しい生年月 (記入例: 1995年10月) を登録して下さい。";
inline constexpr char ShopAgeFormInputtedConfirmText[] = "あなたは「<color=yellow>{0}</color>」です\n"
                                                         "年齢による購入上限は「{1}」です";
inline constexpr char ShopBuyLimitPriceText[] = "一ヶ月 {0:N0}{1}まで";
inline constexpr char ShopBuyNotLimitPriceText[] = "制限なし";
inline constexpr char LumexPurchaseConfirm[] = "購入の確認";
inline constexpr char LUMEXPurchaseConfirmDescription[] = "{0}{1}個を消費して\n"
                                                          "{2}を購入しますか？";
inline constexpr char ShopSpendConfirm[] = "{0}{1}個を消費して\n"
                                           "{2}を購入しますか？";
inline constexpr char ShopBuyLimitNone[] = "購入回数制限{0}回まで";
inline constexpr char ShopBuyLimitDairy[] = "1日の購入回数制限{0}回まで";
inline constexpr char ShopBuyLimitMonthly[] = "月内の購入回数制限{0}回まで";
inline constexpr char ServiceResultStatusSuccess[] = "{0}の購入が完了しました";
inline constexpr char ServiceResultStatusItemNum[] = "{0}{1}個";
inline constexpr char ShopBuyError[] = "購入に失敗しました\n"
                                       "しばらくお待ちの上\n"
                                       "もう一度お試しください\n"
                                       "{0}";
inline constexpr char PurchaseConfirmListCharacterTemplete[] =
    "最大HP: {0}, 最大攻撃力: {1}\n"
    "最大防御力: {2}\n"
    "※最大ステータスは施設効果や装備、アーツなどによって表記の数値から変動することがあります。";
inline constexpr char PurchaseConfirmListEquipmentTemplete[] =
    "最大攻撃力: {0}, 最大防御力: {1},\n"
    "最大特性: {2}, アーツ: {3}\n"
    "※各種ステータスは+{4}時のステータスになります。";
inline constexpr char PosessionMessage[] = "有償蒼輝晶：{0}\n"
                                           "無償蒼輝晶：{1}\n"
                                           "\n"
                                           "※蒼輝晶は無償分から消費されます";
inline constexpr char Tutorial_Shop[] = "まずは洞窟を出なくちゃ！";
inline constexpr char IAPNotInitialized[] = "購入情報が正常に取得できませんでした\n"
                                            "ゲームを再起動していただいた上\n"
                                            "もう一度お試しください";
inline constexpr char IAPPurchasingError[] = "購入処理中にエラーが発生しました\n"
                                             "Google Playに請求が発生している場合は\n"
                                             "お問い合わせフォームから\n"
                                             "お問い合わせください";
inline constexpr char IAPPurchasingUserCansel[] = "購入をキャンセルしました";
inline constexpr char IAPPurchasingUnavailable[] = "アプリ内課金が利用できません\n"
                                                   "端末のセキュリティ設定からApp内課金が\n"
                                                   "有効になっているか確認してください";
inline constexpr char IAPCautionMessage[] = "※購入するときは電波状況の良いところで購入してください";
inline constexpr char IAPProcessing[] = "購入処理中です";
inline constexpr char IAPContinueAlart[] = "蒼輝晶の購入処理が未完了です\n"
                                           "ショップへ移動して\n"
                                           "購入処理を完了してください";
inline constexpr char IAPContinuePurchasing[] = "前回中断された購入処理を行い\n"
                                                "{0}\n"
                                                "の購入処理が完了しました";
inline constexpr char IAPContinueNoPurchasing[] = "中断されていた購入処理が完了しました";
inline constexpr char IAPError[] = "購入処理中にエラーが発生しました\n"
                                   "電波状況の良いところで再度お試しください";
inline constexpr char IAPSendRecieptError[] = "購入処理中にエラーが発生しました\n"
                                              "Google Playに請求が発生している場合は\n"
                                              "お問い合わせフォームから\n"
                                              "お問い合わせください";
inline constexpr char Shop_ItemNum[] = "{0}{1}個";
inline constexpr char Shop_GemNum[] = "{0} \n"
                                      "（含 有償：{1}";
inline constexpr char Shop_PurchaseRemainingCount[] = "残り{0}回";
inline constexpr char Shop_ItemTerm[] = "{0}まで";
inline constexpr char Shop_AgeUnder16[] = "16歳未満";
inline constexpr char Shop_AgeUnder20[] = "16歳〜19歳";
inline constexpr char Shop_AgeOver20[] = "20歳以上";
inline constexpr char CmWatchableDateFormat[] = "視聴可能まで\n"
                                                "{0}";
inline constexpr char CmShopConfirmMessage[] = "動画を視聴して\n"
                                               "{0}を購入しますか？";

} // namespace Gui::MessageConstants
