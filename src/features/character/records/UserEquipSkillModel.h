#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Skill {
struct CharacterSpSkillAbilityMasterModel;
struct CharacterSpSkillExpBaseValueMasterModel;
struct CharacterSpSkillExpTypeGroupMasterModel;
struct CharacterSpSkillMainMasterModel;
} // namespace CoreManager::Skill

namespace CoreManager::Character {

// A special skill that a character has learned.
struct UserEquipSkillModel {
    std::string ObjectCd;
    int32_t MasterId{};
    int32_t Exp{};
    int32_t Level{};
    int32_t Rarity{};
    std::string CharacterCd; // the character that has learned it
    int32_t Position{};      // skill slot, from 1
    std::string RegisterDate;

    Engine::Ptr<const Skill::CharacterSpSkillMainMasterModel> MainMaster;
    Engine::Ptr<const Skill::CharacterSpSkillExpBaseValueMasterModel> ExpBaseValueMaster;
    Engine::Ptr<const Skill::CharacterSpSkillExpTypeGroupMasterModel> ExpMaster;
    std::vector<Engine::Ptr<const Skill::CharacterSpSkillAbilityMasterModel>> AbilityMasters;

    int32_t MaxLevel() const;
    int32_t NextLevelTotalExp() const;     // experience at which the next level starts
    int32_t EquipSkillMaterialExp() const; // experience it gives as material
    std::string SpecialSkillText() const;
    std::string ToString() const; // for the log

    static const Engine::RecordType Type;
};

// A stack of identical special skills that no character has learned yet.
struct UserEquipSkillItemModel : UserEquipSkillModel {
    int32_t Count{};

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Character
