#pragma once

#include "records/ItemType.h"

namespace Core {

// Item types are grouped by number range, which includes types missing from the enumeration.
struct ItemTypeExtension {
    // Returns the unit to print after a count.
    static const char* GetUnitNameByItemType(ItemType value) {
        switch (value) {
        case ItemType::GachaPoint:
            return "Pt";
        case ItemType::Gold:
        case ItemType::SweepBattle:
        case ItemType::GachaTicket:
        case ItemType::ExchangeItem:
        case ItemType::ExchangePvpItem:
        case ItemType::ExchangeGachaItem:
            return "枚";
        default:
            return "個";
        }
    }
    static const char* GetUnitNameByItemType(int32_t value) {
        return GetUnitNameByItemType(static_cast<ItemType>(value));
    }

    static bool IsExceedLimitItem(ItemType itemType) {
        return itemType >= ItemType::ExceedLimitItem && itemType <= ItemType::ExceedLimitToR6All;
    }
    // Cookies that raise the loyalty of characters of one attribute.
    static bool IsFriendPointUpItem(ItemType itemType) {
        return itemType >= ItemType::FriendlyPointUpToFire && itemType <= ItemType::FriendlyPointUpToDark;
    }
};

} // namespace Core
