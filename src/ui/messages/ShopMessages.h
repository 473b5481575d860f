#pragma once

// The shop, and every spending of the paid currency.
namespace Gui::MessageConstants {

inline constexpr char ExchangeItemShortage[] = "交換に必要なアイテムが不足しています";
inline constexpr char ShopBuyLimitPriceText[] = "一ヶ月 {0:N0}{1}まで";
inline constexpr char IAPContinueAlart[] = "蒼輝晶の購入処理が未完了です\n"
                                           "ショップへ移動して\n"
                                           "購入処理を完了してください";
inline constexpr char TransactionYesMessage[] = "はい";
inline constexpr char TransactionCancelMessage[] = "キャンセル";
inline constexpr char TransactionNoMessage[] = "いいえ";
inline constexpr char Open_TransactionInfoButtonMessage[] = "特商法第12条の6に関する事項はこちら";

} // namespace Gui::MessageConstants
