#pragma once

#include "engine/text/DateTime.h"
#include "features/raid/records/EnemyLevelModel.h"
#include "features/raid/records/RaidMasterModel.h"
#include "features/raid/records/RaidPushConfigModel.h"
#include "features/raid/records/RaidStatusModel.h"
#include "features/raid/records/RaidTeamModel.h"
#include "player/GameBaseManager.h"

namespace CoreManager::Battle {
struct BattleSessionModel;
}
namespace CoreManager::Deck {
struct DeckModel;
}

namespace CoreManager::Raid {

struct RaidTotalRankingViewModel;
struct RaidUserDetailModel;

// Raids: bosses that all players fight together, individually or in teams. Unless noted otherwise, a failed
// request only shows the error, and its callback isn't called.
class RaidManager : public Application::GameBaseManager {
public:
    template <class Record> using Receiver = std::function<void(const Engine::Ptr<Record>&)>;
    template <class Row> using Rows = std::vector<Engine::Ptr<const Row>>;
    template <class Record> using List = std::vector<Engine::Ptr<Record>>;
    using ErrorCallback = std::function<void(int32_t status)>;

    Engine::Ptr<Battle::BattleSessionModel> BattleSessionData; // of the latest battle
    Engine::Ptr<const RaidMasterModel> raidMasterModel;        // null until GetRaidStatus has loaded it
    Engine::Ptr<const RaidMasterModel> raidMasterForTeam;      // for team raids, from RequestGetRaidTeamData
    int32_t currentRaidId = 0;
    int32_t teamId = 0; // the player's team, 0 until known; also sent for raids without teams

    void Initialize() override;

    // Gets the current state of the raid. The first reply also brings the tables.
    void GetRaidStatus(Receiver<RaidStatusResponseModel> callback);

    // Look-ups in the tables. Null or empty if there is no such row, or if the tables aren't loaded yet.
    Engine::Ptr<const RaidMainMasterModel> GetNextRaid(int32_t raidId) const; // its current or next hours
    bool IsRaidBossAppearing(Engine::DateTime dateTime) const;                // at that time, if it is today
    Engine::Ptr<const RaidBossSettingGroupMasterModel> GetBossSettingBy(int32_t groupId, int32_t stage) const;
    Engine::Ptr<EnemyLevelModel> GetRaidBossEnemy(int32_t raidId, int32_t stage) const;
    Rows<RaidRankingRewardGroupMasterModel> GetRaidRankingRewardGroup(int32_t raidId, int32_t stage) const;
    Rows<RaidRankingRewardGroupMasterModel> GetRaidRankingRewardGroup(int32_t groupId) const;
    Rows<RaidBattleRewardGroupMasterModel> GetRaidBattleRewardGroup(int32_t raidId, int32_t stage) const;
    Rows<RaidBattleRewardGroupMasterModel> GetRaidBattleRewardGroup(int32_t groupId) const;
    Rows<RaidTeamGroupMasterModel> GetTeamGroup(int32_t raidId) const;
    Rows<RaidTeamRankRewardGroupMasterModel> GetTeamRankRewards(int32_t raidId) const; // the best first

    // Boosts to a battle's damage points. Only the first active boost counts, but the screen shows the
    // characters of all active ones.
    using BoostConditions = Rows<RaidBattlePointBoostConditionMasterModel>;
    BoostConditions GetValidBoostConditions(int32_t raidId) const;
    static int32_t GetBoostConditionMatchedCount(const RaidBattlePointBoostConditionMasterModel& condition,
                                                 const std::vector<int32_t>& characterIds);
    float GetBoostValue(int32_t raidId, const std::vector<int32_t>& characterIds) const; // 1.15: 15 % more
    BoostConditions GetCharacterBoostCondition(int32_t raidId) const;
    BoostConditions GetCharacterBoostConditionBy(int32_t groupId) const;

    // Start prepares the battle scene, End reports the result. The error callbacks get the errors that the
    // caller has to explain to the player, such as a boss that is already defeated.
    void StartRaidBossBattle(const RaidBossStage& boss, const Engine::Ptr<Deck::DeckModel>& deck,
                             Callback callback, ErrorCallback onError);
    void EndRaidBossBattle(uint64_t givenDamage, const RaidBossStage& boss,
                           const std::vector<int32_t>& characterIds, Core::BattleResultStatus resultStatus,
                           Receiver<RaidBattleResultModel> callback, ErrorCallback onFailed);
    static bool IsHandledError(int32_t status);

    // Get the players who have dealt the most damage to a boss: the top three, or those around a place. If
    // the server refuses, the callback gets null, so that the screen can continue.
    void GetRaidRanking(const RaidBossStage& boss, Receiver<RaidRankingModel> callback);
    void GetRaidRanking(const GetRaidRankingRequestModel& req, Receiver<RaidRankingModel> callback);
    // The ranking of the whole raid. Empty while the server is still counting.
    using TotalRanking = List<RaidTotalRankingViewModel>;
    void GetTotalRanking(std::function<void(const TotalRanking&)> callback);
    void GetUserProfile(const std::string& userCd, Receiver<RaidUserDetailModel> callback);

    // Team raids.
    void RequestGetRaidTeamData(Receiver<RaidTeamDataResponseModel> callback);
    void RequestGetRaidTeamProfile(int32_t raidId, int32_t ofTeam,
                                   Receiver<RaidTeamProfileResponse> callback);
    void RequestEntryToRaidTeam(int32_t raidId, int32_t intoTeam, Receiver<RaidTeamProfileResponse> callback);
    // Gets the reward that the team has won; null if the tables have none for its rank.
    void RequestGetRaidTeamLastRank(int32_t raidId,
                                    Receiver<const RaidTeamRankRewardGroupMasterModel> callback);

    void RecoveryRaidPointByGem(int32_t spendGem, std::function<void(PlayerModel&)> callback);
    // With potions that the player owns. Has no caller yet: they take effect as soon as they are received.
    void RecoveryRaidPoint(int32_t itemId, int32_t count, std::function<void(PlayerModel&)> callback);
    void UpdatePushConfig(const RaidPushConfigModel& config, Callback callback);
    void UpdateDeck(int32_t deckId, const std::vector<std::string>& characterCds, Callback callback);

private:
    // Sends a request, applies the player's data in the reply, then calls `read` with the reply.
    void Request(const char* function, Core::Network::RequestParameters parameters, ReplyCallback read);
    // The same for team raids, except that a request that can't be sent is shown as an error of the game, not
    // of the server.
    void SendTeamRaidRequest(const char* function, Core::Network::RequestParameters parameters,
                             ReplyCallback read);
    void RequestRanking(const RaidBossStage& boss, int32_t startFrom, int32_t count, bool isMean,
                        Receiver<RaidRankingModel> callback);
    void CreateBattleSessionData(const RaidBossStage& boss, const Engine::Ptr<Deck::DeckModel>& deck,
                                 const Engine::Json& reply);
    Engine::Ptr<RaidBattleResultModel> CreateResultModel(const RaidBossStage& boss,
                                                         const std::vector<int32_t>& characterIds,
                                                         int32_t totalDamagePoint) const;
    static void StoreRewards(const Engine::Json& reply);
    Engine::Ptr<RaidTotalRankingViewModel> CreateRankingModel(const Engine::Json& entry) const;
    static Engine::Ptr<RaidUserDetailModel> CreateRankingUserData(const Engine::Json& profile);
    void OnTeamProfileResponse(const Engine::Json& reply, const Receiver<RaidTeamProfileResponse>& callback);
    Engine::Ptr<const RaidBossSettingGroupMasterModel> SettingOf(int32_t raidId, int32_t stage) const;
    Engine::Ptr<const RaidMainMasterModel> TeamRaid(int32_t raidId) const;
};

} // namespace CoreManager::Raid
