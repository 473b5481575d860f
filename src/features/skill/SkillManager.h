#pragma once

#include "features/skill/records/SkillMasterModel.h"
#include "player/GameBaseManager.h"

namespace CoreManager::Skill {

// The skills of all characters. A lookup that finds nothing returns null or an empty result. A skill's
// abilities are listed in the order of their table, each once.
class SkillManager : public Application::GameBaseManager {
public:
    template <class Row> using Found = Engine::Ptr<const Row>;
    template <class Row> using AllFound = std::vector<Engine::Ptr<const Row>>;

    Engine::Ptr<const SkillMasterModel> SkillMaster;

    void Initialize() override;

    // Normal skills.
    Found<CharacterSkillAbilityMasterModel> GetSkillAbility(int32_t abilityId) const;
    Found<CharacterSkillMainMasterModel> GetCurrentSkillMaster(int32_t skillId, int32_t skillLevel) const;
    AllFound<CharacterSkillAbilityMasterModel>
    GetCurrentSkillAbilityMaster(const Found<CharacterSkillMainMasterModel>& skill) const;
    std::string GetCharacterSkillName(int32_t skillId) const;
    // The texts of the abilities are in the order of the skill's slots, not of the table.
    std::string GetCharacterSkillDescription(int32_t skillId) const;

    // Special skills, and how they grow.
    Found<CharacterSpSkillMainMasterModel> GetSpecialSkillMaster(int32_t specialSkillId) const;
    AllFound<CharacterSpSkillAbilityMasterModel>
    GetSpecialSkillAbilityMaster(const Found<CharacterSpSkillMainMasterModel>& skill) const;
    Found<CharacterSpSkillExpTypeGroupMasterModel> GetCurrentSpSkillExp(int32_t expTypeGroupId,
                                                                        int32_t exp) const;
    Found<CharacterSpSkillExpTypeGroupMasterModel> GetMaxSpSkillExp(int32_t expTypeGroupId) const;
    Found<CharacterSpSkillBaseValueMasterModel> GetEquipSpSkillBaseValueData(int32_t rarity) const;

    // EX and awakening skills: the levels of a group in ascending order.
    AllFound<CharacterExSkillMainMasterModel> GetExSkills(int32_t groupId) const;
    AllFound<CharacterExSkillAbilityMasterModel>
    GetExSkillAbilities(const Found<CharacterExSkillMainMasterModel>& skill) const;
    AllFound<CharacterAwakeningSkillMainMasterModel> GetAwakeningSkills(int32_t groupId) const;
    AllFound<CharacterAwakeningSkillAbilityMasterModel>
    GetAwakeningSkillAbilities(const Found<CharacterAwakeningSkillMainMasterModel>& skill) const;
};

} // namespace CoreManager::Skill
