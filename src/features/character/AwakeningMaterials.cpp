#include "features/character/AwakeningMaterials.h"

#include "features/character/records/CharacterGrowthRows.h"
#include "features/item/records/ItemMasterModel.h"
#include "features/item/records/UserItemModel.h"
#include "player/UserManager.h"

namespace CoreManager::Character {

using Core::ItemType;

int32_t AwakeningMaterials::GetOwnedCount(int32_t itemId) {
    for (const auto& stack : User::Player().UserItems)
        if (stack->ItemId == itemId && stack->MainMaster &&
            stack->MainMaster->ItemKind >= ItemType::EvolveToLowRarity &&
            stack->MainMaster->ItemKind <= ItemType::EvolveToHighRarity)
            return stack->Count;
    return 0;
}

bool AwakeningMaterials::AreMissing(const CharacterAwakeningGroupMasterModel& cost) {
    for (size_t place = 0; place < cost.AwakeningItemId.size(); ++place)
        if (const int32_t item = cost.AwakeningItemId[place];
            item >= 1 && GetOwnedCount(item) < cost.AwakeningItemCount[place])
            return true;
    return false;
}

} // namespace CoreManager::Character
