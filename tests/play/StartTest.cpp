#include "Places.h"
#include "engine/time/Clock.h"
#include "framework/BaseManager.h"
#include "framework/LibraryManager.h"
#include "network/settings/ExternalSettingsStore.h"
#include "startup/QuitManager.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

#include <malloc.h>
#include <regex>

namespace Play {
namespace {

// The normal servers can't be reached. This one acts as all the servers for versions under review.
std::string SettingsForReviewOn(const Server::GameServer& server) {
    std::string settings = SettingsFor(server);
    for (const std::string key : {"AppConsumerKey", "AppConsumerSecret", "ProtocolHttp", "ServerName",
                                  "PortHttp", "AbProtocol", "AbServerName", "AbPort", "AbBaseName"})
        settings.insert(settings.find('"' + key + '"') + 1, "Review");
    return settings.insert(1, R"("ServerName": "nowhere.invalid", )");
}

size_t MemoryInUse() {
    return mallinfo2().uordblks + mallinfo2().hblkhd;
}

} // namespace

TEST(StartTest, TheNoticeCanBeSkippedOnceItCanBeRead) {
    Player player({});
    player.WaitFor("Attention/Notice", 10);
    player.Wait(0.2f);
    player.TapAt({300, 300});
    player.Wait(1);
    EXPECT_TRUE(player.Sees("Attention/Notice"));
    player.TapAt({300, 300});
    player.WaitForScene("ReturnTitle", 0.5f);
}

// The first start of a season already shows its title, although the device still has the previous one.
TEST(StartTest, EachSeasonHasItsTitle) {
    const std::filesystem::path folder = std::filesystem::path(testing::TempDir()) / "velmora-seasons";
    std::filesystem::remove_all(folder);
    LocalServer server(VELMORA_SOURCE_DIR "/content", false, folder);
    // Makes all bundles old: if built after New Year, they would be as new as the New Year title.
    const std::string list = server.Files().Fetch("AssetBundleList.csv").Body;
    server.Files().Publish("AssetBundleList.csv",
                           std::regex_replace(list, std::regex(",[0-9]+,(?=[A-Z])"), ",1,"));
    for (const auto& [day, sight] : {std::pair{"20261210120000", "メリークリスマス！"},
                                     {"20261211120000", "メリークリスマス！"},
                                     {"20270101120000", "謹賀新年"}}) {
        server.Clock().SetNow(Server::ServerClock::ReadDate(day));
        Tourist player(server, Engine::Window::Formats[0]);
        player.WaitFor("Ui/Start", 60);
        player.Wait(2);
        player.WaitFor(sight);
        player.Look("Title" + std::string(day).substr(4, 4));
        if (player.Sees("Floating/Wisp")) player.Tap("Floating/Wisp"); // only makes it shake
        player.Wait(0.5f);
        EXPECT_FALSE(player.Sees("Consent/Box"));
        player.ComeHome();
    }
}

// Starting the game takes about forty requests.
TEST(StartTest, StartSendsRequestsInParallel) {
    LocalServer server;
    server.Faults().Next("*", ::Server::Fault::Late(0.2), ::Server::FaultPlan::Always);
    Player player({.Server = &server});
    player.WaitFor("Ui/Start", 1000);
    EXPECT_GT(server.Faults().MaxDelayedAtOnce(), 10);
}

TEST(StartTest, TitleAppearsPromptlyAndRepeatedReturnsDoNotLeak) {
    LocalServer server;
    Tourist player(server, Engine::Window::Formats[0]);
    player.WaitForScene("Title", 60);
    constexpr float Waits = 4 + 2.05f + 4.8f + 0.3f; // boot, logo, notice, return
    EXPECT_LT(Engine::Clock::RealSeconds(), Waits + 1);

    size_t afterSecond = 0;
    for (int round = 1; round <= 10; ++round) {
        player.ComeHome();
        player.Wait(20); // more than five logins a minute are taken for an attack
        player.ReturnToTitle();
        player.WaitFor("Ui/Start", 60);
        player.Wait(2);
        if (round == 2) afterSecond = MemoryInUse();
    }
    EXPECT_LT(MemoryInUse(), afterSecond + (1 << 20));
    EXPECT_EQ(player.TakeErrors(), std::vector<std::string>{});
}

TEST(StartTest, UnusableSettingsShowAMessageAndEndTheGame) {
    Player player({});
    Core::Network::ExternalSettingsStore::Instance().ReplaceExternalSettings(R"({"data": "a:1:broken"})");
    player.WaitFor("ゲームの設定を読み込めませんでした\nアプリを入れ直してください", 6);
    player.SavePicture("NoSettings");
    EXPECT_THROW(player.Wait(10), std::runtime_error);
}

TEST(StartTest, ManagersQuitOnceWhenTheProgramEnds) {
    static int s_told;
    struct ManagerForTests : Core::BaseManager {
        void Initialize() override {}
        void LoadUserData() override {}
        void Quit() override { ++s_told; }
    };
    s_told = 0;
    {
        Player player({});
        player.Wait(0.1f);
        Core::LibraryManager::Instance().Regist(Engine::MakePtr<Gui::QuitManager>());
        Core::LibraryManager::Instance().Regist(Engine::MakePtr<ManagerForTests>());
        EXPECT_EQ(s_told, 0);
    }
    EXPECT_EQ(s_told, 1);
}

TEST(StartTest, VersionUnderReviewUsesTheReviewServers) {
    LocalServer server;
    server.Files().Publish("AppVersion.json", R"({"app_version": [{"device_type": "Android",
        "version": "1.7.5", "review_version": "1.8.0"}], "master_version": {"version": 1}})");
    Tourist player(server, Engine::Window::Formats[0]);
    Core::Network::ExternalSettingsStore::Instance().ReplaceExternalSettings(SettingsForReviewOn(server));
    player.ComeHome();
}

} // namespace Play
