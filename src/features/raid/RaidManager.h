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
namespace Gui::RaidTop {
struct RaidTotalRankingViewModel;
struct RaidUserDetailModel;
} // namespace Gui::RaidTop

namespace CoreManager::Raid {

// Raids: bosses that all players fight together, each alone or in teams. Where nothing else is said, a
// failure is shown, and then nobody is called.
class RaidManager : public Application::GameBaseManager {
public:
    template <class Record> using Receiver = std::function<void(const Engine::Ptr<Record>&)>;
    template <class Row> using Rows = std::vector<Engine::Ptr<const Row>>;
    template <class Record> using List = std::vector<Engine::Ptr<Record>>;
    using ErrorCallback = std::function<void(int32_t status)>;

    Engine::Ptr<Battle::BattleSessionModel> BattleSessionData; // of the battle last started
    Engine::Ptr<const RaidMasterModel> raidMasterModel;        // missing until the raid was asked for
    Engine::Ptr<const RaidMasterModel> raidMasterForTeam;      // of the raid in teams, likewise
    int32_t currentRaidId = 0;
    int32_t teamId = 0; // the player's, once known; every call of every raid says it

    void Initialize() override;

    // How the raid stands. The first answer brings the tables along.
    void GetRaidStatus(Receiver<RaidStatusResponseModel> callback);

    // The tables. A row that is not there is missing, and so are all before the raid was asked for.
    Engine::Ptr<const RaidMainMasterModel> GetNextRaid(int32_t raidId) const; // with its present or next time
    bool IsRaidBossAppearing(Engine::DateTime dateTime) const;                // at that time of today
    Engine::Ptr<const RaidBossSettingGroupMasterModel> GetBossSettingBy(int32_t groupId, int32_t stage) const;
    Engine::Ptr<EnemyLevelModel> GetRaidBossEnemy(int32_t raidId, int32_t stage) const;
    Rows<RaidRankingRewardGroupMasterModel> GetRaidRankingRewardGroup(int32_t raidId, int32_t stage) const;
    Rows<RaidRankingRewardGroupMasterModel> GetRaidRankingRewardGroup(int32_t groupId) const;
    Rows<RaidBattleRewardGroupMasterModel> GetRaidBattleRewardGroup(int32_t raidId, int32_t stage) const;
    Rows<RaidBattleRewardGroupMasterModel> GetRaidBattleRewardGroup(int32_t groupId) const;
    Rows<RaidTeamGroupMasterModel> GetTeamGroup(int32_t raidId) const;
    Rows<RaidTeamRankRewardGroupMasterModel> GetTeamRankRewards(int32_t raidId) const; // the best first

    // More damage points for some battles. The first boost in force counts; the characters of all are shown.
    using BoostConditions = Rows<RaidBattlePointBoostConditionMasterModel>;
    BoostConditions GetValidBoostConditions(int32_t raidId) const;
    static int32_t GetBoostConditionMatchedCount(const RaidBattlePointBoostConditionMasterModel& condition,
                                                 const std::vector<int32_t>& characterIds);
    float GetBoostValue(int32_t raidId, const std::vector<int32_t>& characterIds) const; // 1.15: 15 % more
    BoostConditions GetCharacterBoostCondition(int32_t raidId) const;
    BoostConditions GetCharacterBoostConditionBy(int32_t groupId) const;

    // Readies the battle scene, and tells how the battle went. What has become of the raid meanwhile the
    // caller says itself.
    void StartRaidBossBattle(const RaidBossStage& boss, const Engine::Ptr<Deck::DeckModel>& deck,
                             Callback callback, ErrorCallback onError);
    void EndRaidBossBattle(uint64_t givenDamage, const RaidBossStage& boss,
                           const std::vector<int32_t>& characterIds, Core::BattleResultStatus resultStatus,
                           Receiver<RaidBattleResultModel> callback, ErrorCallback onFailed);
    static bool IsHandledError(int32_t status);

    // Who has hurt a boss most: the first ones, or those around a place. Missing when the server refuses to
    // tell: what else was to be shown goes on.
    void GetRaidRanking(const RaidBossStage& boss, Receiver<RaidRankingModel> callback);
    void GetRaidRanking(const GetRaidRankingRequestModel& req, Receiver<RaidRankingModel> callback);
    // The whole raid's; empty while the server still counts.
    using TotalRanking = List<Gui::RaidTop::RaidTotalRankingViewModel>;
    void GetTotalRanking(std::function<void(const TotalRanking&)> callback);
    void GetUserProfile(const std::string& userCd, Receiver<Gui::RaidTop::RaidUserDetailModel> callback);

    // The raid in teams.
    void RequestGetRaidTeamData(Receiver<RaidTeamDataResponseModel> callback);
    void RequestGetRaidTeamProfile(int32_t raidId, int32_t ofTeam,
                                   Receiver<RaidTeamProfileResponse> callback);
    void RequestEntryToRaidTeam(int32_t raidId, int32_t intoTeam, Receiver<RaidTeamProfileResponse> callback);
    // What the team has won; missing when the tables don't know its rank.
    void RequestGetRaidTeamLastRank(int32_t raidId,
                                    Receiver<const RaidTeamRankRewardGroupMasterModel> callback);

    void RecoveryRaidPointByGem(int32_t spendGem, std::function<void(PlayerModel&)> callback);
    void UpdatePushConfig(const RaidPushConfigModel& config, Callback callback);
    void UpdateDeck(int32_t deckId, const std::vector<std::string>& characterCds, Callback callback);

private:
    // Asks, applies what the reply tells of the player, and reads the rest of it.
    void Ask(const char* function, Core::Network::RequestParameters parameters, ReplyCallback read);
    // The same for the raid in teams, where a request that can't be sent is shown as an error of the game,
    // not of the server.
    void AskForTeams(const char* function, Core::Network::RequestParameters parameters, ReplyCallback read);
    void AskForRanking(const RaidBossStage& boss, int32_t startFrom, int32_t count, bool isMean,
                       Receiver<RaidRankingModel> callback);
    void CreateBattleSessionData(const RaidBossStage& boss, const Engine::Ptr<Deck::DeckModel>& deck,
                                 const Engine::Json& reply);
    Engine::Ptr<RaidBattleResultModel> CreateResultModel(const RaidBossStage& boss,
                                                         const std::vector<int32_t>& characterIds,
                                                         int32_t totalDamagePoint) const;
    static void LeaveRewards(const Engine::Json& reply);
    Engine::Ptr<Gui::RaidTop::RaidTotalRankingViewModel> CreateRankingModel(const Engine::Json& entry) const;
    static Engine::Ptr<Gui::RaidTop::RaidUserDetailModel> CreateRankingUserData(const Engine::Json& profile);
    void OnTeamProfileResponse(const Engine::Json& reply, const Receiver<RaidTeamProfileResponse>& callback);
    Engine::Ptr<const RaidBossSettingGroupMasterModel> SettingOf(int32_t raidId, int32_t stage) const;
    Engine::Ptr<const RaidMainMasterModel> TeamRaid(int32_t raidId) const;
};

} // namespace CoreManager::Raid
