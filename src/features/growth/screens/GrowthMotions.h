#pragma once

#include "framework/BaseBehaviour.h"

#include <vector>

namespace CoreManager::Character {
struct UserCharacterModel;
struct UserEquipSkillModel;
} // namespace CoreManager::Character

namespace Gui::Barrack {

struct BarrackLimitupViewParams;

// Celebrates over the whole screen what has become of a character. A motion that doesn't come is over at
// once. The callback runs when it is over, and is given the input back.
struct GrowthMotions {
    using Callback = Core::BaseBehaviour::Callback;
    using Character = CoreManager::Character::UserCharacterModel;

    static void OpenLevelup(Core::BaseBehaviour& owner, const Character& character,
                            const BarrackLimitupViewParams& before, const BarrackLimitupViewParams& after,
                            Callback finished);
    static void OpenCollectiveLevelup(Core::BaseBehaviour& owner, Callback finished);
    // The character has its new awakening count already.
    static void OpenEvolution(Core::BaseBehaviour& owner, const Character& character,
                              const std::vector<int32_t>& materialItemIds, Callback finished);
    static void OpenEquipmentFrameRelease(Core::BaseBehaviour& owner, const Character& character,
                                          Callback finished);
    static void OpenNewSkill(Core::BaseBehaviour& owner, const Character& character,
                             const CoreManager::Character::UserEquipSkillModel& skill, Callback finished);
};

} // namespace Gui::Barrack
