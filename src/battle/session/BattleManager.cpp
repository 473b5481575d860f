#include "battle/session/BattleManager.h"

#include "battle/records/BattleReinforcementUserModel.h"
#include "battle/records/BattleResultModel.h"
#include "battle/session/BattleMasterLinks.h"
#include "battle/session/PlayManageSingleton.h"
#include "engine/data/DataError.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserProficiencyModel.h"
#include "features/deck/DeckManager.h"
#include "features/enemy/records/EnemyCharacterModel.h"
#include "features/equipment/EquipmentManager.h"
#include "features/equipment/records/UserEquipmentRecipeModel.h"
#include "features/friend/FriendManager.h"
#include "features/present/PresentManager.h"
#include "features/quest/QuestManager.h"
#include "features/town/records/UserFacilityModel.h"
#include "framework/JsonUtils.h"
#include "framework/LibraryManager.h"
#include "framework/ObjectUtils.h"
#include "network/services/ApiCategory.h"
#include "player/MasterLinks.h"
#include "records/MasterRows.h"

#include <algorithm>

namespace CoreManager::Battle {

using Core::BattleResultStatus;
using Core::JsonUtils;
using Core::ObjectUtils;
using Engine::Json;
using Engine::MakePtr;
using Engine::Ptr;
using Gui::Battle::PlayManageSingleton;

namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Battle);

// Reads a player who helps. One without a character is an error.
Ptr<BattleReinforcementUserModel> CreateReinforcementUser(const Json& data) {
    const auto user = JsonUtils::ParseJsonObject<BattleReinforcementUserModel>(data);
    const auto characters = data["characters"].Elements();
    if (characters.empty()) throw Engine::DataError("a helper has no character: " + data.ToText());
    user->Character =
        JsonUtils::ParseJsonObject<Character::ReinforcementUserCharacterModel>(characters.front());
    BattleMasterLinks::Link(*user);
    return user;
}

} // namespace

void BattleManager::Initialize() {
    LoadMasterData(Service, BattleMaster);
}

Ptr<const BattleConfigMasterModel>
BattleManager::GetBattleConfig(Core::BattleTypeState battleTypeState) const {
    const auto type = static_cast<double>(battleTypeState);
    return Core::FirstRow(BattleMaster, &BattleMasterModel::BattleConfigMasters,
                          [&](const auto& row) { return row.BattleConfigType == type; });
}

void BattleManager::StartBattle(int32_t questId, int32_t deckId, const Codes& reinforcementUserCds,
                                std::function<void(const Session&)> callback) {
    RequestAndRead(
        Service, "start",
        {{"questId", questId}, {"deckId", deckId}, {"reinforcementUserCds", reinforcementUserCds}},
        [=, this](const Json& reply) {
            ObjectUtils::Require(reply, {"enemies", "enemyDecks", "battleTime"});
            // Must come before the reply is applied, as it copies the characters.
            const Session session = CreateBattleSessionData(questId, deckId, reply);
            UpdateUserData(Status::Success, reply);
            PlayManageSingleton::Instance().SetInGamePlayInfo(*session);
            BattleSessionData = session;
            Core::Library<Friend::FriendManager>()->UpdateFriendData(reply);
            return session;
        },
        std::move(callback));
}

BattleManager::Session BattleManager::CreateBattleSessionData(int32_t questId, int32_t deckId,
                                                              const Json& reply) const {
    const auto quests = Core::Library<Quest::QuestManager>();
    const Session session = reply["session"]
                                ? JsonUtils::ParseJsonObject<BattleSessionModel>(reply["session"])
                                : MakePtr<BattleSessionModel>();
    session->QuestId = questId;
    const auto decks = Core::Library<Deck::DeckManager>()->GetQuestDeckList();
    const auto found = std::ranges::find(decks, deckId, [](const auto& deck) { return deck->DeckId; });
    if (found != decks.end()) session->Deck = *found;
    session->QuestMaster = quests->GetQuestMasterData(questId);
    session->QuestAdvMaster = quests->GetQuestAdv(questId, Quest::AdvType::QuestStart);
    session->BeforeCharacters = CopyDeckCharacters(*session->Deck); // throws if there is no such deck
    session->BeforeProficiencies = CopyUserProficiencies(*session->Deck);
    session->EnemyDecks = CreateEnemyDecks(reply);
    session->BattleTime = reply["battleTime"].ToInt();
    for (const Json& data : ObjectUtils::GetList(reply, "reinforcementUsers", Json::Kind::Dictionary))
        session->ReinforcementUsers.push_back(CreateReinforcementUser(data));
    session->BattleType =
        Player().IsFinishedTutorial() ? Core::BattleTypeState::Normal : Core::BattleTypeState::Tutorial;
    return session;
}

BattleManager::EnemyDecks BattleManager::CreateEnemyDecks(const Json& reply) {
    const auto enemies = JsonUtils::ParseJsonObjectToList<Enemy::EnemyCharacterModel>(reply["enemies"]);
    for (const auto& enemy : enemies) {
        BattleMasterLinks::Link(*enemy);
        if (!enemy->MainMaster) throw Engine::DataError("unknown enemy " + std::to_string(enemy->MasterId));
    }
    if (enemies.empty()) return {}; // e.g. when the battle is skipped
    EnemyDecks decks = JsonUtils::ParseJsonObjectToList<Enemy::EnemyDeckModel>(reply["enemyDecks"]);
    for (const auto& deck : decks) {
        std::ranges::copy_if(enemies, std::back_inserter(deck->Enemies),
                             [&](const auto& enemy) { return enemy->Wave == deck->Wave; });
        if (deck->Enemies.empty())
            throw Engine::DataError("wave " + std::to_string(deck->Wave) + " has no enemies");
        std::ranges::stable_sort(deck->Enemies, {}, [](const auto& enemy) { return enemy->Position; });
    }
    return decks;
}

void BattleManager::BattleEnd(BattleResultStatus battleStatus, bool isUpdateStep,
                              const Codes& aliveCharacterCds, const Codes& reinforcementUserCds,
                              std::function<void(int32_t status, const Result&)> callback) {
    ReportBattle(
        Service, "end",
        {{"status", static_cast<int32_t>(battleStatus)},
         {"updateStep", isUpdateStep ? 1 : 0}, // of the tutorial
         {"aliveCharacterCds", aliveCharacterCds},
         {"reinforcementUserCds", reinforcementUserCds}},
        [=, this](const Json& reply) {
            Core::Library<Friend::FriendManager>()->UpdateFriendData(reply);
            return CreateBattleResultData(*BattleSessionData, battleStatus, reply);
        },
        std::move(callback));
}

void BattleManager::BattleSkip(BattleResultStatus battleStatus, int32_t questId, int32_t deckId,
                               int32_t skipCount, const Codes& reinforcementUserCds,
                               std::function<void(const Result&)> callback) {
    RequestAndRead(
        Service, "skip",
        {{"status", static_cast<int32_t>(battleStatus)},
         {"questId", questId},
         {"deckId", deckId},
         {"count", skipCount},
         {"reinforcementUserCds", reinforcementUserCds}},
        [=, this](const Json& reply) {
            // Must come before the reply is applied, as it copies the characters.
            BattleSessionData = CreateBattleSessionData(questId, deckId, reply);
            UpdateUserData(Status::Success, reply);
            Core::Library<Friend::FriendManager>()->UpdateFriendData(reply);
            return CreateBattleResultData(*BattleSessionData, battleStatus, reply);
        },
        std::move(callback));
}

void BattleManager::ContinueBattle(std::function<void(int32_t status)> callback) {
    Request(Service, "continue", {},
            Callback([callback = std::move(callback)] { callback(Status::Success); }));
}

void BattleManager::ReadResult(BattleResultModel& result, const BattleSessionModel& session,
                               BattleResultStatus battleStatus, const Json& reply) {
    Engine::ReadJson(reply, BattleResultModel::Type, &result);
    result.DropRewards = JsonUtils::ParseJsonObjectToList<BattleDropRewardModel>(reply["dropRewards"]);
    result.ClearRewards = JsonUtils::ParseJsonObjectToList<BattleClearRewardModel>(reply["clearRewards"]);
    result.ResultStatus = battleStatus;
    result.BattleType = session.BattleType;
    result.BeforeCharacters = session.BeforeCharacters;
    result.AfterCharacters = CopyDeckCharacters(*session.Deck);
}

BattleManager::Result BattleManager::CreateBattleResultData(const BattleSessionModel& session,
                                                            BattleResultStatus battleStatus,
                                                            const Json& reply) const {
    const Result result = MakePtr<BattleResultModel>();
    ReadResult(*result, session, battleStatus, reply);
    result->BeforeProficiencies = session.BeforeProficiencies;
    result->AfterProficiencies = CopyUserProficiencies(*session.Deck);

    // Stars earned earlier are kept.
    const auto quest =
        session.QuestMaster
            ? Core::Library<Quest::QuestManager>()->GetUserQuestData(session.QuestMaster->QuestId)
            : nullptr;
    if (quest) {
        if (quest->IsClear()) result->IsClear = 1;
        if (quest->IsDownClear()) result->IsDownClear = 1;
        if (quest->IsNoDownClear()) result->IsNoDownClear = 1;
    }

    if (reply["updateFacility"]) {
        result->RewardFacility = JsonUtils::ParseJsonObject<Town::UserFacilityModel>(reply["updateFacility"]);
        Application::MasterLinks::Link(*result->RewardFacility);
    }
    result->RewardEquipmentRecipes = JsonUtils::ParseJsonObjectToList<Equipment::UserEquipmentRecipeModel>(
        reply["updateEquipmentRecipes"]);
    for (const auto& recipe : result->RewardEquipmentRecipes) Application::MasterLinks::Link(*recipe);
    return result;
}

BattleManager::Characters BattleManager::CopyDeckCharacters(const Deck::DeckModel& deck) {
    Deck::DeckCharacterList members = deck.DeckCharacters;
    std::ranges::stable_sort(members, {}, [](const auto& member) { return member->Position; });
    Characters copies;
    const auto& characters = Player().UserCharacters;
    for (const auto& member : members) {
        const auto found = std::ranges::find(characters, member->CharacterCd(),
                                             [](const auto& character) { return character->ObjectCd; });
        if (found != characters.end()) copies.push_back(MakePtr<Character::UserCharacterModel>(**found));
    }
    return copies;
}

BattleManager::Proficiencies BattleManager::CopyUserProficiencies(const Deck::DeckModel& deck) {
    const Codes codes = deck.CharacterCds();
    Proficiencies copies;
    for (const auto& proficiency : Player().UserProficiencies)
        if (std::ranges::count(codes, proficiency->CharacterCd) > 0)
            copies.push_back(MakePtr<Character::UserProficiencyModel>(*proficiency));
    return copies;
}

BattleManager::Proficiencies BattleManager::CompareProficiencies(const Proficiencies& before,
                                                                 const Proficiencies& after) {
    Proficiencies added = after;
    std::erase_if(added, [&before](const auto& now) {
        return std::ranges::any_of(before, [&now](const auto& then) {
            return then->CharacterCd == now->CharacterCd && then->EquipmentId == now->EquipmentId;
        });
    });
    return added;
}

} // namespace CoreManager::Battle
