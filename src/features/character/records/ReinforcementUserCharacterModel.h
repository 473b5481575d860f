#pragma once

#include "features/character/records/UserCharacterModel.h"

#include <optional>

namespace CoreManager::Town {
struct UserFacilityModel;
}

namespace CoreManager::Character {

// Another player's character, with that player's equipment, skills and town. The lists may also contain
// entries of that player's other characters.
struct ReinforcementUserCharacterModel : UserCharacterModel {
    EquipmentList Equipments;
    ProficiencyList Proficiencies;
    EquipSkillList EquipSkills;
    // If unset, the local player's town is used.
    std::optional<std::vector<Engine::Ptr<Town::UserFacilityModel>>> Facilities;

    void SetCharacterSpSkillAbility() { UserCharacterModel::SetCharacterSpSkillAbility(EquipSkills); }

    using UserCharacterModel::TotalAttack;
    using UserCharacterModel::TotalDefense;
    int32_t TotalHp() const override;
    int32_t TotalAttack() const override;
    int32_t TotalDefense() const override;
    double GetUserEquipmentEffect(Core::SpecialEffectType type) const override;
    double GetUserEquipmentLinkSkillEffect(Core::SpecialEffectType type) const override;
    double GetFacilityEffect(Core::SpecialEffectType type) const override;

    static const Engine::RecordType Type;
};

// A character on either side of a battle between players.
struct PlayerBattleUserCharacterModel : ReinforcementUserCharacterModel {
    static const Engine::RecordType Type;
};

} // namespace CoreManager::Character
