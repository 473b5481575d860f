#include "battle/session/BossBattleManager.h"

#include "battle/session/BattleManager.h"
#include "battle/session/PlayManageSingleton.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/CharacterAffinityRows.h"
#include "features/deck/DeckManager.h"
#include "features/deck/records/UserDeckModel.h"
#include "features/enemy/EnemyManager.h"
#include "features/enemy/records/EnemyCharacterModel.h"
#include "features/playerBattle/records/PlayerBattleUserModel.h"
#include "features/playerBattle/records/PlayerBattleUserModelUtils.h"
#include "features/quest/QuestManager.h"
#include "framework/JsonUtils.h"
#include "framework/LibraryManager.h"
#include "framework/ObjectUtils.h"
#include "network/services/ApiCategory.h"

#include <algorithm>

namespace CoreManager::BossBattle {

using Core::BattleResultStatus;
using Core::BattleTypeState;
using Core::JsonUtils;
using Engine::Json;
using Engine::MakePtr;
using Engine::Ptr;

namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::BossBattle);

// For sorting characters by battle type. Unknown characters come first.
int32_t BattleTypeOf(const Ptr<const Character::CharacterMainMasterModel>& main) {
    return main ? main->BattleUnitType : 0;
}

// Returns the members of another player's deck, by battle type.
Deck::DeckCharacterList DeckMembersOf(const PlayerBattle::PlayerBattleUserModel& user) {
    Deck::DeckCharacterList members;
    for (const auto& row : user.Decks) {
        const auto found = std::ranges::find(user.Characters, row->CharacterCd,
                                             [](const auto& character) { return character->ObjectCd; });
        if (found != user.Characters.end())
            members.push_back(MakePtr<Deck::DeckCharacterModel>(row->Position, *found));
    }
    std::ranges::stable_sort(members, {},
                             [](const auto& member) { return BattleTypeOf(member->Character->MainMaster); });
    return members;
}

constexpr int32_t UsualDamage = 100; // percent

} // namespace

bool BossBattleManager::IsLostConnectionOrExpired(int32_t status) {
    return IsLostConnection(status) || status == Status::Expired;
}

void BossBattleManager::Request(const char* function, Core::Network::RequestParameters parameters,
                                std::function<void(const Json& reply)> read, StatusCallback callback,
                                bool (*isHandledByCaller)(int32_t status)) {
    const auto readAll = [read = std::move(read)](const Json& reply) {
        read(reply);
        return int32_t{Status::Success};
    };
    // The callback gets either the status from readAll or one that the caller handles.
    RequestAndRead(Service, function, std::move(parameters), readAll, /*then=*/callback, isHandledByCaller,
                   /*refused=*/callback);
}

void BossBattleManager::GetBossBattleData(const Codes& areaIds, StatusCallback callback) {
    Request(
        "getBossBattleData", {{"areaIds", areaIds}},
        [this](const Json& reply) {
            UpdateUserData(Status::Success, reply);
            auto areas = JsonUtils::ParseJsonObjectToList<BossBattleDataModel>(reply["bossBattles"]);
            for (const auto& area : areas)
                for (const auto& boss : area->BossEnemies)
                    boss->EnemyMainMasterModel =
                        Core::Library<Enemy::EnemyManager>()->GetEnemyBy(boss->EnemyId);
            m_bossBattleList = std::move(areas);
        },
        std::move(callback));
}

Ptr<BossBattleDataModel> BossBattleManager::GetBossBattleData(int32_t areaId) const {
    const auto found =
        std::ranges::find(m_bossBattleList, areaId, [](const auto& area) { return area->AreaId; });
    return found == m_bossBattleList.end() ? nullptr : *found;
}

void BossBattleManager::GetRanking(int32_t areaId, BossBattleRankingType type, int32_t startRank,
                                   ReplyCallback<RankingUsers> callback) {
    const auto users = MakePtr<RankingUsers>(); // filled from the reply, then passed to the callback
    Request(
        "getRanking", {{"areaId", areaId}, {"type", static_cast<int32_t>(type)}, {"startRank", startRank}},
        [this, users](const Json& reply) {
            UpdateUserData(Status::Success, reply);
            *users = JsonUtils::ParseJsonObjectToList<BossBattleRankingUserModel>(reply["bossBattleUsers"]);
            for (const auto& user : *users) {
                for (const auto& character : user->LastSortieCharacters)
                    character->MainMaster =
                        Core::Library<Character::CharacterManager>()->GetCharacterMasterModel(
                            character->MasterId);
                std::ranges::stable_sort(user->LastSortieCharacters, {}, [](const auto& character) {
                    return BattleTypeOf(character->MainMaster);
                });
            }
        },
        [users, callback = std::move(callback)](int32_t status) { callback(status, *users); });
}

void BossBattleManager::GetUserProfile(int32_t areaId, const std::string& userCd,
                                       ReplyCallback<Ptr<BossBattleUserDetailModel>> callback) {
    const auto profile = MakePtr<Ptr<BossBattleUserDetailModel>>(); // null unless the request succeeds
    Request(
        "getUserProfile", {{"areaId", areaId}, {"userCd", userCd}},
        [this, profile](const Json& reply) {
            UpdateUserData(Status::Success, reply);
            const auto user =
                PlayerBattle::PlayerBattleUserModelUtils::CreatePlayerBattleUserModel(reply["userProfile"]);
            const auto detail = MakePtr<BossBattleUserDetailModel>();
            detail->Deck = MakePtr<Deck::DeckModel>(/*deckId=*/1, DeckMembersOf(*user));
            detail->UserEquipments = user->Equipments;
            detail->UserProficiencies = user->Proficiencies;
            detail->UserEquipSkills = user->EquipSkills;
            detail->UserFacilities = user->Facilities;
            *profile = detail;
        },
        [profile, callback = std::move(callback)](int32_t status) { callback(status, *profile); },
        [](int32_t status) {
            return IsLostConnectionOrExpired(status) || status == Status::NotFoundUserData;
        });
}

void BossBattleManager::GetDeckSummary(int32_t areaId, StatusCallback callback) {
    Request(
        "getDeckSummary", {{"areaId", areaId}}, [this](const Json& reply) { m_summary.Read(reply); },
        std::move(callback));
}

void BossBattleManager::Start(int32_t questId, int32_t deckId, ReplyCallback<Session> callback) {
    const auto session = MakePtr<Session>(); // null unless the request succeeds
    Request(
        "start", {{"questId", questId}, {"deckId", deckId}},
        [this, session, questId, deckId](const Json& reply) {
            Core::ObjectUtils::Require(reply, {"enemies", "enemyDecks", "battleTime"});
            // Must come before the reply is applied, as it copies the characters.
            *session = CreateBattleSessionData(questId, deckId, reply);
            UpdateUserData(Status::Success, reply);
            Gui::Battle::PlayManageSingleton::Instance().SetInGamePlayInfo(**session);
            BattleSessionData = *session;
        },
        [session, callback = std::move(callback)](int32_t status) { callback(status, *session); });
}

BossBattleManager::Session BossBattleManager::CreateBattleSessionData(int32_t questId, int32_t deckId,
                                                                      const Json& reply) const {
    const auto quests = Core::Library<Quest::QuestManager>();
    const Session session = reply["session"]
                                ? JsonUtils::ParseJsonObject<Battle::BattleSessionModel>(reply["session"])
                                : MakePtr<Battle::BattleSessionModel>();
    session->QuestId = questId;
    session->Deck = Core::Library<Deck::DeckManager>()->GetDeckBy(deckId);
    session->QuestMaster = quests->GetQuestMasterData(questId);
    session->QuestAdvMaster = quests->GetQuestAdv(questId, Quest::AdvType::QuestStart);
    session->BeforeCharacters = Battle::BattleManager::CopyDeckCharacters(*session->Deck);
    session->BeforeProficiencies = Battle::BattleManager::CopyUserProficiencies(*session->Deck);
    session->EnemyDecks = Battle::BattleManager::CreateEnemyDecks(reply);
    session->BattleTime = reply["battleTime"].ToInt();
    session->BattleType = BattleTypeState::BossBattle;
    return session;
}

void BossBattleManager::End(BattleResultStatus battleStatus, const Codes& aliveCharacterCds,
                            uint64_t givenDamage, const Codes& enemyHpGauges,
                            ReplyCallback<Ptr<BossBattleResultModel>> callback) {
    ReportBattle(
        Service, "end",
        {{"status", static_cast<int32_t>(battleStatus)},
         {"aliveCharacterCds", aliveCharacterCds},
         {"givenDamage", givenDamage},
         {"enemyHpGauges", enemyHpGauges}},
        [=, this](const Json& reply) {
            const auto result = JsonUtils::ParseJsonObject<BossBattleResultModel>(reply);
            result->GivenDamage = std::to_string(givenDamage);
            result->BattleResult = Core::Library<Battle::BattleManager>()->CreateBattleResultData(
                *BattleSessionData, battleStatus, reply);
            return result;
        },
        std::move(callback));
}

Ptr<const Battle::BattleConfigMasterModel>
BossBattleManager::GetBattleConfig(BattleTypeState battleTypeState) const {
    return Core::Library<Battle::BattleManager>()->GetBattleConfig(battleTypeState);
}

std::array<int32_t, 5> BossBattleManager::GetBossBattleAttributeValues(int32_t bossId) const {
    std::array<int32_t, 5> values{};
    const auto boss = Core::Library<Enemy::EnemyManager>()->GetEnemyBy(bossId);
    const auto config = GetBattleConfig(BattleTypeState::BossBattle);
    if (!boss || !config) return values;
    const auto rows = Core::Library<Character::CharacterManager>()->GetAttributeMastersBy(
        config->AttributeGroupId, /*isEnemy=*/false);
    for (size_t i = 0; i < std::min(rows.size(), values.size()); ++i)
        values[i] = rows[i]->GetValueBy(static_cast<Core::AttributeType>(boss->Attribute)) - UsualDamage;
    return values;
}

std::array<int32_t, 6> BossBattleManager::GetBossBattleUnitTypeValues(int32_t bossId) const {
    std::array<int32_t, 6> values{};
    const auto boss = Core::Library<Enemy::EnemyManager>()->GetEnemyBy(bossId);
    const auto config = GetBattleConfig(BattleTypeState::BossBattle);
    if (!boss || !config) return values;
    const auto rows = Core::Library<Character::CharacterManager>()->GetBattleUnitTypeMastersBy(
        config->BattleUnitTypeGroupId, /*isEnemy=*/false);
    for (size_t i = 0; i < std::min(rows.size(), values.size()); ++i)
        values[i] =
            rows[i]->GetValueBy(static_cast<Core::BattleActionType>(boss->BattleUnitType)) - UsualDamage;
    return values;
}

} // namespace CoreManager::BossBattle
