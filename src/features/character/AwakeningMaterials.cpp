#include "features/character/AwakeningMaterials.h"

#include "features/character/records/CharacterGrowthRows.h"
#include "features/item/records/ItemMasterModel.h"
#include "features/item/records/UserItemModel.h"
#include "player/UserManager.h"

namespace CoreManager::Character {

using Core::ItemType;

int32_t AwakeningMaterials::GetOwnedCount(int32_t itemId) {
    for (const auto& stack : User::Player().UserItems) {
        if (stack->ItemId != itemId || !stack->MainMaster) continue;
        const ItemType kind = stack->MainMaster->ItemKind;
        const bool isForAwakening =
            kind >= ItemType::EvolveToLowRarity && kind <= ItemType::EvolveToHighRarity;
        if (isForAwakening) return stack->Count;
    }
    return 0;
}

bool AwakeningMaterials::AreMissing(const CharacterAwakeningGroupMasterModel& cost) {
    for (size_t slot = 0; slot < cost.AwakeningItemId.size(); ++slot) {
        const int32_t item = cost.AwakeningItemId[slot];
        const bool isUsed = item >= 1;
        if (isUsed && GetOwnedCount(item) < cost.AwakeningItemCount[slot]) return true;
    }
    return false;
}

} // namespace CoreManager::Character
