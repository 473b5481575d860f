#include "engine/platform/Platform.h"
#include "engine/storage/DataFolder.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "player/account/AccountIntegrationManager.h"
#include "player/account/AccountTransferManager.h"
#include "tests/network/OnlineWorld.h"
#include "tests/server/Caller.h"

#include <gtest/gtest.h>

namespace NetworkTests {

using Core::LibraryManager;
using CoreManager::Account::AccountIntegrationManager;
using CoreManager::Account::AccountTransferManager;

TEST(AccountMoveManagerTest, ReturnsExpectedRefusalsAndShowsTheOthers) {
    OnlineWorld world;
    world.StartGame();
    const auto transfer = LibraryManager::Instance().GetLibrary<AccountTransferManager>();
    const auto integration = LibraryManager::Instance().GetLibrary<AccountIntegrationManager>();

    int32_t answer = 0;
    const auto hear = [&](int32_t status, const auto&...) { answer = status; };
    const std::map<std::string, std::function<void()>> steps{
        {"accountTransfer/phoneToPhone/prepare", [&] { transfer->TransferPrepare("", hear); }},
        {"accountTransfer/phoneToPhone/preview", [&] { transfer->TransferPreview("a", "b", hear); }},
        {"accountTransfer/phoneToPhone/execute", [&] { transfer->TransferExecute("a", "b", hear); }},
        {"accountTransfer/phoneToPhone/finalize", [&] { transfer->TransferFinalize(hear); }},
        {"accountIntegrate/phoneToLumex/prepare", [&] { integration->IntegratePrepare("", hear); }},
        {"accountIntegrate/lumexToPhone/preview", [&] { integration->IntegratePreview("a", "b", hear); }},
        {"accountIntegrate/lumexToPhone/execute", [&] { integration->IntegrateExecute("a", "b", hear); }},
        {"accountIntegrate/lumexToPhone/finalize", [&] { integration->IntegrateFinalize(hear); }},
    };
    struct Case {
        const char* Step;
        std::vector<int32_t> Told, Shown;
    };
    const Case cases[] = {
        {"accountTransfer/phoneToPhone/prepare", {10001, 12003}, {}},
        {"accountTransfer/phoneToPhone/preview", {10001, 12001, 12002}, {}},
        {"accountTransfer/phoneToPhone/execute", {}, {10001, 12001}},
        {"accountTransfer/phoneToPhone/finalize", {}, {12001}},
        {"accountIntegrate/phoneToLumex/prepare",
         {10001, 10004, 12003, 12008, 12015, 18001, 18002, 18003},
         {12004, 12007, 12014}},
        {"accountIntegrate/lumexToPhone/preview",
         {12003, 12004, 12008, 12014, 12015, 18001, 18002, 18003},
         {10001, 10004, 12007}},
        {"accountIntegrate/lumexToPhone/execute",
         {12003, 12004, 12008, 12014, 12015, 18001, 18002, 18003},
         {10001, 10004, 12007}},
        {"accountIntegrate/lumexToPhone/finalize", {}, {12003}},
    };
    const auto take = [&](const char* step, int32_t status) {
        answer = 0;
        world.Failures->Shown.clear();
        world.Server.Faults().Next(step, Server::Fault::Status(status));
        steps.at(step)();
        world.WaitUntil([&] { return answer != 0 || !world.Failures->Shown.empty(); });
    };
    for (const Case& tried : cases) {
        for (const int32_t status : tried.Told) {
            take(tried.Step, status);
            EXPECT_EQ(answer, status) << tried.Step;
        }
        for (const int32_t status : tried.Shown) {
            take(tried.Step, status);
            EXPECT_EQ(answer, 0) << tried.Step;
            EXPECT_EQ(world.Failures->Shown.back(), "fatal " + std::to_string(status)) << tried.Step;
        }
    }
    // A successful reply without credentials means that the account hasn't moved.
    take("accountTransfer/phoneToPhone/execute", 1000);
    EXPECT_EQ(world.Failures->Shown, std::vector<std::string>{"fatal 1009"});

    struct Offline : Engine::Platform {
        bool IsOnline(const std::string&) const override { return false; }
    };
    Engine::Platform::SetCurrent(std::make_shared<Offline>());
    for (const auto& [step, begin] : steps) {
        const bool isTried = step.starts_with("accountTransfer") && !step.ends_with("finalize");
        if (isTried) continue;
        answer = 0;
        world.Failures->Shown.clear();
        begin();
        EXPECT_EQ(world.Failures->Shown.size(), 1u) << step;
        EXPECT_TRUE(world.Failures->Shown[0].starts_with("alert 通信に失敗しました")) << step;
        world.Wait(0.5f);
        EXPECT_EQ(answer, 0) << step;
    }
}

TEST(AccountMoveManagerTest, AccountStaysInPlaceWhenSavingFails) {
    OnlineWorld world;
    world.StartGame();
    const auto userId = [] { return CoreManager::User::Player().UserInfo->DisplayId; };
    const std::string own = userId(), password = "harbour-12";
    const Caller caller(world.Server.Port());
    const auto sign = [](const Json::Value& reply) {
        return Credentials{"test-key", "test secret&", reply["userId"].asString(), reply["token"].asString(),
                           reply["secret"].asString()};
    };
    Credentials other =
        sign(caller.GetSigned({"test-key", "test secret&"}, "auth/getPhoneRequestToken").Json());
    const Json::Value session = caller.GetSigned(other, "auth/getPhoneAccessToken").Json();
    other.Token = session["token"].asString();
    other.TokenSecret = session["secret"].asString();
    const std::string code =
        caller.PostSigned(other, "accountTransfer/phoneToPhone/prepare", {{"password", password}})
            .Json()["id"]
            .asString();

    const auto transfer = LibraryManager::Instance().GetLibrary<AccountTransferManager>();
    int32_t answer = 0;
    transfer->TransferExecute(code, password, [&](int32_t status) { answer = status; });
    world.WaitUntil([&] { return answer == 1000; });
    // From here on, saving fails, as on a full disk.
    const std::filesystem::path inTheWay = Engine::DataFolder::Path() / "preferences.new";
    std::filesystem::create_directories(inTheWay / "full");
    answer = 0;
    transfer->TransferFinalize([&](int32_t status) { answer = status; });
    world.WaitUntil([&] { return answer != 0 || !world.Failures->Shown.empty(); });
    EXPECT_EQ(answer, 0);
    EXPECT_EQ(world.Failures->Shown, std::vector<std::string>{"fatal 1009"});

    std::filesystem::remove_all(inTheWay);
    world.Restart();
    world.StartGame();
    EXPECT_EQ(userId(), own);
    EXPECT_EQ(caller.PostSigned(other, "user/getUserData").Json()["status"], 1000);
}

} // namespace NetworkTests
