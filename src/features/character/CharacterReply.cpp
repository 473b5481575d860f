#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserEquipSkillModel.h"
#include "features/character/records/UserProficiencyModel.h"
#include "framework/JsonUtils.h"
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

std::pair<std::string, int32_t> PairOf(const Character::UserProficiencyModel& proficiency) {
    return {proficiency.CharacterCd, proficiency.EquipmentId};
}

} // namespace

void PlayerReply::SetUserCharacters(const Json& characters) {
    List<Character::UserCharacterModel>& held = m_player.UserCharacters;
    const CharactersByCode before(held);
    const bool isFirstList = held.empty();
    List<Character::UserCharacterModel> added;
    std::unordered_set<std::string> listed;
    for (const Json& data : ObjectUtils::ParseList(characters, Json::Kind::Dictionary)) {
        const std::string objectCd = ObjectUtils::GetString(data, "objectCd");
        if (!listed.insert(objectCd).second) continue;
        if (Character::UserCharacterModel* character = before.Find(objectCd)) {
            UpdateUserCharacter(*character, data);
            MasterLinks::Link(*character); // the master data may have changed since
        } else {
            added.push_back(JsonUtils::ParseJsonObject<Character::UserCharacterModel>(data));
            MasterLinks::Link(*added.back());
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
    std::set<std::pair<std::string, int32_t>> pairs;
    for (const auto& proficiency : listed) pairs.insert(PairOf(*proficiency));
    List<Character::UserProficiencyModel>& held = m_player.UserProficiencies;
    std::erase_if(held, [&](const auto& proficiency) { return !pairs.contains(PairOf(*proficiency)); });
    held.insert(held.end(), added.begin(), added.end());
    CharactersByCode(m_player.UserCharacters).LinkAndAssign(held);
}

void PlayerReply::UpdateUserProficiencies(const Json& proficiencies) {
    UpdateExisting(Read<Character::UserProficiencyModel>(proficiencies));
    CharactersByCode(m_player.UserCharacters).LinkAndAssign(m_player.UserProficiencies);
}

List<Character::UserProficiencyModel>
PlayerReply::UpdateExisting(const List<Character::UserProficiencyModel>& listed) {
    std::map<std::pair<std::string, int32_t>, Ptr<Character::UserProficiencyModel>> held;
    for (const auto& proficiency : m_player.UserProficiencies)
        held.emplace(PairOf(*proficiency), proficiency);
    List<Character::UserProficiencyModel> others;
    for (const auto& now : listed) {
        const auto found = held.find(PairOf(*now));
        if (found == held.end()) {
            others.push_back(now);
            continue;
        }
        found->second->Proficiency = now->Proficiency;
        found->second->IsMastered = now->IsMastered;
    }
    return others;
}

} // namespace CoreManager::Application
