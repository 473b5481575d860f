#pragma once

#include <cstdint>

namespace CoreManager::Character {

struct CharacterAwakeningGroupMasterModel;

// What the player has for awakening characters. An item of another kind doesn't count.
struct AwakeningMaterials {
    static int32_t GetOwnedCount(int32_t itemId);
    static bool IsShort(const CharacterAwakeningGroupMasterModel& cost);
};

} // namespace CoreManager::Character
