#include "engine/time/Clock.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "framework/LibraryManager.h"
#include "network/requests/ApiClient.h"
#include "network/requests/ConnectRoutine.h"
#include "player/UserManager.h"
#include "tests/network/OnlineWorld.h"
#include "tests/server/Caller.h"

#include <gtest/gtest.h>

namespace NetworkTests {

using Core::LibraryManager;
using Core::Network::ApiClient;
using Core::Network::ConnectRoutine;
using CoreManager::User::UserManager;
using Engine::Json;

class GameStartTest : public testing::Test {
protected:
    CoreManager::User::PlayerModel& Player() {
        return LibraryManager::Instance().GetLibrary<UserManager>()->GetPlayer();
    }
    // Sends a signed request and returns the status of its reply; 0 when a window was shown instead.
    int32_t Ask(const char* category = "item", const char* function = "getUserData") {
        int32_t answer = 0;
        ApiClient::Instance().AddNonPaymentRequest(
            {.ApiCategory = category,
             .ApiFunction = function,
             .CbForObject = [&](int32_t status, const Json&) { answer = status; }});
        World.WaitUntil([&] { return answer != 0 || !World.Failures->Shown.empty(); }, 100);
        return answer;
    }

    // A single fault wouldn't show: if a reused connection breaks, the request is sent again over another.
    static constexpr int EveryTime = Server::FaultPlan::Always;

    OnlineWorld World;
};

TEST_F(GameStartTest, NewPlayerRegistersAndLogsInAgain) {
    World.StartGame();
    const std::string userCd = Player().UserInfo->UserCd;
    EXPECT_FALSE(userCd.empty());
    EXPECT_FALSE(Player().UserCharacters.empty());
    EXPECT_GT(Player().UserInfo->MaxStamina(), 0);
    for (const auto& manager : LibraryManager::Instance().GetAllLibraries<Core::IManager>()) {
        EXPECT_TRUE(manager->IsReceivedMasterData());
        EXPECT_TRUE(manager->IsReceivedUserData());
    }
    World.Restart();
    World.StartGame();
    EXPECT_EQ(Player().UserInfo->UserCd, userCd);
    EXPECT_TRUE(World.Failures->Shown.empty());
}

TEST_F(GameStartTest, ExpiredAccessTokenIsRenewedSilently) {
    World.StartGame();
    const std::string before = ConnectRoutine::Instance()->Auth()->Store().AccessToken();
    World.Server.Clock().Advance(3500);
    Engine::Clock::SetDeviceMilliseconds(Engine::Clock::DeviceMilliseconds() + 3500 * 1000);
    EXPECT_EQ(Ask(), 1000);
    EXPECT_NE(ConnectRoutine::Instance()->Auth()->Store().AccessToken(), before);
    EXPECT_TRUE(World.Failures->Shown.empty());
}

// Only the server's clock moves on, as when the device has slept or its clock is wrong.
TEST_F(GameStartTest, ReturningAfterDaysLogsInAgainSilently) {
    World.StartGame();
    const std::string userCd = Player().UserInfo->UserCd;
    World.Server.Clock().Advance(3 * 24 * 3600);
    const Caller other(World.Server.Port());
    other.LogIn(other.Register()); // makes the server delete old tokens
    EXPECT_EQ(Ask(), 1000);
    World.Server.Clock().Advance(2 * 3600);
    EXPECT_EQ(Ask(), 1000);
    EXPECT_TRUE(World.Failures->Shown.empty());
    World.Restart();
    World.StartGame();
    EXPECT_EQ(Player().UserInfo->UserCd, userCd);
}

TEST_F(GameStartTest, RetriedRequestIsExecutedOnce) {
    World.StartGame();
    const int32_t before = Player().UserInfo->TotalGem();
    World.Server.Faults().Next("user/recoveryStamina", Server::Fault::Drop(), EveryTime);
    int32_t answer = 0, gemsLeft = 0;
    std::string time;
    ApiClient::Instance().AddNonPaymentRequest({.ApiCategory = "user",
                                                .ApiFunction = "recoveryStamina",
                                                .CbForObject = [&](int32_t status, const Json& reply) {
                                                    answer = status;
                                                    time = reply["user"]["systemDate"].Text();
                                                    gemsLeft = reply["user"]["freeGem"].ToInt() +
                                                               reply["user"]["paidGem"].ToInt();
                                                }});
    World.WaitUntil([&] { return !World.Failures->Shown.empty(); });
    World.Server.Clock().Advance(2 * 3600); // it must count as the same request even after a login in between
    const std::string now = World.Server.Clock().DateText();
    World.Server.Faults().Clear();
    World.Failures->Retry();
    World.WaitUntil([&] { return answer != 0; });
    EXPECT_EQ(answer, 1000);
    EXPECT_EQ(before - gemsLeft, 100);
    EXPECT_GE(time, now); // the game sets its clock by it
}

TEST_F(GameStartTest, EveryCallerWaitingForALoginIsNotified) {
    int heard = 0;
    for (int who = 0; who < 2; ++who) ApiClient::Instance().RegistrationAuth([&] { ++heard; });
    World.WaitUntil([&] { return heard == 2; });
    ApiClient::Instance().RegistrationAuth([&] { heard = 100; });
    ApiClient::Instance().Initialize();
    World.Wait(1);
    EXPECT_EQ(heard, 2);
}

TEST_F(GameStartTest, EachFailureShowsTheRightWindow) {
    World.StartGame();
    struct Case {
        Server::Fault Fault;
        int32_t Answer;
        std::vector<std::string> Shown;
    };
    const std::vector<Case> cases{
        {Server::Fault::Word("maintenance"), 3000, {}},
        {Server::Fault::Word("forceupdate"), 4000, {}},
        {Server::Fault::Word("<html>"), 1009, {}},
        {Server::Fault::HttpStatus(503), 0, {"fatal "}},
        {Server::Fault::HttpStatus(403), 0, {"fatal "}},
        {Server::Fault::HttpStatus(500), 0, {"retry"}},
        {Server::Fault::Drop(), 0, {"retry"}},
        {Server::Fault::Word("intentionInvalidCredentials"), 0, {"fatal "}},
    };
    for (const Case& tried : cases) {
        World.Failures->Shown.clear();
        World.Server.Faults().Clear();
        World.Server.Faults().Next("item/getUserData", tried.Fault, EveryTime);
        EXPECT_EQ(Ask(), tried.Answer);
        EXPECT_EQ(World.Failures->Shown, tried.Shown);
        ApiClient::Instance().Initialize();
    }
    EXPECT_FALSE(ConnectRoutine::Instance()->Auth()->Store().HasRequestToken());
}

TEST_F(GameStartTest, RetrySendsTheFailedRequestFirst) {
    World.StartGame();
    World.Server.Faults().Next("item/getUserData", Server::Fault::Drop(), EveryTime);
    std::string order;
    const auto ask = [&](const char* category, const char* name) {
        ApiClient::Instance().AddNonPaymentRequest(
            {.ApiCategory = category,
             .ApiFunction = "getUserData",
             .CbForObject = [&order, name](int32_t, const Json&) { order += name; }});
    };
    ask("item", "a");
    ask("deck", "b");
    World.WaitUntil([&] { return !World.Failures->Shown.empty(); });
    World.Server.Faults().Clear();
    World.Failures->Retry();
    World.WaitUntil([&] { return order.size() == 2; });
    EXPECT_EQ(order, "ab");
}

TEST_F(GameStartTest, FailingRequestsKeepTheOrderAndBlockNoOthers) {
    World.StartGame();
    std::string order;
    const auto ask = [&](const std::string& name, Core::Network::RequestParameters parameters,
                         std::function<void()> then) {
        ApiClient::Instance().AddNonPaymentRequest(
            {.ApiCategory = "item",
             .ApiFunction = "getUserData",
             .Param = std::move(parameters),
             .CbForObject = [&order, name, then = std::move(then)](int32_t status, const Json&) {
                 order += name + std::to_string(status) + " ";
                 if (then) then();
             }});
    };
    ask("A", {}, [&] {
        ask("D", {}, {});
        order += "A ends ";
    });
    ask("B", {{"oauth_token", "can't be signed"}}, {});
    ask("C", {}, [] { throw std::runtime_error("a caller stumbles"); });
    World.WaitUntil([&] { return order.find('D') != order.npos; });
    EXPECT_EQ(order, "A1000 A ends B1004 C1000 C1004 D1000 ");
}

TEST_F(GameStartTest, RepliesAfterAResetAreDropped) {
    World.StartGame();
    World.Server.Faults().Next("item/getUserData", Server::Fault::Late(1));
    bool isLateHeard = false;
    ApiClient::Instance().AddNonPaymentRequest(
        {.ApiCategory = "item", .ApiFunction = "getUserData", .CbForObject = [&](int32_t, const Json&) {
             isLateHeard = true;
         }});
    World.Wait(0.01f);
    ApiClient::Instance().Initialize();
    EXPECT_EQ(Ask("deck"), 1000);
    World.Wait(2);
    EXPECT_FALSE(isLateHeard);
}

TEST_F(GameStartTest, BrokenMasterDataKeepsTheOldData) {
    World.StartGame();
    const auto characters = LibraryManager::Instance().GetLibrary<CoreManager::Character::CharacterManager>();
    const auto before = characters->CharacterMaster;
    World.Server.Faults().Next("character/getMasterData", Server::Fault::Word("\xdd\xff\xff\xff\xff"));
    characters->ClearMaster();
    characters->Initialize();
    World.WaitUntil([&] { return !World.Failures->Shown.empty(); });
    EXPECT_EQ(World.Failures->Shown, std::vector<std::string>{"fatal 1004"});
    EXPECT_TRUE(characters->CharacterMaster == before);
}

// The reply to the first request still has the old name. Requests queued behind a refused one are never sent.
TEST_F(GameStartTest, RefusedSettingRevertsWithThoseQueuedBehindIt) {
    World.StartGame();
    auto& users = *LibraryManager::Instance().GetLibrary<UserManager>();
    const std::string name = Player().UserInfo->UserName;
    int refused = 0;
    const auto count = [&] { ++refused; };
    World.Server.Faults().Next("user/updateConfig", Server::Fault::Late(0.1));
    World.Server.Faults().Next("user/updateConfig", Server::Fault::Status(10003));
    users.UpdateMessage("first", count);
    users.UpdateUserName("second", count);
    users.UpdateMessage("third", count);
    World.WaitUntil([&] { return !World.Failures->Shown.empty(); });
    EXPECT_EQ(refused, 2);
    EXPECT_EQ(Player().UserInfo->Message, "first");
    EXPECT_EQ(Player().UserInfo->UserName, name);
}

} // namespace NetworkTests
