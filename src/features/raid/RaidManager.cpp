#include "features/raid/RaidManager.h"

#include "battle/records/BattleResultModel.h"
#include "battle/session/BattleManager.h"
#include "battle/session/PlayManageSingleton.h"
#include "engine/data/DataError.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/deck/DeckModel.h"
#include "features/enemy/records/EnemyCharacterModel.h"
#include "framework/JsonUtils.h"

namespace CoreManager::Raid {

using Engine::Json;
using Engine::MakePtr;
using Engine::Ptr;

namespace {

struct RaidService : Core::Network::BaseDataService {
    RaidService() : BaseDataService(Core::Network::ApiCategory::Raid) {}
    using BaseDataService::ConnectServer;
};
const RaidService Service;

constexpr int32_t NoTeam = 0;

std::string ListOf(const std::vector<int32_t>& characterIds) { // "[1,2]"
    std::string text;
    for (const int32_t id : characterIds) text += (text.empty() ? "" : ",") + std::to_string(id);
    return "[" + text + "]";
}

} // namespace

void RaidManager::Initialize() {
    FinishWithoutMasterData();
}
void RaidManager::LoadUserData() {
    FinishWithoutUserData();
}

bool RaidManager::IsHandledError(int32_t status) {
    return status == Status::DeadRaidBoss || status == Status::NoActiveRaidBoss ||
           status == Status::InvalidRaidBattleFlow || status == Status::AggregatingRaidBattleRanking;
}

void RaidManager::StartRaidBossBattle(const RaidBossStage& boss, const Ptr<Deck::DeckModel>& deck,
                                      Callback callback, ErrorCallback onError) {
    std::vector<int32_t> characterIds;
    for (const auto& member : deck->DeckCharacters)
        if (member->Character) characterIds.push_back(member->Character->MasterId);
    TrySending([&] {
        Service.ConnectServer("startBattle",
                              {{"raidId", boss.RaidId},
                               {"teamId", NoTeam},
                               {"stage", boss.Stage},
                               {"deckType", 1},
                               {"deckId", deck->DeckId},
                               {"characterCds", ListOf(characterIds)},
                               {"bossLevel", boss.Level},
                               {"loop", boss.Loop}},
                              [=, this](int32_t status, const Json& reply) {
                                  if (IsHandledError(status)) return onError(status);
                                  if (status != Status::Success) return ShowError(status, reply);
                                  const bool isRead = TryReading([&] {
                                      UpdateUserData(status, reply);
                                      CreateBattleSessionData(boss, deck, reply);
                                  });
                                  if (isRead) callback();
                              });
    });
}

void RaidManager::CreateBattleSessionData(const RaidBossStage& boss, const Ptr<Deck::DeckModel>& deck,
                                          const Json& reply) {
    const auto session = MakePtr<Battle::BattleSessionModel>();
    session->EnemyDecks = Battle::BattleManager::CreateEnemyDecks(reply);
    if (session->EnemyDecks.empty() || session->EnemyDecks.front()->Enemies.empty())
        throw Engine::DataError("the raid has no boss");
    // All players together have left it this much.
    Enemy::EnemyCharacterModel& first = *session->EnemyDecks.front()->Enemies.front();
    first.BattleContentEnemyHpGauge =
        first.EnemyHp() > 0
            ? static_cast<float>(reply["currentBossHp"].ToInt()) / static_cast<float>(first.EnemyHp())
            : 0;
    session->BattleId = boss.RaidId;
    session->QuestId = boss.Stage;
    session->DeckId = boss.Loop;
    session->BattleTime = reply["battleTime"].ToInt();
    session->BattleBg = reply["battleBackgroundImage"].ToInt();
    session->Deck = deck;
    session->BattleType = Core::BattleTypeState::RaidBoss;
    session->BeforeCharacters = Battle::BattleManager::CopyDeckCharacters(*deck);
    session->BeforeProficiencies = Battle::BattleManager::CopyUserProficiencies(*deck);
    Gui::Battle::PlayManageSingleton::Instance().SetRaidInGamePlayInfo(*session);
    BattleSessionData = session;
}

void RaidManager::EndRaidBossBattle(uint64_t givenDamage, const RaidBossStage& boss,
                                    const std::vector<int32_t>& characterIds,
                                    Core::BattleResultStatus resultStatus,
                                    std::function<void(const Ptr<RaidBattleResultModel>&)> callback,
                                    ErrorCallback onFailed) {
    TrySending([&] {
        Service.ConnectServer("endBattle",
                              {{"givenDamage", givenDamage},
                               {"raidId", boss.RaidId},
                               {"teamId", NoTeam},
                               {"stage", boss.Stage},
                               {"bossLevel", boss.Level},
                               {"loop", boss.Loop},
                               {"characterCds", ListOf(characterIds)}},
                              [=, this](int32_t status, const Json& reply) {
                                  if (IsHandledError(status)) return onFailed(status);
                                  if (status != Status::Success) return ShowError(status, reply);
                                  Ptr<RaidBattleResultModel> result;
                                  const bool isRead = TryReading([&] {
                                      UpdateUserData(status, reply);
                                      result = CreateResultModel(reply["raidDamagePoint"].ToInt());
                                      result->ResultStatus = resultStatus;
                                  });
                                  if (isRead) callback(result);
                              });
    });
}

Ptr<RaidBattleResultModel> RaidManager::CreateResultModel(int32_t totalDamagePoint) const {
    const auto result = MakePtr<RaidBattleResultModel>();
    result->BossName = BattleSessionData->EnemyDecks.front()->Enemies.front()->MainMaster->CharacterName;
    result->DamagePoint = totalDamagePoint;
    result->BackgroundId = BattleSessionData->BattleBg;
    return result;
}

} // namespace CoreManager::Raid
