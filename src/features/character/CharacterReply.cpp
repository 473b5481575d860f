#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserEquipSkillModel.h"
#include "features/character/records/UserProficiencyModel.h"
#include "features/town/records/UserTownUnitModel.h"
#include "framework/JsonUtils.h"
#include "framework/LibraryManager.h"
#include "framework/ObjectUtils.h"
#include "player/MasterLinks.h"
#include "player/PlayerReply.h"

#include <map>
#include <set>
#include <unordered_set>

namespace CoreManager::Application {

using Core::JsonUtils;
using Core::ObjectUtils;
using Engine::Json;
using Engine::Ptr;
template <class Record> using List = User::PlayerModel::List<Record>;

namespace {

// A character has one proficiency for each kind of equipment.
std::pair<std::string, int32_t> KeyOf(const Character::UserProficiencyModel& proficiency) {
    return {proficiency.CharacterCd, proficiency.EquipmentId};
}

} // namespace

void PlayerReply::SetUserCharacters(const Json& characters) {
    List<Character::UserCharacterModel>& held = m_player.UserCharacters;
    const CharactersByCode heldByCode(held);
    const bool isFirstList = held.empty();
    List<Character::UserCharacterModel> added;
    std::unordered_set<std::string> listed;
    for (const Json& data : ObjectUtils::ParseList(characters, Json::Kind::Dictionary)) {
        const std::string objectCd = ObjectUtils::GetString(data, "objectCd");
        const bool isRepeated = !listed.insert(objectCd).second;
        if (isRepeated) continue;
        if (Character::UserCharacterModel* character = heldByCode.Find(objectCd)) {
            UpdateUserCharacter(*character, data);
            MasterLinks::Link(*character); // the master data may have changed since
        } else {
            added.push_back(JsonUtils::ParseJsonObject<Character::UserCharacterModel>(data));
            MasterLinks::Link(*added.back());
            // The player can't have chosen a picture yet for a character that only arrives later.
            if (isFirstList) added.back()->LoadCharacterResourceIndex();
        }
    }
    std::erase_if(held, [&](const auto& character) { return !listed.contains(character->ObjectCd); });
    held.insert(held.end(), added.begin(), added.end());
}

void PlayerReply::UpdateUserCharacters(const Json& characters) {
    const CharactersByCode held(m_player.UserCharacters);
    for (const Json& data : characters.Elements())
        if (Character::UserCharacterModel* character = held.Find(ObjectUtils::GetString(data, "objectCd")))
            UpdateUserCharacter(*character, data);
}

void PlayerReply::UpdateUserCharacter(Character::UserCharacterModel& character, const Json& data) {
    // The master rows linked to a character depend on these values.
    const auto rowKeys = [&] {
        return std::tuple(character.Level, character.SkillLevel, character.AwakeningCount,
                          character.ExceedLimitCount, character.Loyalty);
    };
    const auto before = rowKeys();
    character.Exp = ObjectUtils::GetInt(data, "exp");
    character.Level = ObjectUtils::GetInt(data, "level");
    character.SkillLevel = ObjectUtils::GetInt(data, "skillLevel");
    character.AwakeningCount = ObjectUtils::GetInt(data, "awakeningCount");
    character.ExceedLimitCount = ObjectUtils::GetInt(data, "exceedLimitCount");
    character.Loyalty = ObjectUtils::GetInt(data, "loyalty");
    character.LoyaltyUpdateDate = ObjectUtils::GetString(data, "loyaltyUpdateDate");
    character.IsProtect = ObjectUtils::GetInt(data, "isProtect");
    if (rowKeys() != before) MasterLinks::Link(character);
}

void PlayerReply::UpdateUserEquipSkills(const Json& equipSkills) {
    m_player.UserEquipSkills = Read<Character::UserEquipSkillModel>(equipSkills);
    for (const auto& equipSkill : m_player.UserEquipSkills) MasterLinks::Link(*equipSkill);
}

void PlayerReply::RemoveUserEquipSkills(const Json& equipSkills) {
    std::unordered_set<std::string> spent;
    for (const Json& data : equipSkills.Elements()) spent.insert(ObjectUtils::GetString(data, "objectCd"));
    std::erase_if(m_player.UserEquipSkills,
                  [&](const auto& skill) { return spent.contains(skill->ObjectCd); });
}

void PlayerReply::UpdateEquipSkillItems(const Json& items) {
    m_player.UserEquipSkillItems = Read<Character::UserEquipSkillItemModel>(items);
    for (const auto& item : m_player.UserEquipSkillItems) MasterLinks::Link(*item);
}

void PlayerReply::SetUserProficiencies(const Json& proficiencies) {
    const auto listed = Read<Character::UserProficiencyModel>(proficiencies);
    const auto added = UpdateExisting(listed);
    std::set<std::pair<std::string, int32_t>> listedKeys;
    for (const auto& proficiency : listed) listedKeys.insert(KeyOf(*proficiency));
    List<Character::UserProficiencyModel>& held = m_player.UserProficiencies;
    std::erase_if(held, [&](const auto& proficiency) { return !listedKeys.contains(KeyOf(*proficiency)); });
    held.insert(held.end(), added.begin(), added.end());
    CharactersByCode(m_player.UserCharacters).LinkAndAssign(held);
}

void PlayerReply::UpdateUserProficiencies(const Json& proficiencies) {
    // Ignores those that the player doesn't have yet: only SetUserProficiencies adds any.
    UpdateExisting(Read<Character::UserProficiencyModel>(proficiencies));
    CharactersByCode(m_player.UserCharacters).LinkAndAssign(m_player.UserProficiencies);
}

List<Character::UserProficiencyModel>
PlayerReply::UpdateExisting(const List<Character::UserProficiencyModel>& listed) {
    std::map<std::pair<std::string, int32_t>, Ptr<Character::UserProficiencyModel>> held;
    for (const auto& proficiency : m_player.UserProficiencies) held.emplace(KeyOf(*proficiency), proficiency);
    List<Character::UserProficiencyModel> added;
    for (const auto& update : listed) {
        const auto found = held.find(KeyOf(*update));
        if (found == held.end()) {
            added.push_back(update);
            continue;
        }
        found->second->Proficiency = update->Proficiency;
        found->second->IsMastered = update->IsMastered;
    }
    return added;
}

// Implemented here because the town's manager and records don't know characters.
void PlayerReply::UpdateUserTownUnits(const Json& units) {
    m_player.UserTownUnits = Read<Town::UserTownUnitModel>(units);
    for (const auto& unit : m_player.UserTownUnits) {
        const auto character =
            Core::Library<Character::CharacterManager>()->GetCharacterMasterModel(unit->CharacterId);
        if (!character) continue;
        const auto proposed = std::ranges::find(m_player.UserFacilities, character->ProposalFacilityId,
                                                [](const auto& facility) { return facility->FacilityId; });
        if (proposed != m_player.UserFacilities.end()) unit->UserFacility = *proposed;
    }
}

} // namespace CoreManager::Application
