#pragma once

#include "framework/BaseBehaviour.h"

#include <vector>

namespace CoreManager::Character {
struct UserCharacterModel;
struct UserEquipSkillModel;
} // namespace CoreManager::Character

namespace Gui::Barrack {

struct BarrackLimitupViewParams;

// Full-screen animations for a character's progress. The callback runs at the end, when input is enabled
// again, or at once if the animation can't be loaded.
struct GrowthMotions {
    using Callback = Core::BaseBehaviour::Callback;
    using Character = CoreManager::Character::UserCharacterModel;

    static void OpenLevelup(Core::BaseBehaviour& owner, const Character& character,
                            const BarrackLimitupViewParams& before, const BarrackLimitupViewParams& after,
                            Callback finished);
    static void OpenCollectiveLevelup(Core::BaseBehaviour& owner, Callback finished);
    // `character` already has its new awakening count.
    static void OpenEvolution(Core::BaseBehaviour& owner, const Character& character,
                              const std::vector<int32_t>& materialItemIds, Callback finished);
    static void OpenEquipmentFrameRelease(Core::BaseBehaviour& owner, const Character& character,
                                          Callback finished);
    static void OpenNewSkill(Core::BaseBehaviour& owner, const Character& character,
                             const CoreManager::Character::UserEquipSkillModel& skill, Callback finished);

    // Not on any screen yet
    static void OpenExceedLimitup(Core::BaseBehaviour& owner, const Character& character, Callback finished);
    static void OpenExSkillUnlock(Core::BaseBehaviour& owner, const Character& character, Callback finished);
    // Shows the levels of a special skill.
    static void OpenSkillLevelup(Core::BaseBehaviour& owner, const Character& character, int32_t levelBefore,
                                 int32_t levelAfter, Callback finished);
};

} // namespace Gui::Barrack
