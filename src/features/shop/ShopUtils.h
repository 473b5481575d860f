#pragma once

#include "features/shop/records/ShopListRows.h"

#include <string>

namespace CoreManager::Shop {

// When an offer can be had, and how the player is told.
struct ShopUtils {
    // Between two dates, or some time after the player has joined. What is empty is open.
    struct Period {
        std::string From, To;
    };
    static Period GetPeriod(const IShopListItemModel& offer);

    static bool IsAvailableDateTime(const IShopListItemModel& offer);

    // "2026/12/24 12:00まで", and in the last three days a countdown; empty for what never ends. Regular: no
    // countdown.
    static std::string GetRemainTimeText(const IShopListItemModel& offer, bool isRegularDisplay = false);

    // "1日の購入回数制限3回まで"; empty for what can be bought for ever.
    static std::string GetLimitText(int32_t resetType, int32_t shopLimitCount);

    // What the player has of something that is given or taken; money is known by its kind alone. Of a
    // character those are its limit breaks, and whoever is there counts as one more.
    static int32_t GetPossession(int32_t itemKind, int32_t itemId);

    // A pack of rewards that run for days: one at a time, and only while there is such a sheet.
    static bool IsPurchasedLoginBonus(const IShopListItemModel& offer);
    static bool IsExistPurchaseableLoginBonus(const IShopListItemModel& offer);
    // Those that are paid by watching a video go with the player's wish to see any.
    static bool IsEnableAdRewardShopItem(const IShopExchangeItemModel& offer);
};

} // namespace CoreManager::Shop
