#pragma once

#include "engine/data/Field.h"
#include "records/SpecialEffectType.h"

namespace CoreManager::Skill {
struct BattleSpSkillMainModel;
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

struct UserEquipSkillModel;
struct UserProficiencyModel;
struct CharacterAwakeningGroupMasterModel;
struct CharacterAwakeningLimitTypeMasterModel;
struct CharacterBaseValueMasterModel;
struct CharacterEquipmentExpGroupMasterModel;
struct CharacterExceedLimitTypeMasterModel;
struct CharacterExpTypeGroupMasterModel;
struct CharacterMainMasterModel;

// A character that the player owns, or a copy of one. Its master data rows are linked again whenever a reply
// changes it; its stats are calculated from them on every call.
struct UserCharacterModel {
    using EquipmentList = std::vector<Engine::Ptr<Equipment::UserEquipmentModel>>;
    using ProficiencyList = std::vector<Engine::Ptr<UserProficiencyModel>>;
    using EquipSkillList = std::vector<Engine::Ptr<UserEquipSkillModel>>;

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
    std::vector<Engine::Ptr<Skill::BattleSpSkillMainModel>> UserSpSkillList; // set for battles

    UserCharacterModel() = default;
    UserCharacterModel(const UserCharacterModel& model) { CopyFrom(model); }
    UserCharacterModel& operator=(const UserCharacterModel&) = delete;
    virtual ~UserCharacterModel() = default;
    // Copies everything except equipment, proficiencies, EquipmentExpGroupMasters and the chosen picture.
    void CopyFrom(const UserCharacterModel& model);

    // Its limits, now and after the next awakening; -1 past the last awakening in the table.
    int32_t GetMaxLevel(int32_t awakeningCount) const;
    int32_t MaxLevel() const { return GetMaxLevel(AwakeningCount); }
    int32_t NextMaxLevel() const { return GetMaxLevel(AwakeningCount + 1); }
    int32_t MaxLoyalty() const;
    int32_t NextMaxLoyalty() const;
    int32_t MaxAwakeningCount() const;
    int32_t MaxExceedLimitCount() const;
    int32_t NextExceedLimitMaterialCount() const;
    int32_t NextLevelTotalExp() const; // experience at which the next level starts
    int32_t GetIncreaseHpToLevelup() const;
    int32_t GetIncreaseAttackToLevelup() const;
    int32_t GetIncreaseDefenseToLevelup() const;
    int32_t GetIncreaseSpeedToLevelup() const;

    // The EX skill, which limit breaks unlock and level up.
    bool IsExSkill() const;
    int32_t ExSkillReleaseCount() const;
    int32_t ExSkillLevel() const; // 0 while locked
    int32_t ExSkillLevelMax() const;
    int32_t GetExceedLimitCountToExSkillLevel(int32_t level) const;

    // The awakening skill.
    bool IsAwakeningSkill() const;
    int32_t AwakeningSkillLevel() const; // 0 before the fourth awakening
    int32_t AwakeningSkillLevelMax() const;
    int32_t GetAwakeningLevel(int32_t awakeningCount) const;

    // Descriptions of its skills, one line per ability.
    std::string SkillText() const;
    std::string ExSkillText() const;
    std::string AwakeningSkillText() const;

    // Its slots for special skills and equipment; indices start at 0.
    int32_t SkillFrameCount() const;
    int32_t SkillReleaseCount() const; // unlocked slots
    int32_t GetSkillFrameReleaseLevel(int32_t index) const;
    int32_t EquipFrameCount() const;
    int32_t GetEquipmentFrameReleaseLevel(int32_t index) const;
    int32_t GetEquipmentFrameReleaseAwakeningCount(int32_t index) const;

    // Its equipment and proficiencies. The setters ignore entries that belong to other characters.
    void SetEquipment(const EquipmentList& equipments);
    void SetProfieiencies(const ProficiencyList& proficiencies);
    ProficiencyList GetMasteredProficiencies() const;
    Engine::Ptr<UserProficiencyModel> GetProficiency(int32_t equipmentId) const;
    // Prepares its learned special skills for a battle.
    void SetCharacterSpSkillAbility(const EquipSkillList& equipSkills);

    // Its card picture: the one for its awakening count, or one that the player has chosen.
    int32_t GetCharacterCardImageId() const { return GetCharacterCardImageId(AwakeningCount); }
    int32_t GetCharacterCardImageId(int32_t awakeningCount) const;
    int32_t GetCurrentResourceIndex() const;
    int32_t GetCurrentCharacterCardImageId() const;
    void SetCharacterCardImageId(int32_t index);
    void LoadCharacterResourceIndex();

    // Its base stats. Speed is the wait between two attacks in milliseconds, so less is better.
    int32_t Hp() const;
    int32_t Atk() const;
    int32_t Def() const;
    int32_t Spd() const;
    int32_t AwakeningHpBonus() const;
    int32_t AwakeningAtkBonus() const;
    int32_t AwakeningDefBonus() const;
    int32_t AwakeningSpdBonus() const;

    // Its stats including equipment, arts and town bonuses. Speed is in seconds. Rates are 1 without bonuses;
    // equipment adds 5% as 0.05, but arts add 5% as 5.
    virtual int32_t TotalHp() const;
    virtual int32_t TotalAttack() const;
    virtual int32_t TotalDefense() const;
    virtual float TotalSpeed() const;
    virtual double TotalCritical() const;
    virtual double TotalAvoid() const;
    virtual double TotalHitRate() const;
    virtual double TotalMoveSpeed() const;
    int32_t TotalHpValue() const { return TotalHp(); }
    int32_t TotalAttackValue() const { return TotalAttack(); }
    int32_t TotalDefenseValue() const { return TotalDefense(); }

    // The same as if it were wearing the given equipment.
    int32_t TotalAttack(const EquipmentList& equipments) const;
    int32_t TotalDefense(const EquipmentList& equipments) const;
    float TotalSpeed(const EquipmentList& equipments) const;
    double TotalCritical(const EquipmentList& equipments) const;
    double TotalAvoid(const EquipmentList& equipments) const;
    double TotalHitRate(const EquipmentList& equipments) const;

    // Its total power, by which characters and decks are compared.
    int32_t Total() const;
    int32_t CalculationTotalWithEffect(int32_t hp, int32_t atk, int32_t def, int32_t spd) const;
    int32_t GetTotalByCurrentEquipment(const EquipmentList& equipments) const;

    // The parts of an effect: from equipment, arts, town and EX skill. No total includes the EX skill.
    virtual double GetUserEquipmentEffect(Core::SpecialEffectType type) const;
    virtual double GetUserEquipmentLinkSkillEffect(Core::SpecialEffectType type) const;
    virtual double GetFacilityEffect(Core::SpecialEffectType type) const;
    double GetExEffect(Core::SpecialEffectType type) const;

    std::string ToString() const; // for the log

    static const Engine::RecordType Type;

protected:
    // Return only the entries that belong to this character.
    EquipmentList FilterOwn(const EquipmentList& equipments) const;
    ProficiencyList FilterOwn(const ProficiencyList& proficiencies) const;

    double GetEffect(Core::SpecialEffectType type) const; // equipment, arts and town together
    static double SumEquipmentEffect(const EquipmentList& equipments, Core::SpecialEffectType type);
    static double SumArtsEffect(const ProficiencyList& proficiencies, Core::SpecialEffectType type);
    static constexpr float MIN_SPEED = 0.5f;
    static constexpr float MillisecondsPerSecond = 1000;

private:
    EquipmentList Equipments;
    ProficiencyList Proficiencies;
    int32_t characterCardIndex = -1;
};

} // namespace CoreManager::Character
