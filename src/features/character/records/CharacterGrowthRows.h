#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Character {

// A level of an experience curve.
struct CharacterExpTypeGroupMasterModel {
    int32_t ExpTypeGroupId{}; // the curve
    int32_t Level{};
    int32_t NextLevelExp{}; // from this level to the next
    int32_t TotalExp{};     // at the start of this level
    int32_t NeedGold{};     // for the next level

    static const Engine::RecordType Type;
};

// Level caps and bonuses, by awakening count.
struct CharacterAwakeningLimitTypeMasterModel {
    int32_t AwakeningLimitType{};
    int32_t AwakeningLimitCount{}; // how often a character can awaken
    std::array<int32_t, 9> MaxLevel{};
    std::array<int32_t, 9> AwakeningSkillLevel{};
    std::array<int32_t, 9> HpBonus{}; // from each awakening alone; a character gets the sum
    std::array<int32_t, 9> AtkBonus{};
    std::array<int32_t, 9> DefBonus{};
    std::array<int32_t, 9> SpdBonus{};
    std::array<int32_t, 9> MaxLoyalty{};

    static const Engine::RecordType Type;
};

// What an awakening costs.
struct CharacterAwakeningGroupMasterModel {
    int32_t AwakeningGroupId{};
    int32_t AwakeningCount{};                 // the count after this awakening
    std::array<int32_t, 8> AwakeningItemId{}; // below 1 for an unused slot
    std::array<int32_t, 8> AwakeningItemCount{};
    int32_t AwakeningGold{};

    static const Engine::RecordType Type;
};

struct CharacterExceedLimitTypeMasterModel {
    int32_t ExceedLimitType{};
    int32_t ExceedLimitTypeCount{};    // how many limit breaks a character can take
    std::array<int32_t, 4> MaxCount{}; // limit breaks needed for each EX skill level; 0 if unused

    static const Engine::RecordType Type;
};

// How much proficiency it takes to master a piece of equipment.
struct CharacterEquipmentExpGroupMasterModel {
    int32_t EquipmentMasterExpGroupId{};
    int32_t MasterExpTypeId{}; // the rarity of the equipment
    int32_t TotalExp{};

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Character
