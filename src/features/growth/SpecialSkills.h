#pragma once

#include "engine/Ptr.h"

#include <cstdint>

namespace CoreManager::Character {
struct UserCharacterModel;
struct UserEquipSkillModel;
} // namespace CoreManager::Character

namespace Gui::Barrack {

// Finds the special skills that characters have learned, and their progress.
struct SpecialSkills {
    using Skill = Engine::Ptr<CoreManager::Character::UserEquipSkillModel>;

    // The skill in one of the character's slots, counted from 1; null if the slot is free.
    static Skill At(const CoreManager::Character::UserCharacterModel& character, int32_t position);
    static int32_t MaxExp(const CoreManager::Character::UserEquipSkillModel& skill);

    struct Progress {
        int32_t Level = 0;
        float Fraction = 0;  // of the way to the next level, 0 to 1; 1 at the last one
        int32_t Missing = 0; // experience still needed for it; 0 at the last one
    };
    static Progress ProgressAt(const CoreManager::Character::UserEquipSkillModel& skill, int32_t exp);
};

} // namespace Gui::Barrack
