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
    NONE = 1,   // from a given place down
    MYSELF = 2, // around the player
    FRIEND = 3,
};

// The player's final place and the rewards for it.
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
// Requests call back on success, and without a result if the connection is lost, if the contest is over, or
// for an error that the caller has to explain to the player. All other errors are shown here, and the
// callback isn't called.
class PlayerBattleManager : public Application::GameBaseManager {
public:
    using User = Engine::Ptr<PlayerBattleUserModel>;
    using Users = std::vector<User>;
    using Codes = std::vector<std::string>;
    template <class Result> using ReplyCallback = std::function<void(int32_t status, const Result& result)>;
    using StatusCallback = std::function<void(int32_t status)>;

    std::vector<Engine::Ptr<PlayerBattleDataModel>> playerBattleList; // empty until GetOpenList succeeds
    Engine::Ptr<Battle::BattleSessionModel> BattleSessionData;        // of the most recent battle

    // Requests the open contests. Calls back only on success.
    void GetOpenList(StatusCallback callback);
    // Returns the first contest of a type, or the contest of an area; null if there is none.
    Engine::Ptr<const PlayerBattleDataModel> GetPlayerBattleData(PlayerBattleType type) const;
    Engine::Ptr<const PlayerBattleDataModel> GetPlayerBattleData(int32_t playerBattleAreaId) const;

    // Rankings, profiles and decks.
    void GetRanking(int32_t playerBattleAreaId, PlayerBattleRankingType type, int32_t startRank,
                    ReplyCallback<Users> callback);
    void GetUserProfile(int32_t playerBattleAreaId, const std::string& userCd, bool isDetailProfile,
                        ReplyCallback<User> callback); // null with the status NotFoundUserData
    void GetLastRanking(int32_t playerBattleAreaId, ReplyCallback<PlayerBattleLastRanking> callback);
    void GetReward(int32_t playerBattleAreaId, ReplyCallback<PlayerBattleReward> callback);
    void GetDeckSummary(int32_t playerBattleAreaId, StatusCallback callback);
    PlayerBattleSummaryModel::Characters GetPlayerBattleTrendData(PlayerBattleSummaryFilterType type) const {
        return m_summaryCharacterData.Get(type);
    }

    // The player's deck as stored by the server. Saving the first one also enters the player in the contest;
    // until then there is no stored deck.
    void GetUserDeck(int32_t playerBattleAreaId, ReplyCallback<User> callback);
    void UpdateDeck(int32_t playerBattleAreaId, const Codes& characterCds, ReplyCallback<User> callback);

    // Start prepares the battle scene. End reports the result, and also calls back after any error that
    // allows another try.
    void PlayerBattleStart(int32_t playerBattleAreaId,
                           ReplyCallback<Engine::Ptr<Battle::BattleSessionModel>> callback);
    void PlayerBattleEnd(int32_t playerBattleAreaId, Core::BattleResultStatus battleStatus,
                         const Codes& aliveCharacterCds,
                         ReplyCallback<Engine::Ptr<PlayerBattleEndModel>> callback);
    // Prepares the battle scene for a battle that was started elsewhere.
    void SetBattleSession(const Engine::Ptr<PlayerBattleStartModel>& start);

    // Returns the rank for this many points, or the lowest rank if none covers them.
    int32_t GetRankBattleRankTypeBy(int32_t playerBattleAreaId, int32_t point) const;
    // Returns the rank of a user, by default the player; 0 if no rank covers their points.
    int32_t GetRankBattleByRankType(int32_t playerBattleAreaId,
                                    const PlayerBattleUserModel* targetUser = nullptr) const;
    // The player's rank in the previous ranked contest, and the highest rank so far.
    int32_t GetRankBattleByPreviousRank(int32_t playerBattleAreaId) const;
    int32_t GetPlayerRankBattlePreviousHighestRank(int32_t playerBattleAreaId) const;
    Engine::Ptr<PlayerRankBattlePreviousPointModel>
    GetPlayerRankBattlePreviousPointData(int32_t playerBattleAreaId) const;

private:
    // Sends a request. Passes a successful reply to `read`, then the status to `callback`.
    void Request(const char* function, Core::Network::RequestParameters parameters,
                 std::function<void(const Engine::Json& reply)> read, StatusCallback callback,
                 std::vector<int32_t> handledByCaller = {});
    void RequestUser(const char* function, Core::Network::RequestParameters parameters,
                     ReplyCallback<User> callback, std::vector<int32_t> handledByCaller = {});
    void ReadOpenList(const Engine::Json& reply);
    static std::vector<Engine::Ptr<Present::UserPresentModel>>
    ConvertAddPresentToUserPresents(const Engine::Json& reply); // copies, separate from the present box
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
