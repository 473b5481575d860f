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
    NONE = 1,   // from a given rank on
    MYSELF = 2, // around the player
};

// Battles against event bosses, who keep their wounds from one battle to the next.
//
// Callers hear of success, of a lost connection and of an event that is over; then there is nothing but the
// status. Any other failure is shown, and nobody is called.
class BossBattleManager : public Application::GameBaseManager {
public:
    template <class Record> using ReplyCallback = std::function<void(int32_t status, const Record&)>;
    using StatusCallback = std::function<void(int32_t status)>;
    using Session = Engine::Ptr<Battle::BattleSessionModel>;
    using RankingUsers = std::vector<Engine::Ptr<BossBattleRankingUserModel>>;
    using Codes = std::vector<std::string>;

    Session BattleSessionData; // of the battle last started

    // The bosses of these areas as they are now, and what the last answer said of an area.
    void GetBossBattleData(const Codes& areaIds, StatusCallback callback);
    Engine::Ptr<BossBattleDataModel> GetBossBattleData(int32_t areaId) const;

    void GetRanking(int32_t areaId, BossBattleRankingType type, int32_t startRank,
                    ReplyCallback<RankingUsers> callback);
    void GetUserProfile(int32_t areaId, const std::string& userCd,
                        ReplyCallback<Engine::Ptr<BossBattleUserDetailModel>> callback);

    // Whom the players of an area take along, the most popular first.
    void GetDeckSummary(int32_t areaId, StatusCallback callback);
    PlayerBattle::PlayerBattleSummaryModel::Characters
    GetBossBattleTrendData(PlayerBattle::PlayerBattleSummaryFilterType filterType) const {
        return m_summary.Get(filterType);
    }

    // Readies the battle scene; a boss event's deck has the id of its area.
    void Start(int32_t questId, int32_t deckId, ReplyCallback<Session> callback);
    // The gauges go as "wave:place:what is left".
    void End(Core::BattleResultStatus battleStatus, const Codes& aliveCharacterCds, uint64_t givenDamage,
             const Codes& enemyHpGauges, ReplyCallback<Engine::Ptr<BossBattleResultModel>> callback);

    Engine::Ptr<const Battle::BattleConfigMasterModel>
    GetBattleConfig(Core::BattleTypeState battleTypeState) const;
    // How much more than usual each attribute and each battle type does to a boss, in percent.
    std::array<int32_t, 5> GetBossBattleAttributeValues(int32_t bossId) const;
    std::array<int32_t, 6> GetBossBattleUnitTypeValues(int32_t bossId) const;

private:
    static bool IsLostOrOver(int32_t status);
    // Reads the reply, then tells the status; of failures only those that the caller has words for.
    void Ask(const char* function, Core::Network::RequestParameters parameters,
             std::function<void(const Engine::Json& reply)> read, StatusCallback callback,
             bool (*isToldByCaller)(int32_t status) = &IsLostOrOver);
    Session CreateBattleSessionData(int32_t questId, int32_t deckId, const Engine::Json& reply) const;

    std::vector<Engine::Ptr<BossBattleDataModel>> m_bossBattleList;
    PlayerBattle::PlayerBattleSummaryModel m_summary;
};

} // namespace CoreManager::BossBattle
