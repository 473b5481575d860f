#pragma once

#include <cstdint>

namespace CoreManager::Character {

struct CharacterAwakeningGroupMasterModel;

// The player's materials for awakening characters. Items of other kinds don't count.
struct AwakeningMaterials {
    static int32_t GetOwnedCount(int32_t itemId);
    static bool AreMissing(const CharacterAwakeningGroupMasterModel& cost);
};

} // namespace CoreManager::Character
