#include "features/equipment/widgets/EquipPlaces.h"

#include "engine/text/Format.h"
#include "features/character/records/UserCharacterModel.h"
#include "texts/EquipmentMessages.h"

#include <algorithm>

namespace Gui {

std::vector<EquipPlace> EquipPlace::Of(const CoreManager::Character::UserCharacterModel& character) {
    std::vector<EquipPlace> places;
    for (int32_t index = 0; index < character.EquipFrameCount(); ++index) {
        const int32_t level = character.GetEquipmentFrameReleaseLevel(index);
        if (level > character.MaxLevel() && !character.AwakeningGroupMaster)
            continue; // the character can never reach that level
        if (character.Level < level)
            places.push_back({Engine::Format(MessageConstants::EquipFrameUnlockMessage, level)});
        else if (character.AwakeningCount < character.GetEquipmentFrameReleaseAwakeningCount(index))
            places.push_back({"覚醒で\n解放"});
        else
            places.push_back({});
    }
    std::ranges::stable_partition(places, &EquipPlace::IsOpen);
    return places;
}

} // namespace Gui
