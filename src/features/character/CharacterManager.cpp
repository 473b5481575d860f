#include "features/character/CharacterManager.h"

#include "engine/Log.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserEquipSkillModel.h"
#include "features/character/records/UserProficiencyModel.h"
#include "features/equipment/records/EquipmentMasterModel.h"
#include "framework/JsonUtils.h"
#include "network/services/ApiCategory.h"
#include "player/UserInfoModel.h"
#include "records/MasterRows.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <unordered_set>

namespace CoreManager::Character {

using Core::AllRows;
using Core::FirstRow;
using Engine::Json;
using Engine::Ptr;

const Core::Network::BaseDataService CharacterManager::Service(Core::Network::ApiCategory::Character);

namespace {

template <class Record, class Fits> Ptr<Record> FirstOf(const std::vector<Ptr<Record>>& records, Fits fits) {
    const auto found = std::ranges::find_if(records, fits);
    return found == records.end() ? nullptr : *found;
}

template <class Record, class Fits>
std::vector<Ptr<Record>> AllOf(const std::vector<Ptr<Record>>& records, Fits fits) {
    std::vector<Ptr<Record>> fitting;
    std::ranges::copy_if(records, std::back_inserter(fitting), fits);
    return fitting;
}

// In the affinity tables, the numbers for enemies follow those for the player's characters.
constexpr int32_t FirstEnemyAttribute = 6;
constexpr int32_t FirstEnemyUnitType = 7;

} // namespace

void CharacterManager::Initialize() {
    LoadMasterData(Service, CharacterMaster);
}
void CharacterManager::LoadUserData() {
    LoadUserDataFrom(Service);
}

const CharacterManager::CharacterList& CharacterManager::GetUserCharacters() const {
    return Player().UserCharacters;
}

Ptr<UserCharacterModel> CharacterManager::GetUserCharacter(const std::string& objectCd) const {
    return FirstOf(GetUserCharacters(),
                   [&](const auto& character) { return character->ObjectCd == objectCd; });
}

int32_t CharacterManager::GetUserLeaderCharacterId() const {
    const Ptr<UserCharacterModel> leader = GetUserCharacter(Player().UserInfo->LeaderCharacterCd);
    return leader ? leader->MasterId : 0;
}

int32_t CharacterManager::AddUserCharacters(const Json& reply) {
    if (!reply.Has("addCharacters")) return 0;
    const auto listed = Core::JsonUtils::ParseJsonObjectToList<UserCharacterModel>(reply["addCharacters"]);
    if (listed.empty()) Engine::Log::Warning("[AddUserCharacters] did you really get the character ?");
    CharacterList& held = Player().UserCharacters;
    std::unordered_set<std::string> heldCodes;
    for (const auto& character : held) heldCodes.insert(character->ObjectCd);
    int32_t added = 0;
    for (const auto& character : listed) {
        const bool isNew = heldCodes.insert(character->ObjectCd).second;
        if (!isNew) {
            Engine::Log::Warning("[AddUserCharacters] data inconsistency may have occurred");
            continue;
        }
        SetCharacterMaster(*character);
        held.push_back(character);
        ++added;
    }
    return added;
}

int32_t CharacterManager::AddUserEquipSkills(const Json& reply) {
    auto listed = Core::JsonUtils::ParseJsonObjectToList<UserEquipSkillModel>(reply["addEquipSkills"]);
    EquipSkillList& held = Player().UserEquipSkills;
    std::erase_if(listed, [&](const auto& skill) { // already added if the request was repeated
        return std::ranges::any_of(held,
                                   [&](const auto& known) { return known->ObjectCd == skill->ObjectCd; });
    });
    SetEquipSkillsMaster(listed);
    held.insert(held.end(), listed.begin(), listed.end());
    return static_cast<int32_t>(listed.size());
}

CharacterManager::EquipSkillList
CharacterManager::GetUserCharacterEquipSkills(const UserCharacterModel& character) const {
    return AllOf(Player().UserEquipSkills,
                 [&](const auto& skill) { return skill->CharacterCd == character.ObjectCd; });
}

Ptr<UserEquipSkillItemModel>
CharacterManager::GetFortifySkillEquipSkillItem(const UserEquipSkillModel& equipSkill) const {
    return GetSellEquipSkillItemMaterial(equipSkill.MasterId, equipSkill.Rarity);
}

Ptr<UserEquipSkillItemModel> CharacterManager::GetSellEquipSkillItemMaterial(int32_t masterId,
                                                                             int32_t rarity) const {
    return FirstOf(Player().UserEquipSkillItems,
                   [&](const auto& item) { return item->MasterId == masterId && item->Rarity == rarity; });
}

int32_t CharacterManager::GetFortifySkillEquipSkillMaterialExp(const EquipSkillList& materials) {
    int32_t exp = 0;
    for (const auto& skill : materials) exp += skill->EquipSkillMaterialExp();
    return exp;
}

Ptr<UserProficiencyModel> CharacterManager::GetUserProficiency(const std::string& characterCd,
                                                               int32_t equipmentId) const {
    return FirstOf(Player().UserProficiencies, [&](const auto& proficiency) {
        return proficiency->CharacterCd == characterCd && proficiency->EquipmentId == equipmentId;
    });
}

CharacterManager::ProficiencyList CharacterManager::GetMasteredProficiencies() const {
    return AllOf(Player().UserProficiencies,
                 [](const auto& proficiency) { return proficiency->IsMastered == 1; });
}

CharacterManager::ProficiencyList
CharacterManager::GetMasteredUserProficiencies(const std::string& characterCd) const {
    return AllOf(Player().UserProficiencies, [&](const auto& proficiency) {
        return proficiency->CharacterCd == characterCd && proficiency->IsMastered == 1;
    });
}

int32_t CharacterManager::GetArtsNum(const ProficiencyList& proficiencies, const std::string& objectCd) {
    return static_cast<int32_t>(std::ranges::count_if(proficiencies, [&](const auto& proficiency) {
        return proficiency->CharacterCd == objectCd && proficiency->IsMastered == 1;
    }));
}

std::vector<Core::Pair<Core::SpecialEffectType, int32_t>>
CharacterManager::GetMasteredUserProficiencyEffectList(const std::string& characterCd) const {
    std::map<Core::SpecialEffectType, int32_t> sums;
    for (const auto& proficiency : GetMasteredUserProficiencies(characterCd))
        if (const auto& row = proficiency->EquipmentMainMaster)
            sums[row->EquipmentSkillType] += row->EquipmentSkill;
    std::vector<Core::Pair<Core::SpecialEffectType, int32_t>> effects;
    for (const auto& [type, value] : sums) effects.push_back({type, value});
    return effects;
}

Ptr<const CharacterMainMasterModel> CharacterManager::GetCharacterMasterModel(int32_t characterId) const {
    return FirstRow(CharacterMaster, &CharacterMasterModel::CharacterMainMasters,
                    [&](const auto& row) { return row.CharacterId == characterId; });
}

int32_t CharacterManager::GetCharacterAssetName(int32_t characterId) const {
    const auto row = GetCharacterMasterModel(characterId);
    return row ? row->CharacterAssetname : 0;
}

int32_t CharacterManager::GetCharacterMaxLevel(const CharacterMainMasterModel& characterData) const {
    const auto limits =
        FirstRow(CharacterMaster, &CharacterMasterModel::CharacterAwakeningLimitTypeMasters,
                 [&](const auto& row) { return row.AwakeningLimitType == characterData.AwakeningLimitType; });
    return limits ? std::ranges::max(limits->MaxLevel) : 0;
}

Ptr<const CharacterExpTypeGroupMasterModel>
CharacterManager::GetCharacterExpTypeGroupMaster(int32_t expTypeGroupId, int32_t level) const {
    return FirstRow(
        CharacterMaster, &CharacterMasterModel::CharacterExpTypeGroupMasters,
        [&](const auto& row) { return row.ExpTypeGroupId == expTypeGroupId && row.Level == level; });
}

int32_t CharacterManager::GetCharacterSellGold(Core::Rarity rarity) const {
    const auto values = FirstRow(CharacterMaster, &CharacterMasterModel::CharacterBaseValueMasters,
                                 [&](const auto& row) { return row.Rarity == rarity; });
    return values ? values->GoldBaseValue : 0;
}

Ptr<const CharacterProposalMasterModel>
CharacterManager::GetEquipmentDesignProposalModel(int32_t characterId) const {
    const auto character = GetCharacterMasterModel(characterId);
    if (!character || character->ProposalRecipeId == 0) return nullptr;
    // What a character must have reached before it makes its proposal depends only on its rarity.
    return FirstRow(CharacterMaster, &CharacterMasterModel::CharacterProposalMasters, [&](const auto& row) {
        return row.Rarity == character->Rarity &&
               row.ProposalType == Core::CharacterProposalType::EquipmentDesign;
    });
}

std::optional<CharacterManager::ConvertMaterials>
CharacterManager::GetConvertCharacterMaterials(int32_t groupId, int32_t characterId) const {
    const auto character = GetCharacterMasterModel(characterId);
    if (!character) return std::nullopt;
    return AllRows(CharacterMaster, &CharacterMasterModel::CharacterConvertMaterialMasters,
                   [&](const auto& row) {
                       return row.ConvertMaterialGroupId == groupId && row.Rarity == character->Rarity;
                   });
}

std::vector<CharacterManager::AttributeRow> CharacterManager::GetAttributeMastersBy(int32_t groupId) const {
    return AllRows(CharacterMaster, &CharacterMasterModel::CharacterAttributeMasters,
                   [&](const auto& row) { return row.GroupId == groupId; });
}

std::vector<CharacterManager::AttributeRow> CharacterManager::GetAttributeMastersBy(int32_t groupId,
                                                                                    bool isEnemy) const {
    return AllRows(CharacterMaster, &CharacterMasterModel::CharacterAttributeMasters, [&](const auto& row) {
        return row.GroupId == groupId && (row.AttributeId >= FirstEnemyAttribute) == isEnemy;
    });
}

CharacterManager::AttributeRow CharacterManager::GetAttributeMasterBy(int32_t groupId,
                                                                      int32_t attributeId) const {
    // Deals 100 % of the damage, whatever the target's attribute.
    static const AttributeRow neutral = Engine::MakePtr<CharacterAttributeMasterModel>(
        /*GroupId=*/0, /*AttributeId=*/0, /*AttributeName=*/"", /*Vs=*/std::array{100, 100, 100, 100, 100});
    const AttributeRow found =
        FirstRow(CharacterMaster, &CharacterMasterModel::CharacterAttributeMasters,
                 [&](const auto& row) { return row.GroupId == groupId && row.AttributeId == attributeId; });
    return found ? found : neutral;
}

std::vector<CharacterManager::BattleUnitTypeRow>
CharacterManager::GetBattleUnitTypeMastersBy(int32_t groupId) const {
    return AllRows(CharacterMaster, &CharacterMasterModel::CharacterBattleUnitTypeMasters,
                   [&](const auto& row) { return row.GroupId == groupId; });
}

std::vector<CharacterManager::BattleUnitTypeRow>
CharacterManager::GetBattleUnitTypeMastersBy(int32_t groupId, bool isEnemy) const {
    return AllRows(
        CharacterMaster, &CharacterMasterModel::CharacterBattleUnitTypeMasters, [&](const auto& row) {
            return row.GroupId == groupId && (row.BattleUnitTypeId >= FirstEnemyUnitType) == isEnemy;
        });
}

CharacterManager::BattleUnitTypeRow CharacterManager::GetBattleUnitTypeMasterBy(int32_t groupId,
                                                                                int32_t unitType) const {
    return FirstRow(
        CharacterMaster, &CharacterMasterModel::CharacterBattleUnitTypeMasters,
        [&](const auto& row) { return row.GroupId == groupId && row.BattleUnitTypeId == unitType; });
}

Ptr<const CharacterBattleFieldTypeMasterModel>
CharacterManager::GetBattleFieldTypeMasterBy(int32_t groupId, int32_t battleFieldType) const {
    return FirstRow(
        CharacterMaster, &CharacterMasterModel::CharacterBattleFieldTypeMasters,
        [&](const auto& row) { return row.GroupId == groupId && row.BattleFieldTypeId == battleFieldType; });
}

Ptr<UserCharacterModel> CharacterManager::GetPreviewCharacter(int32_t characterId, int32_t level,
                                                              int32_t exceedLimitCount) const {
    auto character = Engine::MakePtr<UserCharacterModel>();
    character->MasterId = characterId;
    character->Level = level;
    character->ExceedLimitCount = exceedLimitCount;
    SetCharacterMaster(*character);
    character->AwakeningSkillMainMaster = nullptr; // it has never awakened
    character->AwakeningSkillAbilityMasters.clear();
    return character;
}

int32_t CharacterManager::FortifyCostToCurrentLevelWithoutCampaign(const UserCharacterModel& character,
                                                                   int32_t addLevel) const {
    const auto& current = character.ExpMaster;
    if (!current) return 0;
    const int32_t earned = character.Exp - current->TotalExp;
    const bool isPartlyEarned = earned > 0 && current->NextLevelExp >= 1;
    int32_t gold = 0;
    for (int32_t level = character.Level; level < character.Level + addLevel; ++level) {
        const auto row = GetCharacterExpTypeGroupMaster(current->ExpTypeGroupId, level);
        if (!row) continue;
        // Experience already earned towards the next level lowers the price.
        if (level == character.Level && isPartlyEarned) {
            const float missing = 1 - static_cast<float>(earned) / static_cast<float>(current->NextLevelExp);
            gold += static_cast<int32_t>(std::ceil(missing * static_cast<float>(row->NeedGold)));
        } else {
            gold += row->NeedGold;
        }
    }
    return gold;
}

int32_t CharacterManager::FortifyCostToMaxLevelWithoutCampaign(const UserCharacterModel& character) const {
    return FortifyCostToCurrentLevelWithoutCampaign(character, character.MaxLevel() - character.Level);
}

} // namespace CoreManager::Character
