#pragma once

#include "engine/data/Field.h"
#include "records/CharacterTypes.h"

namespace CoreManager::Character {

// How strong attackers are against defenders, in percent. A battle configuration names the group.
struct CharacterAttributeMasterModel {
    int32_t GroupId{};
    int32_t AttributeId{}; // the attacker's Core::AttributeType; 5 more for an enemy
    std::string AttributeName;
    std::array<int32_t, 5> Vs{}; // defenders of attribute 1 to 5

    int32_t GetValueBy(Core::AttributeType attribute) const; // 100 for any other

    static const Engine::RecordType Type;
};

struct CharacterBattleUnitTypeMasterModel {
    int32_t GroupId{};
    int32_t BattleUnitTypeId{}; // the attacker's Core::BattleActionType; 6 more for an enemy
    std::string Name;
    std::array<int32_t, 6> Vs{}; // defenders of battle type 1 to 6

    int32_t GetValueBy(Core::BattleActionType battleUnitType) const; // 100 for any other

    static const Engine::RecordType Type;
};

struct CharacterBattleFieldTypeMasterModel {
    int32_t GroupId{};
    int32_t BattleFieldTypeId{}; // the attacker's Core::BattleFieldSuitableType; 4 more for an enemy
    std::string Name;
    int32_t Rate{}; // for every hit

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Character
