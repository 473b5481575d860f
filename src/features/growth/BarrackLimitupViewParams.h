#pragma once

#include <cstdint>

namespace CoreManager::Character {
struct UserCharacterModel;
}

namespace Gui::Barrack {

// What a character is worth at one moment. Screens take it before and after it grows, to show the difference.
struct BarrackLimitupViewParams {
    int32_t ExceedLimitCount = 0;
    int32_t Level = 0;
    int32_t Total = 0, Hp = 0, Attack = 0, Defense = 0; // its own strength, without equipment
    int32_t ExSkillLevel = 0;
    int32_t SkillFrameAmount = 0; // open places for special skills
    int32_t EquipFrameAmount = 1; // and for equipment: the first ones in a row that its level has opened

    BarrackLimitupViewParams() = default;
    explicit BarrackLimitupViewParams(const CoreManager::Character::UserCharacterModel& character);
};

} // namespace Gui::Barrack
