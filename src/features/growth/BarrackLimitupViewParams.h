#pragma once

#include <cstdint>

namespace CoreManager::Character {
struct UserCharacterModel;
}

namespace Gui::Barrack {

// A snapshot of a character's stats. Screens take one before and one after it grows, to show the difference.
struct BarrackLimitupViewParams {
    int32_t ExceedLimitCount = 0;
    int32_t Level = 0;
    int32_t Total = 0, Hp = 0, Attack = 0, Defense = 0; // only Total includes equipment
    int32_t ExSkillLevel = 0;
    int32_t SkillFrameAmount = 0; // unlocked slots for special skills
    int32_t EquipFrameAmount = 1; // equipment slots before the first that needs a higher level

    BarrackLimitupViewParams() = default;
    explicit BarrackLimitupViewParams(const CoreManager::Character::UserCharacterModel& character);
};

} // namespace Gui::Barrack
