#pragma once

#include "features/playerBattle/records/PlayerBattleDataModel.h"
#include "features/playerBattle/records/PlayerBattleSummaryModel.h"
#include "player/GameBaseManager.h"
#include "records/BattleResultStatus.h"

namespace CoreManager::Battle {
struct BattleSessionModel;
}
namespace CoreManager::Present {
struct UserPresentModel;
}

namespace CoreManager::PlayerBattle {

struct PlayerBattleEndModel;
struct PlayerBattleStartModel;
struct PlayerBattleUserModel;

enum class PlayerBattleRankingType : int32_t {
    NONE = 1,   // from a given place on
    MYSELF = 2, // around the player
    FRIEND = 3,
};

// The player's final place, and what it has brought.
struct PlayerBattleLastRanking {
    int32_t Rank = -1;
    int32_t RankType{};
    std::vector<PlayerBattleRankRewardItemModel> Items;
};

struct PlayerBattleReward {
    int32_t Rank = -1;
    std::vector<Engine::Ptr<Present::UserPresentModel>> Presents;
};

// Contests against other players' decks.
//
// Callers hear of success, of a lost connection, of a contest that is over and of what else they have words
// for; then there is nothing but the status. Any other failure is shown, and nobody is called.
class PlayerBattleManager : public Application::GameBaseManager {
public:
    using User = Engine::Ptr<PlayerBattleUserModel>;
    using Users = std::vector<User>;
    using Codes = std::vector<std::string>;
    template <class Result> using ReplyCallback = std::function<void(int32_t status, const Result& result)>;
    using StatusCallback = std::function<void(int32_t status)>;

    std::vector<Engine::Ptr<PlayerBattleDataModel>> playerBattleList; // none until the arena opens
    Engine::Ptr<Battle::BattleSessionModel> BattleSessionData;        // of the battle last started

    // The contests that are open. The callback comes on success alone.
    void GetOpenList(StatusCallback callback);
    // The first one of that type, or that of an area; empty when there is none.
    Engine::Ptr<const PlayerBattleDataModel> GetPlayerBattleData(PlayerBattleType type) const;
    Engine::Ptr<const PlayerBattleDataModel> GetPlayerBattleData(int32_t playerBattleAreaId) const;

    // Places, profiles and parties.
    void GetRanking(int32_t playerBattleAreaId, PlayerBattleRankingType type, int32_t startRank,
                    ReplyCallback<Users> callback);
    void GetUserProfile(int32_t playerBattleAreaId, const std::string& userCd, bool isDetailProfile,
                        ReplyCallback<User> callback); // missing with the status NotFoundUserData
    void GetLastRanking(int32_t playerBattleAreaId, ReplyCallback<PlayerBattleLastRanking> callback);
    void GetReward(int32_t playerBattleAreaId, ReplyCallback<PlayerBattleReward> callback);
    void GetDeckSummary(int32_t playerBattleAreaId, StatusCallback callback);
    PlayerBattleSummaryModel::Characters GetPlayerBattleTrendData(PlayerBattleSummaryFilterType type) const {
        return m_summaryCharacterData.Get(type);
    }

    // The player's deck as the server has stored it. Saving one is what enters the player for a contest;
    // before, there is none.
    void GetUserDeck(int32_t playerBattleAreaId, ReplyCallback<User> callback);
    void UpdateDeck(int32_t playerBattleAreaId, const Codes& characterCds, ReplyCallback<User> callback);

    // Readies the battle scene, and tells how the battle went.
    void PlayerBattleStart(int32_t playerBattleAreaId,
                           ReplyCallback<Engine::Ptr<Battle::BattleSessionModel>> callback);
    void PlayerBattleEnd(int32_t playerBattleAreaId, Core::BattleResultStatus battleStatus,
                         const Codes& aliveCharacterCds,
                         ReplyCallback<Engine::Ptr<PlayerBattleEndModel>> callback);
    // The same for a battle that is started elsewhere.
    void SetBattleSession(const Engine::Ptr<PlayerBattleStartModel>& start);

    // A stored entry out of a reply: its characters stand in the order of the deck, ready for a battle.
    User CreatePlayerBattleUserModel(const Engine::Json& data);
    void SetupPlayerBattleUser(PlayerBattleUserModel& playerBattleUser);
    // Raises an error where a side has nobody, or somebody whom the tables don't know.
    static void RequireFighters(const PlayerBattleStartModel& start);

    // Ranks are made by points; 0 is none. Whom no rank holds has the lowest, but only in the first form.
    int32_t GetRankBattleRankTypeBy(int32_t playerBattleAreaId, int32_t point) const;
    int32_t GetRankBattleByRankType(int32_t playerBattleAreaId,
                                    const PlayerBattleUserModel* targetUser = nullptr) const; // or the player
    // The player's in the last contest for ranks, and the highest so far.
    int32_t GetRankBattleByPreviousRank(int32_t playerBattleAreaId) const;
    int32_t GetPlayerRankBattlePreviousHighestRank(int32_t playerBattleAreaId) const;
    Engine::Ptr<PlayerRankBattlePreviousPointModel>
    GetPlayerRankBattlePreviousPointData(int32_t playerBattleAreaId) const;

private:
    // Reads the reply, then tells the status.
    void Ask(const char* function, Core::Network::RequestParameters parameters,
             std::function<void(const Engine::Json& reply)> read, StatusCallback callback,
             std::vector<int32_t> toldByCaller = {});
    void AskForUser(const char* function, Core::Network::RequestParameters parameters,
                    ReplyCallback<User> callback, std::vector<int32_t> toldByCaller = {});
    void ReadOpenList(const Engine::Json& reply);
    static std::vector<Engine::Ptr<Present::UserPresentModel>>
    ConvertAddPresentToUserPresents(const Engine::Json& reply); // apart from those in the box
    void CreateBattleSessionData(int32_t playerBattleAreaId, const Engine::Json& reply);
    Engine::Ptr<PlayerBattleEndModel> CreateBattleEndData(int32_t playerBattleAreaId,
                                                          Core::BattleResultStatus battleStatus,
                                                          const Engine::Json& reply) const;
    PlayerBattleLastRanking ReadLastRanking(int32_t playerBattleAreaId, const Engine::Json& reply) const;
    void SetPlayerBattleUserRankType(const PlayerBattleDataModel& data, PlayerBattleUserModel& user) const;
    const PlayerBattleDataModel& GetExistingData(int32_t playerBattleAreaId) const;

    PlayerBattleSummaryModel m_summaryCharacterData;
};

} // namespace CoreManager::PlayerBattle
