#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Character {

// What spare special skills were exchanged for.
struct SellEquipSkillsRewardModel {
    int32_t ItemKind{}; // a Core::ItemType
    int32_t ItemId{};
    int32_t Count{};

    static const Engine::RecordType Type;
};

// What the player gets back for a removed special skill.
struct CharacterRemoveEquipSkillRewardModel {
    int32_t ItemKind{};
    int32_t MasterId{};
    int32_t Count{};

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Character
