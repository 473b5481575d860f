#pragma once

#include "records/ItemType.h"

namespace CoreManager::Present {

// The three groups of items that the present box shows.
struct PresentItemTypeExtension {
    using ItemType = Core::ItemType;

    // Items that restore stamina or points.
    static bool IsPresentReceivablePotionTypeBy(ItemType type) {
        return type == ItemType::RecoveryStamina || type == ItemType::RecoveryPlayerBattlePoint ||
               type == ItemType::RecoveryRaidPoint || type == ItemType::RecoveryPlayerRankBattlePoint;
    }
    static bool IsPresentReceivableUnitTypeBy(ItemType type) {
        return type == ItemType::Character || type == ItemType::Equipment;
    }
    static bool IsPresentReceivableItemTypeBy(ItemType type) {
        const auto isBetween = [type](ItemType first, ItemType last) {
            return first <= type && type <= last;
        };
        return !IsPresentReceivablePotionTypeBy(type) && !IsPresentReceivableUnitTypeBy(type) &&
               type != ItemType::INVALID && !isBetween(ItemType::UserExpUp, ItemType::ExtendDeckBox) &&
               type != ItemType::AddLoginBonus &&
               !isBetween(ItemType::InstructionSkillItems, ItemType::InstructionSkillToKnowledgeUp) &&
               type != ItemType::Advertise;
    }
    static bool IsPresentReceivableType(ItemType type) {
        return IsPresentReceivablePotionTypeBy(type) || IsPresentReceivableUnitTypeBy(type) ||
               IsPresentReceivableItemTypeBy(type);
    }
};

} // namespace CoreManager::Present
