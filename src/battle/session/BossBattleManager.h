#pragma once

#include "battle/records/BossBattleRecords.h"
#include "features/playerBattle/records/PlayerBattleSummaryModel.h"
#include "player/GameBaseManager.h"
#include "records/BattleTypeState.h"

#include <array>

namespace CoreManager::Battle {
struct BattleConfigMasterModel;
struct BattleSessionModel;
} // namespace CoreManager::Battle

namespace CoreManager::BossBattle {

enum class BossBattleRankingType : int32_t {
    NONE = 1,   // from startRank on
    MYSELF = 2, // around the player
};

// Battles against event bosses, whose damage carries over from one battle to the next.
//
// Callbacks are called on success and, with the status alone, when the connection is lost or the event is
// over. Unless noted otherwise, any other failure is shown to the player instead.
class BossBattleManager : public Application::GameBaseManager {
public:
    template <class Record> using ReplyCallback = std::function<void(int32_t status, const Record&)>;
    using StatusCallback = std::function<void(int32_t status)>;
    using Session = Engine::Ptr<Battle::BattleSessionModel>;
    using RankingUsers = std::vector<Engine::Ptr<BossBattleRankingUserModel>>;
    using Codes = std::vector<std::string>;

    Session BattleSessionData; // of the battle last started

    // Requests the current state of the bosses in these areas. The second function returns an area from the
    // last reply, or null.
    void GetBossBattleData(const Codes& areaIds, StatusCallback callback);
    Engine::Ptr<BossBattleDataModel> GetBossBattleData(int32_t areaId) const;

    void GetRanking(int32_t areaId, BossBattleRankingType type, int32_t startRank,
                    ReplyCallback<RankingUsers> callback);
    // The callback also gets NotFoundUserData.
    void GetUserProfile(int32_t areaId, const std::string& userCd,
                        ReplyCallback<Engine::Ptr<BossBattleUserDetailModel>> callback);

    // Requests which characters the players of an area use, the most popular first.
    void GetDeckSummary(int32_t areaId, StatusCallback callback);
    PlayerBattle::PlayerBattleSummaryModel::Characters
    GetBossBattleTrendData(PlayerBattle::PlayerBattleSummaryFilterType filterType) const {
        return m_summary.Get(filterType);
    }

    // Starts a battle and prepares the battle scene. A boss event's deck has the id of its area.
    void Start(int32_t questId, int32_t deckId, ReplyCallback<Session> callback);
    // Each gauge is sent as "wave:position:share of HP left". The callback also gets every failure that
    // allows another attempt.
    void End(Core::BattleResultStatus battleStatus, const Codes& aliveCharacterCds, uint64_t givenDamage,
             const Codes& enemyHpGauges, ReplyCallback<Engine::Ptr<BossBattleResultModel>> callback);

    Engine::Ptr<const Battle::BattleConfigMasterModel>
    GetBattleConfig(Core::BattleTypeState battleTypeState) const;
    // Return how much more damage than usual each attribute and each battle type does to a boss, in percent.
    std::array<int32_t, 5> GetBossBattleAttributeValues(int32_t bossId) const;
    std::array<int32_t, 6> GetBossBattleUnitTypeValues(int32_t bossId) const;

private:
    static bool IsLostConnectionOrExpired(int32_t status);
    // Sends a request, reads the reply and passes on the status. The callback only gets failures that
    // isHandledByCaller accepts.
    void Request(const char* function, Core::Network::RequestParameters parameters,
                 std::function<void(const Engine::Json& reply)> read, StatusCallback callback,
                 bool (*isHandledByCaller)(int32_t status) = &IsLostConnectionOrExpired);
    Session CreateBattleSessionData(int32_t questId, int32_t deckId, const Engine::Json& reply) const;

    std::vector<Engine::Ptr<BossBattleDataModel>> m_bossBattleList;
    PlayerBattle::PlayerBattleSummaryModel m_summary;
};

} // namespace CoreManager::BossBattle
