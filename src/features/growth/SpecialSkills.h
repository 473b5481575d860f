#pragma once

#include "engine/Ptr.h"

#include <cstdint>

namespace CoreManager::Character {
struct UserCharacterModel;
struct UserEquipSkillModel;
} // namespace CoreManager::Character

namespace Gui::Barrack {

// The special skills that characters have learned, and how far experience brings them.
struct SpecialSkills {
    using Skill = Engine::Ptr<CoreManager::Character::UserEquipSkillModel>;

    // What a character knows in one of its places, from 1.
    static Skill At(const CoreManager::Character::UserCharacterModel& character, int32_t position);
    static int32_t MaxExp(const CoreManager::Character::UserEquipSkillModel& skill);

    struct Progress {
        int32_t Level = 0;
        float Share = 0;     // of the way to the next level; 1 at the last one
        int32_t Missing = 0; // experience for the next level; none at the last one
    };
    static Progress ProgressAt(const CoreManager::Character::UserEquipSkillModel& skill, int32_t exp);
};

} // namespace Gui::Barrack
