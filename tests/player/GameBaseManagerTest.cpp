#include "player/GameBaseManager.h"

#include "network/requests/ApiClient.h"
#include "tests/network/OnlineWorld.h"

#include <gtest/gtest.h>

namespace NetworkTests {

using Core::Network::ApiClient;
using Engine::Json;

// A manager whose data is still loading.
struct LoadingManager : CoreManager::Application::GameBaseManager {
    LoadingManager() { LoadUserData(); }
    void Initialize() override {}
    void LoadUserData() override { StartUserDataLoading(); }
};

class GameBaseManagerTest : public testing::Test {
protected:
    // Lets the manager report a failure, and returns what the player was shown.
    template <class... Failure> std::string Show(const Failure&... failure) {
        World.Failures->Shown.clear();
        Manager.LoadUserData();
        Manager.ShowError(failure...);
        return World.Failures->Shown.empty() ? "" : World.Failures->Shown.back();
    }
    bool SaysMaintenance() const {
        return World.Failures->LastMessage.find("メンテナンス中") != std::string::npos;
    }

    OnlineWorld World;
    LoadingManager Manager;
};

TEST_F(GameBaseManagerTest, OnlyFailuresWithoutAWindowOfTheirOwnEndTheLoading) {
    struct Case {
        int32_t Status;
        std::string Shown;
        bool IsStillLoading;
    };
    const Case cases[] = {{1001, "fatal 1001", true},  {1008, "fatal 1008", true},
                          {3000, "fatal ", true},      {4000, "update", true},
                          {6000, "fatal ", true},      {7000, "fatal ", false},
                          {1000, "fatal 1000", false}, {10022, "alert スタミナが足りません", false}};
    for (const Case& tried : cases) {
        EXPECT_EQ(Show(tried.Status, Json()), tried.Shown) << tried.Status;
        EXPECT_EQ(Manager.IsUserDataLoading(), tried.IsStillLoading) << tried.Status;
    }
}

TEST_F(GameBaseManagerTest, TextAndListFailuresAreHandledLikeReplies) {
    Show(3000, "it says so itself");
    EXPECT_TRUE(SaysMaintenance());
    Show(3000, std::vector<Json>{});
    EXPECT_TRUE(SaysMaintenance());
    Show(3000, std::runtime_error("nothing went out"));
    EXPECT_FALSE(SaysMaintenance());
    EXPECT_FALSE(Manager.IsUserDataLoading());
}

TEST_F(GameBaseManagerTest, FailureDropsTheQueuedRequests) {
    World.StartGame();
    std::string heard;
    for (const char* name : {"a", "b"})
        ApiClient::Instance().AddNonPaymentRequest(
            {.ApiCategory = "item",
             .ApiFunction = "getUserData",
             .CbForObject = [&heard, name](int32_t, const Json&) { heard += name; },
             .Dropped = [&heard, name] { heard += std::string("-") + name; }});
    Show(10022, Json());
    EXPECT_EQ(heard, "") << "requests may only be dropped after the player is told";
    World.Wait(1);
    EXPECT_EQ(heard, "-ba");
}

} // namespace NetworkTests
