#include "network/player/PlayerReply.h"

#include "engine/Log.h"
#include "features/adventure/records/UserAdventureModel.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserEquipSkillModel.h"
#include "features/character/records/UserProficiencyModel.h"
#include "features/deck/records/UserDeckModel.h"
#include "features/equipment/records/UserCreatingEquipmentModel.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/equipment/records/UserEquipmentRecipeModel.h"
#include "features/expedition/ExpeditionManager.h"
#include "features/expedition/records/UserExpeditionModel.h"
#include "features/gacha/records/UserGachaLimitModel.h"
#include "features/item/ItemManager.h"
#include "features/item/records/UserItemModel.h"
#include "features/mission/MissionManager.h"
#include "features/mission/records/UserMissionModel.h"
#include "features/present/PresentManager.h"
#include "features/present/records/UserPresentModel.h"
#include "features/quest/QuestManager.h"
#include "features/shop/records/UserExchangeHistoryModel.h"
#include "features/shop/records/UserPurchaseHistoryModel.h"
#include "features/town/TownManager.h"
#include "features/town/records/UserTownModel.h"
#include "features/town/records/UserTownUnitModel.h"
#include "framework/JsonUtils.h"
#include "framework/LibraryManager.h"
#include "framework/ObjectUtils.h"
#include "framework/ServerTimer.h"
#include "network/player/MasterLinks.h"
#include "network/player/UserBoostModel.h"
#include "network/player/UserManager.h"
#include "records/MasterRows.h"

#include <map>
#include <set>
#include <unordered_set>

namespace CoreManager::Application {

using Core::AllRows;
using Core::FirstRow;
using Core::JsonUtils;
using Core::ObjectUtils;
using Engine::Json;
using Engine::Ptr;
template <class Record> using List = User::PlayerModel::List<Record>;

namespace {

template <class Record> List<Record> Read(const Json& list) {
    return JsonUtils::ParseJsonObjectToList<Record>(list);
}

std::pair<std::string, int32_t> PairOf(const Character::UserProficiencyModel& proficiency) {
    return {proficiency.CharacterCd, proficiency.EquipmentId};
}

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
        Engine::Log::Warning("the server gives no value for these settings, they count as 0:" + missing);
}

} // namespace

Possessions::Possessions(const List<Character::UserCharacterModel>& characters) {
    for (const auto& character : characters) m_characters.emplace(character->ObjectCd, character.Get());
}

Character::UserCharacterModel* Possessions::Find(const std::string& characterCd) const {
    const auto found = m_characters.find(characterCd);
    return found == m_characters.end() ? nullptr : found->second;
}

void Possessions::HandOut(const List<Equipment::UserEquipmentModel>& equipments) const {
    std::unordered_map<std::string, List<Equipment::UserEquipmentModel>> owned;
    for (const auto& equipment : equipments) owned[equipment->CharacterCd].push_back(equipment);
    for (const auto& [characterCd, character] : m_characters) character->SetEquipment(owned[characterCd]);
}

void Possessions::HandOut(const List<Character::UserProficiencyModel>& proficiencies) const {
    std::unordered_map<std::string, List<Character::UserProficiencyModel>> owned;
    for (const auto& proficiency : proficiencies) owned[proficiency->CharacterCd].push_back(proficiency);
    for (const auto& [characterCd, character] : m_characters) character->SetProfieiencies(owned[characterCd]);
}

void Possessions::LinkAndHandOut(const List<Equipment::UserEquipmentModel>& equipments) const {
    for (const auto& equipment : equipments) MasterLinks::Link(*equipment);
    HandOut(equipments);
}
void Possessions::LinkAndHandOut(const List<Character::UserProficiencyModel>& proficiencies) const {
    for (const auto& proficiency : proficiencies)
        MasterLinks::Link(*proficiency, Find(proficiency->CharacterCd));
    HandOut(proficiencies);
}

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
            Engine::Log::Warning(std::string("the reply's ") + row.Key + " has another shape and is skipped");
    }
}

void PlayerReply::UpdateUserInfo(const Json& user) {
    const Ptr<User::UserInfoModel> before = m_player.UserInfo;
    const Ptr<User::UserInfoModel> now = JsonUtils::ParseJsonObject<User::UserInfoModel>(user);
    if (before && now->UserCd.empty()) now->UserCd = before->UserCd;
    if (before && now->UserCd != before->UserCd) {
        m_player = {}; // an account that has moved here brings its own
        Core::Library<Quest::QuestManager>()->ClearUserQuests();
    } else if (before) {
        now->MaxStaminaBonus = before->MaxStaminaBonus;
        if (!now->RaidPushConfig) now->RaidPushConfig = before->RaidPushConfig;
    }
    m_player.UserInfo = now;
    const Ptr<const User::UserMasterModel>& master = Core::Library<User::UserManager>()->UserMaster;
    now->ConfigMasters = AllRows(master, &User::UserMasterModel::UserConfigMasters);
    now->UrlSettingMasters = AllRows(master, &User::UserMasterModel::UserUrlSettingMasters);
    now->RankMaster = FirstRow(master, &User::UserMasterModel::UserRankMasters,
                               [&](const auto& row) { return row.UserRank == now->Level; });
    WarnOfMissingSettings(*now);
    if (!now->RankMaster)
        Engine::Log::Warning("there is no row for the player's rank " + std::to_string(now->Level));
    Core::ServerTimer::Instance()->SetServerTime(now->SystemDate);
}

void PlayerReply::UpdateUserItems(const Json& items) {
    m_player.UserItems = Read<Item::UserItemModel>(items);
    for (const auto& item : m_player.UserItems)
        item->MainMaster = Core::Library<Item::ItemManager>()->GetItemMaster(item->ItemId);
}

void PlayerReply::SetUserCharacters(const Json& characters) {
    List<Character::UserCharacterModel>& held = m_player.UserCharacters;
    const Possessions before(held);
    const bool isFirstList = held.empty();
    List<Character::UserCharacterModel> added;
    std::unordered_set<std::string> listed;
    for (const Json& data : ObjectUtils::ParseList(characters, Json::Kind::Dictionary)) {
        const std::string objectCd = ObjectUtils::GetString(data, "objectCd");
        if (!listed.insert(objectCd).second) continue;
        if (Character::UserCharacterModel* character = before.Find(objectCd)) {
            UpdateUserCharacter(*character, data);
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
    const Possessions held(m_player.UserCharacters);
    for (const Json& data : characters.Elements())
        if (Character::UserCharacterModel* character = held.Find(ObjectUtils::GetString(data, "objectCd")))
            UpdateUserCharacter(*character, data);
}

void PlayerReply::UpdateUserCharacter(Character::UserCharacterModel& character, const Json& data) {
    const auto rowsFollowFrom = [&] {
        return std::tuple(character.Level, character.SkillLevel, character.AwakeningCount,
                          character.ExceedLimitCount, character.Loyalty);
    };
    const auto before = rowsFollowFrom();
    character.Exp = ObjectUtils::GetInt(data, "exp");
    character.Level = ObjectUtils::GetInt(data, "level");
    character.SkillLevel = ObjectUtils::GetInt(data, "skillLevel");
    character.AwakeningCount = ObjectUtils::GetInt(data, "awakeningCount");
    character.ExceedLimitCount = ObjectUtils::GetInt(data, "exceedLimitCount");
    character.Loyalty = ObjectUtils::GetInt(data, "loyalty");
    character.LoyaltyUpdateDate = ObjectUtils::GetString(data, "loyaltyUpdateDate");
    character.IsProtect = ObjectUtils::GetInt(data, "isProtect");
    if (rowsFollowFrom() != before) MasterLinks::Link(character);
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

void PlayerReply::UpdateUserEquipments(const Json& equipments) {
    m_player.UserEquipments = Read<Equipment::UserEquipmentModel>(equipments);
    Possessions(m_player.UserCharacters).LinkAndHandOut(m_player.UserEquipments);
}

void PlayerReply::SetUserEquipmentRecipes(const Json& recipes) {
    m_player.UserEquipmentRecipes = Read<Equipment::UserEquipmentRecipeModel>(recipes);
    for (const auto& recipe : m_player.UserEquipmentRecipes) MasterLinks::Link(*recipe);
}

void PlayerReply::UpdateUserEquipmentRecipes(const Json& recipes) {
    std::unordered_set<int32_t> held;
    for (const auto& recipe : m_player.UserEquipmentRecipes) held.insert(recipe->MasterId);
    for (const auto& recipe : Read<Equipment::UserEquipmentRecipeModel>(recipes))
        if (held.insert(recipe->MasterId).second) m_player.UserEquipmentRecipes.push_back(recipe);
    for (const auto& recipe : m_player.UserEquipmentRecipes) MasterLinks::Link(*recipe);
}

void PlayerReply::UpdateUserCreatingEquipments(const Json& creating) {
    m_player.UserCreatingEquipments = Read<Equipment::UserCreatingEquipmentModel>(creating);
}

void PlayerReply::SetUserProficiencies(const Json& proficiencies) {
    const auto listed = Read<Character::UserProficiencyModel>(proficiencies);
    const auto added = UpdateHeld(listed);
    std::set<std::pair<std::string, int32_t>> pairs;
    for (const auto& proficiency : listed) pairs.insert(PairOf(*proficiency));
    List<Character::UserProficiencyModel>& held = m_player.UserProficiencies;
    std::erase_if(held, [&](const auto& proficiency) { return !pairs.contains(PairOf(*proficiency)); });
    held.insert(held.end(), added.begin(), added.end());
    Possessions(m_player.UserCharacters).LinkAndHandOut(held);
}

void PlayerReply::UpdateUserProficiencies(const Json& proficiencies) {
    UpdateHeld(Read<Character::UserProficiencyModel>(proficiencies));
    Possessions(m_player.UserCharacters).LinkAndHandOut(m_player.UserProficiencies);
}

List<Character::UserProficiencyModel>
PlayerReply::UpdateHeld(const List<Character::UserProficiencyModel>& listed) {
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

void PlayerReply::UpdateUserDecks(const Json& decks) {
    m_player.UserDecks = Read<Deck::UserDeckModel>(decks);
    std::stable_sort(m_player.UserDecks.begin(), m_player.UserDecks.end(),
                     [](const auto& a, const auto& b) { return a->DeckId < b->DeckId; });
}

void PlayerReply::UpdateUserTown(const Json& town) {
    m_player.UserTown = JsonUtils::ParseJsonObject<Town::UserTownModel>(town);
    MasterLinks::Link(*m_player.UserTown);
}

void PlayerReply::SetUserFacilities(const Json& facilities) {
    m_player.UserFacilities = Read<Town::UserFacilityModel>(facilities);
    LinkFacilities();
}

void PlayerReply::UpdateUserFacility(const Json& facility) {
    const Ptr<Town::UserFacilityModel> now = JsonUtils::ParseJsonObject<Town::UserFacilityModel>(facility);
    List<Town::UserFacilityModel>& held = m_player.UserFacilities;
    const auto found = std::find_if(held.begin(), held.end(), [&](const auto& facility) {
        return facility->FacilityId == now->FacilityId;
    });
    if (found == held.end()) {
        held.push_back(now);
    } else {
        (*found)->X = now->X;
        (*found)->Y = now->Y;
        (*found)->Level = now->Level;
        (*found)->Exp = now->Exp;
        (*found)->LastReceiveDate = now->LastReceiveDate;
    }
    LinkFacilities();
}

// Only the player's own buildings make the town's effects: other players' are linked as well.
void PlayerReply::LinkFacilities() {
    for (const auto& facility : m_player.UserFacilities) MasterLinks::Link(*facility);
    const Engine::Ref<Town::TownManager> town = Core::Library<Town::TownManager>();
    town->SetFacilityEffectMap(m_player.UserFacilities);
    if (m_player.UserInfo) m_player.UserInfo->MaxStaminaBonus = town->GetTownStaminaMaxBonus();
}

void PlayerReply::UpdateUserTownUnits(const Json& units) {
    m_player.UserTownUnits = Read<Town::UserTownUnitModel>(units);
    for (const auto& unit : m_player.UserTownUnits) {
        const auto main =
            Core::Library<Character::CharacterManager>()->GetCharacterMasterModel(unit->CharacterId);
        if (!main) continue;
        for (const auto& facility : m_player.UserFacilities)
            if (!unit->UserFacility && facility->FacilityId == main->ProposalFacilityId)
                unit->UserFacility = facility;
    }
}

void PlayerReply::SetUserQuests(const Json& quests) {
    Core::Library<Quest::QuestManager>()->SetUserQuestModels(quests);
}
void PlayerReply::UpdateUserQuests(const Json& quests) {
    Core::Library<Quest::QuestManager>()->UpdateUserQuestModels(quests);
}
void PlayerReply::UpdatePlayedUserQuests(const Json& quests) {
    Core::Library<Quest::QuestManager>()->UpdatePlayedUserQuestModels(quests);
}

void PlayerReply::UpdateUserPresents(const Json& presents) {
    m_player.UserPresents = Read<Present::UserPresentModel>(presents);
    for (const auto& present : m_player.UserPresents)
        Core::Library<Present::PresentManager>()->Link(*present);
}

void PlayerReply::UpdatePurchaseHistories(const Json& histories) {
    m_player.UserPurchaseHistories = Read<Shop::UserPurchaseHistoryModel>(histories);
}

void PlayerReply::UpdateExchangeHistories(const Json& histories) {
    m_player.UserExchangeHistories = Read<Shop::UserExchangeHistoryModel>(histories);
}

void PlayerReply::UpdateUserMissions(const Json& missions) {
    m_player.UserMissions = Read<Mission::UserMissionModel>(missions);
    const Engine::Ref<Mission::MissionManager> manager = Core::Library<Mission::MissionManager>();
    for (const auto& mission : m_player.UserMissions) manager->Link(*mission);
}

void PlayerReply::UpdateUserBoosts(const Json& boosts) {
    m_player.UserBoosts = Read<User::UserBoostModel>(boosts);
}

void PlayerReply::UpdateUserAdditionalAdventures(const Json& adventures) {
    m_player.UserAdventures = Read<Adventure::UserAdventureModel>(adventures);
    for (const auto& adventure : m_player.UserAdventures)
        adventure->QuestAreaMaster = FirstRow(
            Core::Library<Quest::QuestManager>()->QuestMaster, &Quest::QuestMasterModel::QuestAreaMasters,
            [&](const auto& row) { return row.AreaId == adventure->AreaId; });
}

void PlayerReply::UpdateUserExpeditions(const Json& expeditions) {
    m_player.UserExpeditions = Read<Expedition::UserExpeditionModel>(expeditions);
    std::stable_sort(m_player.UserExpeditions.begin(), m_player.UserExpeditions.end(),
                     [](const auto& a, const auto& b) { return a->ExpeditionId < b->ExpeditionId; });
    for (const auto& expedition : m_player.UserExpeditions)
        expedition->MainMaster =
            FirstRow(Core::Library<Expedition::ExpeditionManager>()->ExpeditionMaster,
                     &Expedition::ExpeditionMasterModel::ExpeditionMainMasters,
                     [&](const auto& row) { return row.ExpeditionId == expedition->ExpeditionId; });
}

void PlayerReply::UpdateUserGachaLimits(const Json& limits) {
    m_player.UserGachaLimits = Read<Gacha::UserGachaLimitModel>(limits);
}

void PlayerReply::UpdateRaidPoint(const Json& raidPoint) {
    if (!m_player.UserInfo) return;
    User::UserInfoModel& user = *m_player.UserInfo;
    if (raidPoint["value"]) user.UserRaidPoint = ObjectUtils::GetInt(raidPoint, "value");
    if (raidPoint["remainSec"]) user.UserRaidRemainSec = ObjectUtils::GetInt(raidPoint, "remainSec");
    if (raidPoint["recoveryDate"]) user.RaidRecoveryDate = ObjectUtils::GetString(raidPoint, "recoveryDate");
}

void PlayerReply::UpdateEquipSkillItems(const Json& items) {
    m_player.UserEquipSkillItems = Read<Character::UserEquipSkillItemModel>(items);
    for (const auto& item : m_player.UserEquipSkillItems) MasterLinks::Link(*item);
}

} // namespace CoreManager::Application
