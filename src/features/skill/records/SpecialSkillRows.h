#pragma once

#include "engine/data/Field.h"
#include "features/skill/records/SkillAbilityModel.h"

namespace CoreManager::Skill {

// A special skill, which a unit uses automatically at regular intervals.
struct CharacterSpSkillMainMasterModel {
    int32_t SpecialSkillId{};
    std::string SpecialSkillName;
    std::array<int32_t, 9> SpecialSkillAbility{}; // ids of its abilities; 0 for an empty slot
    int32_t SpecialSkillLv{};                     // top level
    int32_t SpecialSkillExpTypeGroupId{};         // its experience curve
    int32_t SpecialSkillTime{};                   // between two uses, in milliseconds
    int32_t SpecialSkillMax{};  // maximum uses: per wave for the player's units, per life for enemies
    int32_t SpecialSkillType{}; // the Core::BattleActionType that can learn it

    static const Engine::RecordType Type;
};

struct CharacterSpSkillAbilityMasterModel : GrowingSkillAbilityModel {
    static const Engine::RecordType Type;
};

// A level of an experience curve. The levels of a curve are in ascending order.
struct CharacterSpSkillExpTypeGroupMasterModel {
    int32_t SpecialSkillExpTypeGroupId{}; // the curve
    int32_t SpecialSkillExpTypeId{};
    int32_t SpecialSkillLv{};
    int32_t NextLevelExp{}; // from this level to the next; 0 at the top
    int32_t TotalExp{};     // where this level begins

    static const Engine::RecordType Type;
};

// The experience that a copy of a special skill gives as material.
struct CharacterSpSkillExpBaseValueMasterModel {
    int32_t Rarity{};
    int32_t BaseValue{};

    static const Engine::RecordType Type;
};

// What the player gets in exchange for a special skill.
struct CharacterSpSkillBaseValueMasterModel {
    int32_t Rarity{};
    int32_t ItemId{};
    int32_t ItemKind{};
    int32_t Count{};             // for a spare copy
    int32_t RemoveRewardCount{}; // for a learned one that is removed

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Skill
