#pragma once

#include "engine/data/Field.h"
#include "records/CharacterTypes.h"

namespace CoreManager::Character {

// How effective attackers are against defenders, in percent. The battle configuration selects the group.
struct CharacterAttributeMasterModel {
    int32_t GroupId{};
    int32_t AttributeId{}; // the attacker's Core::AttributeType, plus 5 for enemies
    std::string AttributeName;
    std::array<int32_t, 5> Vs{}; // against attributes 1 to 5

    int32_t GetValueBy(Core::AttributeType attribute) const; // 100 for any other attribute

    static const Engine::RecordType Type;
};

struct CharacterBattleUnitTypeMasterModel {
    int32_t GroupId{};
    int32_t BattleUnitTypeId{}; // the attacker's Core::BattleActionType, plus 6 for enemies
    std::string Name;
    std::array<int32_t, 6> Vs{}; // against battle types 1 to 6

    int32_t GetValueBy(Core::BattleActionType battleUnitType) const; // 100 for any other type

    static const Engine::RecordType Type;
};

struct CharacterBattleFieldTypeMasterModel {
    int32_t GroupId{};
    int32_t BattleFieldTypeId{}; // the attacker's Core::BattleFieldSuitableType, plus 4 for enemies
    std::string Name;
    int32_t Rate{}; // against every defender

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Character
