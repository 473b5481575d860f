#pragma once

#include "features/friend/records/FriendMasterModel.h"
#include "features/friend/records/FriendModel.h"
#include "player/GameBaseManager.h"

namespace CoreManager::PlayerBattle {
struct PlayerBattleStartModel;
}

namespace CoreManager::Friend {

struct FriendGreetResultModel;
struct ProfileModel;

// The player's friends and friend requests. Every reply that contains them replaces all lists.
class FriendManager : public Application::GameBaseManager {
public:
    using FriendList = PlayerModel::List<FriendModel>;
    using StatusCallback = std::function<void(int32_t status)>;
    using ProfileCallback = std::function<void(int32_t status, const Engine::Ptr<ProfileModel>& profile)>;
    using GreetCallback =
        std::function<void(int32_t status, const Engine::Ptr<FriendGreetResultModel>& result)>;
    using ReceiveCallback = std::function<void(int32_t receiveCount, int32_t status)>;
    using UserCds = std::vector<std::string>;

    Engine::Ptr<const FriendMasterModel> FriendMaster;
    FriendList Friends; // all of the lists below, in the server's order
    FriendList ApprovedFriends;
    FriendList ApplyingFriends;   // requests sent
    FriendList UnapprovedFriends; // requests received

    void Initialize() override;
    void LoadUserData() override;
    void UpdateUserData(Callback callback = {}); // on failure only shows the error
    void UpdateFriendData(const Engine::Json& reply);

    // Look up another player. The callback gets every status and reports any error itself; without success
    // the profile is null.
    void Search(const std::string& displayId, ProfileCallback callback);
    void GetProfile(const std::string& userCd, ProfileCallback callback);

    // The callback runs on success and on NotMatchCondition; any other error is shown instead.
    void Apply(const UserCds& userCds, StatusCallback callback);
    // Like Apply, but for use after a battle: the caller explains more of the errors itself, and the callback
    // always runs, even if the error has already been shown here.
    void BattleApply(const UserCds& userCds, StatusCallback callback);
    // These call back like Apply.
    void Approve(const UserCds& userCds, StatusCallback callback);
    void Cancel(const UserCds& userCds, StatusCallback callback);
    void Reject(const UserCds& userCds, StatusCallback callback);
    void Remove(const UserCds& userCds, StatusCallback callback);
    void Greet(const UserCds& userCds, GreetCallback callback);
    void ReceiveGreet(ReceiveCallback callback); // the callback gets every error

    // Prepares a practice battle: the friend's deck against one of the player's quest decks. `onError` runs
    // if the friend has no deck; any other error is shown.
    using StartCallback =
        std::function<void(const Engine::Ptr<PlayerBattle::PlayerBattleStartModel>& startModel)>;
    void GetFriendUserModel(const std::string& friendCd, int32_t deckId, StartCallback callback,
                            StatusCallback onError);

    bool IsUnapprovedUsers() const { return !UnapprovedFriends.empty(); }
    bool IsFriendUser(const std::string& userCd) const;
    bool IsApplyingUser(const std::string& userCd) const;
    bool IsUnapproveUser(const std::string& userCd) const;
    std::string GetLastGreetDate(const std::string& userCd) const;  // empty if not a friend
    static bool IsAvailableGreet(const std::string& lastGreetDate); // each friend can be greeted once a day

private:
    void ChangeRelation(const char* function, const UserCds& userCds, StatusCallback callback);
    void RequestProfile(const char* function, Core::Network::RequestParameters parameters,
                        ProfileCallback callback);
    static Engine::Ptr<ProfileModel> CreateProfile(const Engine::Json& reply);
    Engine::Ptr<PlayerBattle::PlayerBattleStartModel> CreateMockBattleStartModel(const Engine::Json& reply,
                                                                                 int32_t deckId) const;
};

} // namespace CoreManager::Friend
