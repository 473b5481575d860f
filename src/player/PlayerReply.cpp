#include "player/PlayerReply.h"

#include "engine/Log.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserProficiencyModel.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/quest/QuestManager.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/JsonUtils.h"
#include "framework/LibraryManager.h"
#include "framework/ObjectUtils.h"
#include "framework/ServerTimer.h"
#include "player/MasterLinks.h"
#include "player/UserBoostModel.h"
#include "player/UserManager.h"
#include "records/MasterRows.h"

namespace CoreManager::Application {

using Core::AllRows;
using Core::FirstRow;
using Core::JsonUtils;
using Core::ObjectUtils;
using Engine::Json;
using Engine::Ptr;
template <class Record> using List = User::PlayerModel::List<Record>;

namespace {

void WarnOfMissingSettings(const User::UserInfoModel& user) {
    using enum Core::UserConfigType;
    std::string missing;
    for (const Core::UserConfigType type :
         {GOLD_MAX, GACHA_POINT_MAX, ITEM_MAX, STAMINA_PER_SECOND, RAID_POINT_MAX, PLAYER_BATTLE_POINT_MAX,
          STAMINA_GEM_RECOVERY_AMOUNT, STAMINA_GEM_RECOVERY_COST, RAID_POINT_GEM_RECOVERY_COST,
          EQUIPMENT_CREATE_REDUCE_TIME_BY_PER_GEM, PLAYER_BATTLE_POINT_PER_SECOND, RAID_POINT_PER_SECOND,
          EXPEDITION_REDUCE_TIME_BY_PER_GEM, PLAYER_RANK_BATTLE_POINT_MAX,
          PLAYER_RANK_BATTLE_POINT_PER_SECOND})
        if (!user.GetConfigMaster(type)) missing += " " + std::to_string(static_cast<int32_t>(type));
    if (!missing.empty())
        Engine::Log::Warning("the server sent no value for these settings, so they count as 0:" + missing);
}

void LinkToMaster(User::UserInfoModel& user) {
    const Ptr<const User::UserMasterModel>& master = Core::Library<User::UserManager>()->UserMaster;
    user.ConfigMasters = AllRows(master, &User::UserMasterModel::UserConfigMasters);
    user.UrlSettingMasters = AllRows(master, &User::UserMasterModel::UserUrlSettingMasters);
    user.RankMaster = FirstRow(master, &User::UserMasterModel::UserRankMasters,
                               [&](const auto& row) { return row.UserRank == user.Level; });
    WarnOfMissingSettings(user);
    if (!user.RankMaster)
        Engine::Log::Warning("the master data has no row for the player's rank " +
                             std::to_string(user.Level));
}

// Removes what the battles of another account have left for later screens.
void ForgetBattles() {
    using Keys = Core::DataTransferKeys;
    Core::DataManager::Instance().RemoveData(Keys::RegistKeyForPrevQuestData, Keys::RegistKeyForLateBattle,
                                             Keys::KeyRaidBattleRewards);
}

} // namespace

CharactersByCode::CharactersByCode(const List<Character::UserCharacterModel>& characters) {
    for (const auto& character : characters) m_characters.emplace(character->ObjectCd, character.Get());
}

Character::UserCharacterModel* CharactersByCode::Find(const std::string& characterCd) const {
    const auto found = m_characters.find(characterCd);
    return found == m_characters.end() ? nullptr : found->second;
}

void CharactersByCode::Assign(const List<Equipment::UserEquipmentModel>& equipments) const {
    std::unordered_map<std::string, List<Equipment::UserEquipmentModel>> owned;
    for (const auto& equipment : equipments) owned[equipment->CharacterCd].push_back(equipment);
    // Characters that own none get an empty list.
    for (const auto& [characterCd, character] : m_characters) character->SetEquipment(owned[characterCd]);
}

void CharactersByCode::Assign(const List<Character::UserProficiencyModel>& proficiencies) const {
    std::unordered_map<std::string, List<Character::UserProficiencyModel>> owned;
    for (const auto& proficiency : proficiencies) owned[proficiency->CharacterCd].push_back(proficiency);
    // Characters that have none get an empty list.
    for (const auto& [characterCd, character] : m_characters) character->SetProfieiencies(owned[characterCd]);
}

void CharactersByCode::LinkAndAssign(const List<Equipment::UserEquipmentModel>& equipments) const {
    for (const auto& equipment : equipments) MasterLinks::Link(*equipment);
    Assign(equipments);
}
void CharactersByCode::LinkAndAssign(const List<Character::UserProficiencyModel>& proficiencies) const {
    for (const auto& proficiency : proficiencies) MasterLinks::Link(*proficiency);
    Assign(proficiencies);
}

// In the order in which they are applied: the later ones depend on the earlier ones.
const PlayerReply::KeyRow PlayerReply::Keys[] = {
    {"user", Json::Kind::Dictionary, &PlayerReply::UpdateUserInfo},
    {"items", Json::Kind::List, &PlayerReply::UpdateUserItems},
    {"characters", Json::Kind::List, &PlayerReply::SetUserCharacters},
    {"updateCharacters", Json::Kind::List, &PlayerReply::UpdateUserCharacters},
    {"equipSkills", Json::Kind::List, &PlayerReply::UpdateUserEquipSkills},
    {"spendEquipSkills", Json::Kind::List, &PlayerReply::RemoveUserEquipSkills},
    {"equipments", Json::Kind::List, &PlayerReply::UpdateUserEquipments},
    {"equipmentRecipes", Json::Kind::List, &PlayerReply::SetUserEquipmentRecipes},
    {"updateEquipmentRecipes", Json::Kind::List, &PlayerReply::UpdateUserEquipmentRecipes},
    {"creatingEquipments", Json::Kind::List, &PlayerReply::UpdateUserCreatingEquipments},
    {"proficiencies", Json::Kind::List, &PlayerReply::SetUserProficiencies},
    {"updateProficiencies", Json::Kind::List, &PlayerReply::UpdateUserProficiencies},
    {"decks", Json::Kind::List, &PlayerReply::UpdateUserDecks},
    {"town", Json::Kind::Dictionary, &PlayerReply::UpdateUserTown},
    {"facilities", Json::Kind::List, &PlayerReply::SetUserFacilities},
    {"updateFacility", Json::Kind::Dictionary, &PlayerReply::UpdateUserFacility},
    {"townUnits", Json::Kind::List, &PlayerReply::UpdateUserTownUnits},
    {"quests", Json::Kind::List, &PlayerReply::SetUserQuests},
    {"updateQuests", Json::Kind::List, &PlayerReply::UpdateUserQuests},
    {"playedQuests", Json::Kind::List, &PlayerReply::UpdatePlayedUserQuests},
    {"presents", Json::Kind::List, &PlayerReply::UpdateUserPresents},
    {"purchaseHistories", Json::Kind::List, &PlayerReply::UpdatePurchaseHistories},
    {"exchangeHistories", Json::Kind::List, &PlayerReply::UpdateExchangeHistories},
    {"missions", Json::Kind::List, &PlayerReply::UpdateUserMissions},
    {"boosts", Json::Kind::List, &PlayerReply::UpdateUserBoosts},
    {"additionalAdventures", Json::Kind::List, &PlayerReply::UpdateUserAdditionalAdventures},
    {"expeditions", Json::Kind::List, &PlayerReply::UpdateUserExpeditions},
    {"gachaLimits", Json::Kind::List, &PlayerReply::UpdateUserGachaLimits},
    {"raidPoint", Json::Kind::Dictionary, &PlayerReply::UpdateRaidPoint},
    {"equipSkillItems", Json::Kind::List, &PlayerReply::UpdateEquipSkillItems},
};

void PlayerReply::Apply(const Json& reply) {
    for (const KeyRow& row : Keys) {
        if (!reply.Has(row.Key)) continue;
        const Json value = reply[row.Key];
        if (value.GetKind() == row.Shape)
            (this->*row.Apply)(value);
        else
            Engine::Log::Warning("\"" + std::string(row.Key) +
                                 "\" in the reply has the wrong type and is ignored");
    }
}

void PlayerReply::UpdateUserInfo(const Json& user) {
    const Ptr<User::UserInfoModel> oldInfo = m_player.UserInfo;
    const Ptr<User::UserInfoModel> newInfo = JsonUtils::ParseJsonObject<User::UserInfoModel>(user);
    // Throws if the date is unreadable, so that the whole reply counts as broken: all screens may need this
    // date to calculate recovering points.
    if (!newInfo->RegisterDate.empty()) Core::ServerTimer::Parse(newInfo->RegisterDate);

    if (oldInfo && newInfo->UserCd.empty()) newInfo->UserCd = oldInfo->UserCd;
    const bool isOtherAccount = oldInfo && newInfo->UserCd != oldInfo->UserCd;
    if (isOtherAccount) {
        m_player = {};
        Core::Library<Quest::QuestManager>()->ClearUserQuests();
        ForgetBattles();
    } else if (oldInfo) { // keep what this part of the reply doesn't contain
        newInfo->MaxStaminaBonus = oldInfo->MaxStaminaBonus;
        if (!newInfo->RaidPushConfig) newInfo->RaidPushConfig = oldInfo->RaidPushConfig;
    }
    m_player.UserInfo = newInfo;
    LinkToMaster(*newInfo);
    Core::ServerTimer::Instance()->SetServerTime(newInfo->SystemDate);
}

void PlayerReply::UpdateUserBoosts(const Json& boosts) {
    m_player.UserBoosts = Read<User::UserBoostModel>(boosts);
}

void PlayerReply::UpdateRaidPoint(const Json& raidPoint) {
    if (!m_player.UserInfo) return;
    User::UserInfoModel& user = *m_player.UserInfo;
    if (raidPoint["value"]) user.UserRaidPoint = ObjectUtils::GetInt(raidPoint, "value");
    if (raidPoint["remainSec"]) user.UserRaidRemainSec = ObjectUtils::GetInt(raidPoint, "remainSec");
    if (raidPoint["recoveryDate"]) user.RaidRecoveryDate = ObjectUtils::GetString(raidPoint, "recoveryDate");
}

} // namespace CoreManager::Application
