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

// The player's friends, and those who would like to be. Every reply that tells of them replaces all lists.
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
    FriendList Friends; // in the server's order, as all lists
    FriendList ApprovedFriends;
    FriendList ApplyingFriends;   // whom the player has asked
    FriendList UnapprovedFriends; // who have asked the player

    void Initialize() override;
    void LoadUserData() override;
    void UpdateUserData(Callback callback = {}); // anew; a failure is shown, and then nobody is called
    void UpdateFriendData(const Engine::Json& reply);

    // Other players. Whatever the answer, the caller says what it means; without success there is no profile.
    void Search(const std::string& displayId, ProfileCallback callback);
    void GetProfile(const std::string& userCd, ProfileCallback callback);

    // The caller hears of success and of NotMatchCondition; any other failure is shown.
    void Apply(const UserCds& userCds, StatusCallback callback);
    // After a battle, with words for more of what can go wrong. What is shown here is told all the same: the
    // request is over.
    void BattleApply(const UserCds& userCds, StatusCallback callback);
    void Approve(const UserCds& userCds, StatusCallback callback);
    void Cancel(const UserCds& userCds, StatusCallback callback);
    void Reject(const UserCds& userCds, StatusCallback callback);
    void Remove(const UserCds& userCds, StatusCallback callback);
    void Greet(const UserCds& userCds, GreetCallback callback);
    void ReceiveGreet(ReceiveCallback callback); // the caller hears of every failure

    // Readies a practice battle: the friend's deck against one of the player's quest decks. A friend without
    // a deck is the caller's to tell; any other failure is shown.
    using StartCallback =
        std::function<void(const Engine::Ptr<PlayerBattle::PlayerBattleStartModel>& startModel)>;
    void GetFriendUserModel(const std::string& friendCd, int32_t deckId, StartCallback callback,
                            StatusCallback onError);

    bool IsUnapprovedUsers() const { return !UnapprovedFriends.empty(); }
    bool IsFriendUser(const std::string& userCd) const;
    bool IsApplyingUser(const std::string& userCd) const;
    bool IsUnapproveUser(const std::string& userCd) const;
    std::string GetLastGreetDate(const std::string& userCd) const;  // empty for who is no friend
    static bool IsAvailableGreet(const std::string& lastGreetDate); // each friend can be greeted once a day

private:
    void ChangeRelation(const char* function, const UserCds& userCds, StatusCallback callback);
    void AskForProfile(const char* function, Core::Network::RequestParameters who, ProfileCallback callback);
    static Engine::Ptr<ProfileModel> CreateProfile(const Engine::Json& reply);
    Engine::Ptr<PlayerBattle::PlayerBattleStartModel> CreateMockBattleStartModel(const Engine::Json& reply,
                                                                                 int32_t deckId) const;
};

} // namespace CoreManager::Friend
