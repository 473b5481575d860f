#include "features/skill/SkillManager.h"

#include "network/services/ApiCategory.h"
#include "records/MasterRows.h"

#include <algorithm>

namespace CoreManager::Skill {
namespace {

using Core::AllRows;
using Core::FirstRow;

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Skill);

// An ability belongs to a skill if any of the skill's slots contains its id.
auto IsIn(const std::array<int32_t, 9>& slots) {
    return [&slots](const SkillAbilityModel& ability) {
        return std::ranges::find(slots, ability.Id) != slots.end();
    };
}

} // namespace

void SkillManager::Initialize() {
    LoadMasterData(Service, SkillMaster);
}

SkillManager::Found<CharacterSkillAbilityMasterModel> SkillManager::GetSkillAbility(int32_t abilityId) const {
    return FirstRow(SkillMaster, &SkillMasterModel::CharacterSkillAbilityMasters,
                    [&](const auto& row) { return row.Id == abilityId; });
}

SkillManager::Found<CharacterSkillMainMasterModel>
SkillManager::GetCurrentSkillMaster(int32_t skillId, int32_t skillLevel) const {
    return FirstRow(SkillMaster, &SkillMasterModel::CharacterSkillMainMasters,
                    [&](const auto& row) { return row.SkillId == skillId && row.SkillLv == skillLevel; });
}

SkillManager::AllFound<CharacterSkillAbilityMasterModel>
SkillManager::GetCurrentSkillAbilityMaster(const Found<CharacterSkillMainMasterModel>& skill) const {
    if (!skill) return {};
    return AllRows(SkillMaster, &SkillMasterModel::CharacterSkillAbilityMasters, IsIn(skill->SkillAbility));
}

std::string SkillManager::GetCharacterSkillName(int32_t skillId) const {
    const auto skill = FirstRow(SkillMaster, &SkillMasterModel::CharacterSkillMainMasters,
                                [&](const auto& row) { return row.SkillId == skillId; });
    return skill ? skill->SkillName : "";
}

std::string SkillManager::GetCharacterSkillDescription(int32_t skillId) const {
    const auto skill = FirstRow(SkillMaster, &SkillMasterModel::CharacterSkillMainMasters,
                                [&](const auto& row) { return row.SkillId == skillId; });
    std::string text;
    if (!skill) return text;
    for (const int32_t id : skill->SkillAbility) {
        const auto ability = GetSkillAbility(id);
        if (!ability || ability->Text.empty()) continue;
        if (!text.empty()) text += "、";
        text += ability->Text;
    }
    return text;
}

SkillManager::Found<CharacterSpSkillMainMasterModel>
SkillManager::GetSpecialSkillMaster(int32_t specialSkillId) const {
    return FirstRow(SkillMaster, &SkillMasterModel::CharacterSpSkillMainMasters,
                    [&](const auto& row) { return row.SpecialSkillId == specialSkillId; });
}

SkillManager::AllFound<CharacterSpSkillAbilityMasterModel>
SkillManager::GetSpecialSkillAbilityMaster(const Found<CharacterSpSkillMainMasterModel>& skill) const {
    if (!skill) return {};
    return AllRows(SkillMaster, &SkillMasterModel::CharacterSpSkillAbilityMasters,
                   IsIn(skill->SpecialSkillAbility));
}

SkillManager::Found<CharacterSpSkillExpTypeGroupMasterModel>
SkillManager::GetCurrentSpSkillExp(int32_t expTypeGroupId, int32_t exp) const {
    const auto levels =
        AllRows(SkillMaster, &SkillMasterModel::CharacterSpSkillExpTypeGroupMasters,
                [&](const auto& row) { return row.SpecialSkillExpTypeGroupId == expTypeGroupId; });
    // The first level counts as reached with any experience. If several levels start at exactly `exp`, the
    // first of them counts.
    Found<CharacterSpSkillExpTypeGroupMasterModel> reached;
    for (const auto& level : levels) {
        if (reached && exp < level->TotalExp) break;
        reached = level;
        if (exp == level->TotalExp) break;
    }
    return reached;
}

SkillManager::Found<CharacterSpSkillExpTypeGroupMasterModel>
SkillManager::GetMaxSpSkillExp(int32_t expTypeGroupId) const {
    return GetCurrentSpSkillExp(expTypeGroupId, INT32_MAX);
}

SkillManager::Found<CharacterSpSkillBaseValueMasterModel>
SkillManager::GetEquipSpSkillBaseValueData(int32_t rarity) const {
    return FirstRow(SkillMaster, &SkillMasterModel::CharacterSpSkillBaseValueMasters,
                    [&](const auto& row) { return row.Rarity == rarity; });
}

SkillManager::AllFound<CharacterExSkillMainMasterModel> SkillManager::GetExSkills(int32_t groupId) const {
    auto levels = AllRows(SkillMaster, &SkillMasterModel::CharacterExSkillMainMasters,
                          [&](const auto& row) { return row.ExSkillGroupId == groupId; });
    std::ranges::stable_sort(levels, {}, [](const auto& row) { return row->ExSkillLv; });
    return levels;
}

SkillManager::AllFound<CharacterExSkillAbilityMasterModel>
SkillManager::GetExSkillAbilities(const Found<CharacterExSkillMainMasterModel>& skill) const {
    if (!skill) return {};
    return AllRows(SkillMaster, &SkillMasterModel::CharacterExSkillAbilityMasters,
                   IsIn(skill->ExSkillAbility));
}

SkillManager::AllFound<CharacterAwakeningSkillMainMasterModel>
SkillManager::GetAwakeningSkills(int32_t groupId) const {
    auto levels = AllRows(SkillMaster, &SkillMasterModel::CharacterAwakeningSkillMainMasters,
                          [&](const auto& row) { return row.AwakeningSkillGroupId == groupId; });
    std::ranges::stable_sort(levels, {}, [](const auto& row) { return row->AwakeningSkillLv; });
    return levels;
}

SkillManager::AllFound<CharacterAwakeningSkillAbilityMasterModel>
SkillManager::GetAwakeningSkillAbilities(const Found<CharacterAwakeningSkillMainMasterModel>& skill) const {
    if (!skill) return {};
    return AllRows(SkillMaster, &SkillMasterModel::CharacterAwakeningSkillAbilityMasters,
                   IsIn(skill->AwakeningSkillAbility));
}

} // namespace CoreManager::Skill
