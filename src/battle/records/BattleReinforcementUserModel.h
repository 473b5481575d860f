#pragma once

#include "features/character/records/ReinforcementUserCharacterModel.h"
#include "features/friend/records/FriendModel.h"

namespace CoreManager::Battle {

// Another player who helps in a battle, with the character they lend and all that adds to its strength.
struct BattleReinforcementUserModel : Friend::FriendModel {
    Engine::Ptr<Character::ReinforcementUserCharacterModel> Character;
    Character::UserCharacterModel::EquipmentList Equipments;
    Character::UserCharacterModel::ProficiencyList Proficiencies;
    Character::UserCharacterModel::EquipSkillList EquipSkills;
    std::vector<Engine::Ptr<Town::UserFacilityModel>> Facilities;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Battle
