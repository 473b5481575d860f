#include "server/GameServer.h"

#include "Places.h"
#include "tests/TestDay.h"
#include "tests/server/Caller.h"

#include <gtest/gtest.h>

#include <chrono>
#include <filesystem>
#include <thread>

namespace {

using Server::Fault;

class GameServerTest : public testing::Test {
protected:
    Server::GameServer server{{.Content = VELMORA_SOURCE_DIR "/content", .Now = TestDay}};
    Caller caller{server.Port()};
};

TEST_F(GameServerTest, FaultsApplyToTheirRouteAndCount) {
    server.Faults().Next("user/*", Fault::Word("maintenance"), 2);
    server.Faults().Next("item/getMasterData", Fault::HttpStatus(503));
    server.Faults().Next("shop/getMasterData", Fault::Drop());
    server.Faults().Next("town/getMasterData", Fault::Status(3000, {{"arg2", "緊急"}}));

    EXPECT_EQ(caller.Post("user/getMasterData").Body, "maintenance");
    EXPECT_EQ(caller.Post("item/getMasterData").Status, 503);
    EXPECT_EQ(caller.Post("shop/getMasterData").Status, 0);
    EXPECT_EQ(caller.Post("town/getMasterData").Json()["arg2"], "緊急");
    EXPECT_EQ(caller.Post("user/getMasterData").Body, "maintenance");
    for (const char* route : {"user/getMasterData", "item/getMasterData", "shop/getMasterData"})
        EXPECT_EQ(caller.Post(route).Status, 200) << route;
}

TEST_F(GameServerTest, RefusesFaultsRequestedByWebPages) {
    const std::string fault = R"({"route": "*", "word": "maintenance"})";
    EXPECT_EQ(caller.Send("/control/faults", &fault, {"Origin: https://example.com"}).Status, 403);
    EXPECT_EQ(caller.Post("user/getMasterData").Status, 200);
    EXPECT_EQ(caller.Send("/control/faults", &fault, {}).Status, 200);
    EXPECT_EQ(caller.Post("user/getMasterData").Body, "maintenance");
}

TEST_F(GameServerTest, FaultsInterruptAndDelayDownloads) {
    server.Files().Publish("Android/item", std::string(100'000, 'x'));
    server.Faults().Next("Android/*", Fault::BreakOff(60'000));
    server.Faults().Next("Android/item", Fault::Late(0.05));
    EXPECT_EQ(caller.Get("/files/Android/item").Status, 0);
    const auto start = std::chrono::steady_clock::now();
    EXPECT_EQ(caller.Get("/files/Android/item").Body.size(), 100'000U);
    EXPECT_GE(std::chrono::steady_clock::now() - start, std::chrono::milliseconds(50));
}

TEST_F(GameServerTest, ClearingFaultsEndsSilentCalls) {
    server.Faults().Next("user/getMasterData", Fault::Silence());
    std::thread patient([this] { EXPECT_EQ(Caller(server.Port()).Post("user/getMasterData").Status, 0); });
    std::this_thread::sleep_for(std::chrono::milliseconds(50));
    server.Faults().Clear();
    patient.join();
    EXPECT_EQ(caller.Post("user/getMasterData").Status, 200);
}

TEST_F(GameServerTest, RefusesPathsOutsideItsFolders) {
    server.Files().Publish("Maintenance.json", "{}");
    EXPECT_EQ(caller.Get("/files/Maintenance.json").Body, "{}");
    server.Files().Withdraw("Maintenance.json");
    for (const char* path : {"/files/Maintenance.json", "/files/../master/user/UserConfig.tsv",
                             "/files//etc/passwd", "/files/%2e%2e/master/user/UserConfig.tsv",
                             "/files/Android/..%2f..%2fmaster/user/UserConfig.tsv", "/files/", "/somewhere"})
        EXPECT_EQ(caller.Get(path).Status, 404) << path;
    EXPECT_EQ(caller.Get("/files/" + std::string(300, 'x')).Status, 404);
    EXPECT_EQ(caller.Post("%2e%2e%2fnew-player/getMasterData").Status, 403);
}

} // namespace
