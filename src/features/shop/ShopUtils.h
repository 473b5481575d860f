#pragma once

#include "features/shop/records/ShopListRows.h"

#include <string>

namespace CoreManager::Shop {

// The availability of offers, and the texts that describe it.
struct ShopUtils {
    // A fixed period, or one that starts some time after the player has joined. An empty From or To means no
    // limit.
    struct Period {
        std::string From, To;
    };
    static Period GetPeriod(const IShopListItemModel& offer);

    static bool IsAvailableDateTime(const IShopListItemModel& offer);

    // "2026/12/24 12:00まで", or a countdown in the last three days, unless isRegularDisplay is set. Empty if
    // the offer never ends.
    static std::string GetRemainTimeText(const IShopListItemModel& offer, bool isRegularDisplay = false);

    // "1日の購入回数制限3回まで"; empty if there is no limit.
    static std::string GetLimitText(int32_t resetType, int32_t shopLimitCount);

    // How many of an item the player has. itemId is ignored for currencies. A character counts as 1 plus its
    // limit breaks.
    static int32_t GetPossession(int32_t itemKind, int32_t itemId);

    // For packs of daily login bonuses: whether the player already has one running, and whether the tables
    // contain it. For other offers, false and true.
    static bool IsPurchasedLoginBonus(const IShopListItemModel& offer);
    static bool IsExistPurchaseableLoginBonus(const IShopListItemModel& offer);
    // False for offers that are paid by watching a video, if videos are turned off.
    static bool IsEnableAdRewardShopItem(const IShopExchangeItemModel& offer);
};

} // namespace CoreManager::Shop
