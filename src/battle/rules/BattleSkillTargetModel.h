#pragma once

#include "battle/units/UnitTypes.h"
#include "engine/Ptr.h"
#include "engine/Ref.h"
#include "records/SkillCodes.h"

#include <vector>

namespace CoreManager::Skill {
struct GrowingSkillAbilityModel;
struct ISkillAbilityModel;
} // namespace CoreManager::Skill

namespace Gui::Battle {

class CharacterBase;

// One ability of a skill in use, and its targets.
struct BattleSkillTargetModel {
    int32_t SkillMaxLevel{}; // normal and special skills get stronger with their level
    int32_t SkillLevel{};
    BattleSkillType OnType{};
    Core::SkillContentKind SkillType{};
    std::vector<Engine::Ref<CharacterBase>> SkillTargetList; // in the order in which they were chosen
    Engine::Ptr<const CoreManager::Skill::GrowingSkillAbilityModel> SkillAbility; // normal and special skills
    Engine::Ptr<const CoreManager::Skill::ISkillAbilityModel> ExOrAwakeningSkillAbility;
    float ExSkillScale = 1; // what is left of the user's EX skill, 0 to 1

    float GetExSkillScale() const; // the strength of an EX or awakening ability, in thousandths
};

} // namespace Gui::Battle
