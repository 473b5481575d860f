#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Skill {
struct CharacterAwakeningSkillAbilityMasterModel;
struct CharacterAwakeningSkillMainMasterModel;
struct CharacterExSkillAbilityMasterModel;
struct CharacterExSkillMainMasterModel;
struct CharacterSkillAbilityMasterModel;
struct CharacterSkillMainMasterModel;
} // namespace CoreManager::Skill

namespace CoreManager::Equipment {
struct UserEquipmentModel;
}

namespace CoreManager::Character {

struct UserProficiencyModel;
struct CharacterAwakeningGroupMasterModel;
struct CharacterAwakeningLimitTypeMasterModel;
struct CharacterBaseValueMasterModel;
struct CharacterEquipmentExpGroupMasterModel;
struct CharacterExceedLimitTypeMasterModel;
struct CharacterExpTypeGroupMasterModel;
struct CharacterMainMasterModel;

// A character that the player owns, or a copy of one. Its rows of master data are linked after each reply.
struct UserCharacterModel {
    std::string ObjectCd;
    int32_t MasterId{};
    int32_t Exp{};
    int32_t Level{};
    int32_t SkillLevel{};
    int32_t AwakeningCount{};
    int32_t ExceedLimitCount{};
    int32_t Loyalty{};
    std::string LoyaltyUpdateDate;
    int32_t IsProtect{};
    std::string RegisterDate;

    int32_t IsDeckOrganize{};
    Engine::Ptr<const CharacterMainMasterModel> MainMaster;
    Engine::Ptr<const CharacterBaseValueMasterModel> MaterialMaster;
    Engine::Ptr<const CharacterExpTypeGroupMasterModel> ExpMaster;
    Engine::Ptr<const CharacterAwakeningLimitTypeMasterModel> AwakeningLimitTypeMaster;
    Engine::Ptr<const CharacterAwakeningGroupMasterModel> AwakeningGroupMaster; // of the next awakening
    Engine::Ptr<const CharacterExceedLimitTypeMasterModel> ExceedLimitTypeMaster;
    std::vector<Engine::Ptr<const CharacterEquipmentExpGroupMasterModel>> EquipmentExpGroupMasters;
    Engine::Ptr<const Skill::CharacterSkillMainMasterModel> SkillMainMaster;
    std::vector<Engine::Ptr<const Skill::CharacterSkillAbilityMasterModel>> SkillAbilityMasters;
    Engine::Ptr<const Skill::CharacterExSkillMainMasterModel> ExSkillMainMaster;
    std::vector<Engine::Ptr<const Skill::CharacterExSkillAbilityMasterModel>> ExSkillAbilityMasters;
    Engine::Ptr<const Skill::CharacterAwakeningSkillMainMasterModel> AwakeningSkillMainMaster;
    std::vector<Engine::Ptr<const Skill::CharacterAwakeningSkillAbilityMasterModel>>
        AwakeningSkillAbilityMasters;

    // What it wears and knows, out of all that the player has.
    void SetEquipment(const std::vector<Engine::Ptr<Equipment::UserEquipmentModel>>& equipments);
    void SetProfieiencies(const std::vector<Engine::Ptr<UserProficiencyModel>>& proficiencies);

    int32_t ExSkillLevel() const;        // which limit breaks have unlocked; 0 for none
    int32_t AwakeningSkillLevel() const; // 0 before the fourth awakening

    static const Engine::RecordType Type;

protected:
    std::vector<Engine::Ptr<Equipment::UserEquipmentModel>> Equipments;
    std::vector<Engine::Ptr<UserProficiencyModel>> Proficiencies;
};

} // namespace CoreManager::Character
