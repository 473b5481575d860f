#include "features/friend/FriendManager.h"

#include "features/friend/records/FriendGreetResultModel.h"
#include "features/friend/records/ProfileModel.h"
#include "features/item/ItemManager.h"
#include "features/present/records/UserPresentModel.h"
#include "features/town/records/UserTownModel.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "player/UserManager.h"
#include "tests/network/OnlineWorld.h"

#include <gtest/gtest.h>

namespace CoreManager::Friend {
namespace {

constexpr int32_t NoAnswer = 0, Success = 1000, NotMatchCondition = 10004;

// New players have two friends, one of whom has sent a greeting, and two friend requests.
class FriendManagerTest : public testing::Test {
protected:
    FriendManagerTest() { World.StartGame(); }

    FriendManager& Friends() { return *Core::LibraryManager::Instance().GetLibrary<FriendManager>(); }
    User::PlayerModel& Player() {
        return Core::LibraryManager::Instance().GetLibrary<User::UserManager>()->GetPlayer();
    }

    template <class Ask> int32_t StatusOf(Ask ask) {
        int32_t answer = NoAnswer;
        ask([&](int32_t status, auto&&...) { answer = status; });
        World.WaitUntil([&] { return answer != NoAnswer || !World.Failures->Shown.empty(); });
        return answer;
    }
    using Change = void (FriendManager::*)(const FriendManager::UserCds&, FriendManager::StatusCallback);
    int32_t Try(Change change, const FriendManager::UserCds& userCds) {
        return StatusOf([&](auto answer) { (Friends().*change)(userCds, answer); });
    }
    std::string Counts() {
        return std::to_string(Friends().ApprovedFriends.size()) + " friends, " +
               std::to_string(Friends().ApplyingFriends.size()) + " asked, " +
               std::to_string(Friends().UnapprovedFriends.size()) + " ask";
    }

    NetworkTests::OnlineWorld World;
};

TEST_F(FriendManagerTest, RelationsFollowRequestsAndApprovals) {
    ASSERT_EQ(Counts(), "2 friends, 0 asked, 2 ask");
    const std::string first = Friends().UnapprovedFriends[0]->UserCd;
    const std::string second = Friends().UnapprovedFriends[1]->UserCd;

    EXPECT_EQ(Try(&FriendManager::Approve, {first}), Success);
    EXPECT_TRUE(Friends().IsFriendUser(first));
    EXPECT_EQ(Try(&FriendManager::Reject, {second}), Success);
    EXPECT_EQ(Counts(), "3 friends, 0 asked, 0 ask");

    EXPECT_EQ(Try(&FriendManager::Remove, {first}), Success);
    EXPECT_EQ(Try(&FriendManager::Apply, {first, second}), Success);
    EXPECT_TRUE(Friends().IsApplyingUser(second));
    EXPECT_EQ(Try(&FriendManager::Apply, {first}), NotMatchCondition); // already requested
    EXPECT_EQ(Counts(), "2 friends, 2 asked, 0 ask");
    EXPECT_EQ(Try(&FriendManager::Cancel, {first, second}), Success);
    EXPECT_EQ(Counts(), "2 friends, 0 asked, 0 ask");

    EXPECT_EQ(Try(&FriendManager::Apply, {Player().UserInfo->UserCd}), NotMatchCondition);
    EXPECT_TRUE(World.Failures->Shown.empty());

    World.Server.Faults().Next("friend/apply", Server::Fault::Status(10034));
    EXPECT_EQ(Try(&FriendManager::Apply, {first}), NoAnswer);
    EXPECT_EQ(World.Failures->Shown, std::vector<std::string>{"alert 盟友リストに空きがありません。"});
}

TEST_F(FriendManagerTest, GreetingsAreSentOncePerDayAndArriveAsPresents) {
    const std::string other = Friends().ApprovedFriends[0]->UserCd;
    const int32_t gold = Player().UserInfo->Gold;
    Engine::Ptr<FriendGreetResultModel> result;
    int32_t answer = NoAnswer;
    Friends().Greet({other}, [&](int32_t status, const auto& gain) {
        answer = status;
        result = gain;
    });
    World.WaitUntil([&] { return answer != NoAnswer; });
    ASSERT_TRUE(result);
    EXPECT_GT(result->AddGold, 0);
    EXPECT_EQ(Player().UserInfo->Gold, gold + result->AddGold);
    EXPECT_TRUE(Core::ServerTimer::Instance()->IsToday(Friends().GetLastGreetDate(other)));
    const auto greet = [&](auto told) { Friends().Greet({other}, told); };
    EXPECT_EQ(StatusOf(greet), NotMatchCondition);
    World.Server.Clock().Advance(24 * 3600);
    World.Restart(); // the old login has run out
    World.StartGame();
    EXPECT_EQ(StatusOf(greet), Success);

    const size_t presents = Player().UserPresents.size();
    int32_t received = -1;
    Friends().ReceiveGreet([&](int32_t count, int32_t) { received = count; });
    World.WaitUntil([&] { return received >= 0; });
    EXPECT_EQ(received, 2); // one from each friend
    EXPECT_EQ(Player().UserPresents.size(), presents + 2);
    EXPECT_TRUE(Core::Library<Item::ItemManager>()->GetItemMaster(Player().UserPresents.back()->MasterId));
    World.Server.Faults().Next("friend/receiveGreet", Server::Fault::Status(10004));
    Friends().ReceiveGreet([&](int32_t count, int32_t) { received = count; });
    World.WaitUntil([&] { return received == 0; });
    EXPECT_TRUE(World.Failures->Shown.empty());
}

TEST_F(FriendManagerTest, SearchDoesNotReplaceThePlayersTown) {
    const auto own = Player().UserTown;
    const FriendModel& other = *Friends().ApprovedFriends[1];
    Engine::Ptr<ProfileModel> found;
    Friends().Search(other.DisplayId, [&](int32_t, const auto& profile) { found = profile; });
    World.WaitUntil([&] { return static_cast<bool>(found); });
    EXPECT_EQ(found->UserName, other.UserName);
    EXPECT_EQ(found->LeaderCharacterId, other.LeaderCharacterId);
    EXPECT_GT(found->Town->Population, 0);
    EXPECT_TRUE(found->Town->TownPopulationMaster);
    EXPECT_EQ(Player().UserTown, own);

    for (const std::string nobody : {"1", "99999999999999999999", "x", ""})
        EXPECT_EQ(StatusOf([&](auto told) { Friends().Search(nobody, told); }), 10016) << nobody;
    EXPECT_TRUE(World.Failures->Shown.empty());
}

} // namespace
} // namespace CoreManager::Friend
