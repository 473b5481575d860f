#pragma once

#include "engine/Ptr.h"

#include <cstdint>
#include <string>
#include <vector>

namespace CoreManager::Skill {

// One effect of a skill: its targets and what it does. The rows of all four kinds of skill have these fields,
// though the tables name them differently.
struct SkillAbilityModel {
    int32_t Id{};
    std::string Text;           // a line of the skill's description
    int32_t TargetCondition1{}; // a SkillTargetCon1Character
    int32_t TargetCondition2{}; // attributes, one per digit; 0 for any
    int32_t TargetCondition3{}; // battle types, one per digit; 0 for any
    int32_t TargetCondition4{}; // a SkillTargetCon4
    int32_t TargetChoice1{};    // a SkillTargetChoice1
    int32_t TargetChoice2{};    // a SkillTargetChoise2
    int32_t ContentsKind{};     // a SkillContentKind
    int32_t ContentsType{};     // for passive EX bonuses: the battle type that gets them; 0 for any
    int32_t ContentsRecovery{}; // a SkillRecoveryType
    int32_t ContentsValue{};    // a SkillRecoveryValue
    std::string ContentsStatus; // SkillStatusTypes, separated by commas
    int32_t ContentsBuff{};     // a SkillBuffType
};

// Describes a skill with these abilities, one line each.
template <class Ability> std::string Describe(const std::vector<Engine::Ptr<const Ability>>& abilities) {
    std::string text;
    for (const auto& ability : abilities) {
        if (&ability != &abilities.front()) text += '\n';
        text += ability->Text;
    }
    return text;
}

// An ability whose strength grows with the level of its skill: from the Min values at level 1 to the Max
// values at the top level.
struct GrowingSkillAbilityModel : SkillAbilityModel {
    int32_t SkillScaleMin{};
    int32_t SkillScaleMax{};
    int32_t SkillHitMin{}; // a chance in thousandths
    int32_t SkillHitMax{};
    int32_t TurnScaleMin{}; // how long it lasts, in milliseconds
    int32_t TurnScaleMax{};
};

// An ability of an EX or awakening skill. It doesn't grow: each level of such a skill has its own abilities.
struct ISkillAbilityModel : SkillAbilityModel {
    int32_t SkillScale{};
    int32_t SkillHit{}; // a chance in thousandths
};

} // namespace CoreManager::Skill
