#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Character {

// How enemies choose an action: a trigger selects an attack group, and one of its rows is drawn at random.
struct CharacterAtkGroupMasterModel {
    int32_t AtkGroupId{};
    int32_t AttackFlag{}; // what to do
    int32_t SpecialSkill{};
    int32_t Skill{};
    int32_t SelectCount{}; // the weight of this row in the draw

    static const Engine::RecordType Type;
};

struct CharacterSpTriggerMasterModel {
    int32_t SpecialTriggerId{};
    int32_t TriggerKind{};
    int32_t TriggerValue{}; // for kind 1: active at or below this percentage of HP
    int32_t StatusEffectType{};

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Character
