#include "engine/assets/Pack.h"
#include "engine/assets/Resources.h"
#include "engine/platform/Platform.h"
#include "features/tips/widgets/FreeTipsUtility.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/Screens.h"
#include "startup/download/DownloadAssetbundleContext.h"
#include "startup/maintenance/MaintenanceCheckManager.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {
namespace {

std::string Versions(const std::string& app, int force, int master) {
    return R"({"app_version": [{"device_type": "Android", "version": ")" + app + R"(", "review_version": ")" +
           app + R"(", "force_flag": )" + std::to_string(force) +
           R"(, "url": "https://store.example/velmora"}], "master_version": {"version": )" +
           std::to_string(master) + "}}";
}

constexpr char Closed[] = R"({"from_date": "20200101000000", "description": "修理中"})";

// Records the pages that would have opened in the player's browser.
struct QuietPlatform : Engine::Platform {
    std::vector<std::string> Opened;
    bool Launch(const std::string& address) override {
        Opened.push_back(address);
        return true;
    }
};

} // namespace

class StartFailuresTest : public testing::Test {
protected:
    void Begin() {
        Player = std::make_unique<Tourist>(Server, Engine::Window::Formats[0]);
        Engine::Platform::SetCurrent(Device);
    }

    LocalServer Server;
    std::shared_ptr<QuietPlatform> Device = std::make_shared<QuietPlatform>();
    std::unique_ptr<Tourist> Player;
};

TEST_F(StartFailuresTest, PlayerCanRetryWhenTheServerDoesNotReply) {
    for (const char* file : {"Maintenance.json", "AppVersion.json"}) {
        Server.Faults().Next(file, Server::Fault::HttpStatus(503), Server::FaultPlan::Always);
        Begin();
        Player->WaitFor("戻る", 60);
        Player->Wait(0.5f);
        Player->Look(std::string("NoAnswer-") + (*file == 'M' ? "Maintenance" : "Version"));
        Server.Faults().Clear();
        Player->Tap("戻る");
        Player->WaitFor("Ui/Start", 60);
        Player.reset();
    }
}

TEST_F(StartFailuresTest, UnreadableAnnouncementCountsAsNoReply) {
    Server.Files().Publish("Maintenance.json", "<html>");
    Begin();
    Player->WaitFor("戻る", 60);
    Server.Files().Withdraw("Maintenance.json");
    Server.Files().Publish("AppVersion.json", Versions("newest", 0, 1));
    Player->Tap("戻る");
    Player->WaitUntilGone("戻る");
    Player->WaitFor("戻る", 60);
    Server.Files().Withdraw("AppVersion.json");
    Player->Tap("戻る");
    Player->WaitFor("Ui/Start", 60);
}

TEST_F(StartFailuresTest, InvalidMaintenanceEntryDoesNotBlockTheStart) {
    Server.Files().Publish("Maintenance.json", R"({"from_date": 20200101000000, "description": "修理中"})");
    Begin();
    Player->WaitFor("Ui/Start", 60);
}

TEST_F(StartFailuresTest, UpdateCanBeDeclinedUnlessMandatory) {
    Server.Files().Publish("AppVersion.json", Versions("1.8.1", 0, 1));
    Begin();
    Player->WaitFor("閉じる", 60);
    Player->Wait(0.5f);
    Player->Look("NewVersion");
    Player->Tap("閉じる");
    Player->WaitFor("Ui/Start", 60);
    Player->ComeHome();

    Server.Files().Publish("AppVersion.json", Versions("1.8.1", 1, 1));
    Player->WaitFor("ストアを開く", 100); // in the middle of the game
    EXPECT_FALSE(Player->Sees("閉じる"));
    Player->Tap("ストアを開く");
    Player->WaitForScene("Title");
    Player->WaitFor("ストアを開く", 60); // the update can't be avoided
    EXPECT_EQ(Device->Opened, std::vector<std::string>{"https://store.example/velmora"});
}

TEST_F(StartFailuresTest, NewMasterDataReturnsToTheTitleOnce) {
    Server.Files().Publish("AppVersion.json", Versions("1.8.0", 0, 2));
    Begin();
    Player->ComeHome();
    Server.Files().Publish("AppVersion.json", Versions("1.8.0", 0, 3));
    Player->WaitForScene("Title", 100);
    Player->ComeHome();
    Player->Wait(100);
    EXPECT_TRUE(Player->Sees("Home/Player"));
}

TEST_F(StartFailuresTest, MaintenanceInterruptsPlayUntilItEnds) {
    Begin();
    Player->ComeHome();
    Gui::FreeTipsUtility::Open("tips_battle"); // must not stay in front of the notice
    Server.Files().Publish("Maintenance.json", Closed);
    Player->WaitFor("修理中", 70);
    Player->Tap("もう一度確認");
    Player->Wait(2);
    EXPECT_TRUE(Player->Sees("修理中"));
    Server.Files().Withdraw("Maintenance.json");
    Player->Tap("もう一度確認");
    Player->WaitFor("Ui/Start", 60);
}

TEST_F(StartFailuresTest, MaintenanceNoticeIsNotCovered) {
    Begin();
    Player->ComeHome();
    Player->Tap("Content/Quest");
    Player->WaitFor("QuestSelector/Window");
    Server.Files().Publish("Maintenance.json", Closed);
    Gui::Screens::Open("Barrack", "Home"); // only its loading window has begun to open
    Gui::LoadSceneHelper::Instance()->LoadScene("Maintenance", Gui::SceneLoadType::Load,
                                                Gui::SceneLoadModel::Single);
    Player->Wait(2);
    Player->Tap("もう一度確認");
    Player->WaitFor("修理中");
}

TEST_F(StartFailuresTest, ParallelMaintenanceChecksAreAllAnswered) {
    Begin();
    Player->WaitFor("Ui/Start", 60);
    int answers = 0;
    const auto check = [&answers] {
        Gui::MaintenanceCheckManager::Instance()->MaintenanceCheck([&answers](const auto&...) { ++answers; },
                                                                   true);
    };
    check();
    Gui::LoadingViewManager::Instance()->ActiveLoadingWindow(Gui::LoadingWindowType::DataLoading, check);
    Player->Wait(1);
    EXPECT_EQ(answers, 2);
}

TEST_F(StartFailuresTest, BrokenMasterDataShowsAnErrorAndReturnsToTheTitle) {
    Server.Faults().Next("*/getMasterData", {.Answer = Server::HttpReply{.Body = "\xDD\xFF\xFF\xFF\xFF"}});
    Begin();
    Player->Tap("タイトルに戻る");
    Player->WaitFor("Ui/Start", 60);
}

TEST_F(StartFailuresTest, EachLoginFailureShowsAWindowWithAWayOut) {
    using Server::Fault;
    struct Case {
        const char* Name;
        Fault What;
        const char* WayOut;
    };
    for (const Case& failure : {
             Case{"Maintenance", Fault::Word("maintenance"), "タイトルに戻る"},
             Case{"MaintenanceStatus", Fault::HttpStatus(503), "タイトルに戻る"},
             Case{"Blocked", Fault::HttpStatus(403), "タイトルに戻る"},
             Case{"DeletedAccount", Fault::Word("intentionInvalidCredentials"), "タイトルに戻る"},
             Case{"ForcedUpdate", Fault::Word("forceupdate"), "ストアを開く"},
             Case{"ServerError", Fault::HttpStatus(500), "リトライ"},
             Case{"BrokenAnswer", Fault::BreakOff(20), "リトライ"},
         }) {
        SCOPED_TRACE(failure.Name);
        Server.Faults().Next("user/login", failure.What);
        Begin();
        Player->WaitFor(failure.WayOut, 120);
        Player->Wait(0.5f);
        Player->SavePicture(std::string("Failure-") + failure.Name);
        EXPECT_EQ(Player->OverflowingTexts(), std::vector<std::string>{});
        Server.Faults().Clear();
        Player->Tap(failure.WayOut);
        Player->WaitFor("Ui/Start", 60);
        Player.reset();
    }
}

// A missing bundle, or one without its template, is reported. Once it is mended, the player can try again.
TEST_F(StartFailuresTest, MissingTitlePictureIsReportedAndCanBeRetried) {
    const std::string bundle = "title_background_canvas";
    Begin();
    Player->WaitFor("Ui/Start", 60);
    Player.reset();
    for (const bool isThere : {false, true}) {
        const std::vector<std::byte> empty = Engine::PackWriter(bundle).Write();
        if (isThere)
            Server.Files().Publish("Android/" + bundle,
                                   {reinterpret_cast<const char*>(empty.data()), empty.size()});
        else
            Server.Files().Withdraw("Android/" + bundle);
        Begin();
        Player->WaitFor("リトライ", 60);
        Player->Wait(0.5f);
        Player->SavePicture("Failure-NoTitlePicture");
        Server.Files().Restore("Android/" + bundle);
        Player->Tap("リトライ");
        Player->WaitFor("Ui/Start", 60);
        Player.reset();
    }
}

// Without a list of bundles, those that come with the program are enough to go on, once they can be read.
TEST_F(StartFailuresTest, TutorialBundlesNeedNoDownload) {
    Begin();
    Player->ComeHome();
    Server.Files().Withdraw("AssetBundleList.csv");
    Gui::LoadSceneHelper::Instance()->LoadScene("DownloadAssetbundle", Gui::SceneLoadType::Load,
                                                Gui::SceneLoadModel::Single);
    Player->WaitFor("リトライ");
    const std::filesystem::path content = Engine::Resources::Folder();
    Engine::Resources::SetFolder("missing");
    Gui::DownloadAssetbundle::DownloadAssetbundleContext::Instance()->service.LoadTutorialLocalAssets();
    Player->Wait(1.5f);
    Engine::Resources::SetFolder(content);
    Player->Wait(0.4f);
    EXPECT_FALSE(Player->Sees("Home/Player"));
    Player->WaitFor("Home/Player", 2);
}

// Elsewhere these statuses show an alert or nothing. Here that would leave the title without its buttons.
TEST_F(StartFailuresTest, RefusedPlayerDataReturnsToTheTitle) {
    for (const int status : {10034, 10043}) {
        Server.Faults().Next("friend/getFriendData", Server::Fault::Status(status));
        Begin();
        Player->Tap("タイトルに戻る");
        Player->WaitFor("Ui/Start", 60);
        Player.reset();
    }
}

TEST_F(StartFailuresTest, RefusedAccountCanStartOver) {
    Begin();
    Player->WaitFor("ID：100000001", 60);
    Player->ComeHome();
    Server.Faults().Next("auth/getPhoneAccessToken", Server::Fault::HttpStatus(403), 2);
    Player->ReturnToTitle();
    Player->WaitFor("はじめから遊ぶ", 60);
    Player->Wait(0.5f);
    Player->SavePicture("Failure-Refused");
    EXPECT_EQ(Player->OverflowingTexts(), std::vector<std::string>{});
    Player->Tap("タイトルに戻る");
    Player->WaitFor("はじめから遊ぶ", 60);
    Player->Tap("はじめから遊ぶ");
    Player->Tap("はい");
    Player->WaitFor("ID：100000002", 60);
    Player->ComeHome();
}

TEST_F(StartFailuresTest, ClearingTheCacheKeepsTheAccount) {
    Begin();
    Player->ComeHome();
    Player->ReturnToTitle();
    Player->WaitFor("Ui/Start", 60);
    Player->Wait(1);
    Player->Tap("サポート");
    Player->Tap("キャッシュクリア");
    Player->Tap("はい");
    Player->WaitForScene("ReturnTitle");
    Player->WaitForScene("Title");
    Player->WaitFor("ID：100000001");
    Player->ComeHome();
}

// The game limits its logins per minute. Beyond that the player is told to wait, and then gets in.
TEST_F(StartFailuresTest, RepeatedReturnsToTheTitleStillLogIn) {
    Begin();
    Player->ComeHome();
    int told = 0;
    for (int returns = 0; returns < 8; ++returns) {
        if (Player->Sees("タイトルに戻る"))
            Player->Tap("タイトルに戻る");
        else
            Player->ReturnToTitle();
        Player->Wait(1);
        Player->WaitUntil(
            "the title or a message is open",
            [&] { return Player->Sees("Ui/Start") || Player->Sees("タイトルに戻る"); }, 60);
        if (Player->Sees("タイトルに戻る")) {
            ++told;
            Player->Wait(20);
            continue;
        }
        Player->Tap("Ui/Start");
        Player->ArriveHome();
    }
    EXPECT_GT(told, 0);
    EXPECT_TRUE(Player->Sees("Home/Player"));
}

} // namespace Play
