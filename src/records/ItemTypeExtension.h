#pragma once

#include "records/ItemType.h"

namespace Core {

// Kinds are judged by their numbers alone, also those that the enumeration doesn't list.
struct ItemTypeExtension {
    // The word behind a count.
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
    // Cookies that one attribute loves.
    static bool IsFriendPointUpItem(ItemType itemType) {
        return itemType >= ItemType::FriendlyPointUpToFire && itemType <= ItemType::FriendlyPointUpToDark;
    }
};

} // namespace Core
