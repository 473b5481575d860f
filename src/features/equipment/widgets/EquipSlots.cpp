#include "features/equipment/widgets/EquipSlots.h"

#include "engine/text/Format.h"
#include "features/character/records/UserCharacterModel.h"
#include "texts/EquipmentMessages.h"

#include <algorithm>

namespace Gui {

std::vector<EquipSlot> EquipSlot::Of(const CoreManager::Character::UserCharacterModel& character) {
    std::vector<EquipSlot> slots;
    for (int32_t index = 0; index < character.EquipFrameCount(); ++index) {
        const int32_t level = character.GetEquipmentFrameReleaseLevel(index);
        if (level > character.MaxLevel() && !character.AwakeningGroupMaster)
            continue; // the character can never reach that level
        if (character.Level < level)
            slots.push_back({Engine::Format(MessageConstants::EquipFrameUnlockMessage, level)});
        else if (character.AwakeningCount < character.GetEquipmentFrameReleaseAwakeningCount(index))
            slots.push_back({"覚醒で\n解放"});
        else
            slots.push_back({}); // open
    }
    std::ranges::stable_partition(slots, &EquipSlot::IsOpen); // the open ones first
    return slots;
}

} // namespace Gui
