#include "engine/stage/Stage.h"
#include "engine/widgets/Button.h"
#include "features/town/widgets/map/MapCharacterController.h"
#include "features/town/widgets/map/MapCharacterHudController.h"
#include "features/town/widgets/map/MapCharacterManager.h"
#include "features/tutorial/TutorialManager.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "framework/LibraryManager.h"
#include "network/errors/ErrorManager.h"
#include "player/UserManager.h"
#include "player/account/AccountTransferManager.h"
#include "scenes/LoadSceneHelper.h"
#include "tests/play/NewPlayerChange.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

#include <thread>

namespace Play {

using CoreManager::Town::TownUnitActionType;
using Gui::Town::MapCharacterController;

// A player who has seen the beginning of the story, but nothing of the town yet.
class HomeTutorialTest : public testing::Test {
protected:
    static std::filesystem::path Content() {
        return ContentWith({{"user.json", R"("userName": "")", R"("userName": "ミナト")"},
                            {"first-steps/user.json", R"("tutorialStep": 1)", R"("tutorialStep": 4)"}});
    }

    void ComeHome() {
        Player.WaitFor("Ui/Start", 60);
        Player.Tap("Ui/Start");
        Player.Wait(0.5f);
        if (Player.Sees("Consent/Box")) {
            Player.Tap("Consent/Box");
            Player.Tap("同意する");
        }
        Player.WaitUntil(
            "the downloads are finished",
            [&] { return Player.Sees("開始する") || Player.Sees("Home/Player"); }, 60);
        if (Player.Sees("開始する")) Player.Tap("開始する");
        Player.WaitFor("Home/Player", 60);
    }
    Engine::Ref<MapCharacterController> SomebodyWith(TownUnitActionType offer) {
        Engine::Ref<MapCharacterController> found;
        Player.WaitUntil("a resident makes this offer", [&] {
            for (const auto& one : Engine::Stage::Current()
                                       .FindComponent<Gui::Town::MapCharacterManager>()
                                       ->Host()
                                       .GetComponentsBelow<MapCharacterController>())
                if (one->Hud().IsHudOpened() && one->Hud().GetHudType() == offer) found = one;
            return static_cast<bool>(found);
        });
        return found;
    }
    void ReadTips() {
        Player.WaitFor("Viewer/Window");
        Player.Wait(0.5f);
        Player.Tap("Viewer/Window/Close");
        Player.WaitUntilGone("Viewer/Window");
    }

    LocalServer Server{Content(), true};
    Tourist Player{Server, Engine::Window::Formats[0]};
};

TEST_F(HomeTutorialTest, LeadsThroughTheTownToTheFullGame) {
    ComeHome();
    ReadTips();
    EXPECT_FALSE(Player.Sees("SideMenu/Panel/Toggle"));
    Player.Wait(1);
    SomebodyWith(TownUnitActionType::PROPOSAL_BUILD)->SelectUnit(); // hearts and ideas can come in any order
    ReadTips();
    Player.Tap("Result/Left"); // a house was built
    Player.Wait(3);
    SomebodyWith(TownUnitActionType::FEALTY_UP_SELF)->SelectUnit();
    ReadTips();
    Player.Wait(2);
    Player.TakeLoginBonuses();
    SomebodyWith(TownUnitActionType::FEALTY_UP_SELF)->SelectUnit();
    Player.Tap("Result/Left"); // the smithy opens, even though the guide points elsewhere
    Player.Wait(2);
    Player.Tap("Row/Blacksmith");
    Player.WaitFor("Top/Window/Develop");
    Player.Wait(0.5f);
    Player.Tap("Header/Return");
    Player.WaitFor("Row/Gacha");
    Player.Wait(2);
    Server.Faults().Next("tutorial/updateStep", ::Server::Fault::Late(0));
    Server.Faults().Next("tutorial/updateStep", ::Server::Fault::Late(0.5));
    Player.SimulateLatency(true);
    Player.Tap("Row/Gacha"); // the only button that hops
    Player.WaitFor("Gacha/Top/Page", 20);
    ReadTips(); // about scouting
    Player.SavePicture("TutorialGacha");
    Player.Tap("Page/Lineup"); // its request must not get lost while the last step reloads the game
    Player.Tap("Lineup/Window/Close");
    Player.WaitUntilGone("Lineup/Window/Close");
    Player.SimulateLatency(false);
    Player.Tap("Header/Return");
    Player.WaitForScene("LoginBonus"); // the first day's
    Player.WaitFor("SideMenu/Panel/Toggle");
    using Core::EasySaveKeyConst;
    EXPECT_EQ(Core::EasySaveUtils::LoadData(EasySaveKeyConst::ES_First_Blacksmith), "tips_blacksmith");
    EXPECT_EQ(Core::EasySaveUtils::LoadData(EasySaveKeyConst::ES_First_CharaDeck), "tips_charadeck");
}

TEST(HomeTutorialNameTest, GuideWaitsUntilThePlayerHasAName) {
    LocalServer server(
        ContentWith({{"first-steps/user.json", R"("tutorialStep": 1)", R"("tutorialStep": 4)"}}), true);
    Tourist player(server, Engine::Window::Formats[0]);
    player.WaitFor("Ui/Start", 60);
    player.Tap("Ui/Start");
    player.Tap("Consent/Box");
    player.Tap("同意する");
    player.Tap("開始する");
    player.WaitFor("Name/Field", 60);
    player.Wait(1);
    EXPECT_FALSE(player.Sees("Viewer/Window"));
    player.Tap("Name/Field");
    player.Type("ミナト");
    server.Faults().Next("user/updateConfig", Server::Fault::Status(10043)); // while the window closes
    player.Tap("決定");
    for (int frame = 0; frame < 5; ++frame) {
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
        player.Wait(0.02f);
    }
    player.Wait(1);
    player.Tap("決定");
    player.WaitFor("Viewer/Window");
}

// The first idea enlarged the bakery instead of adding a house. It must count all the same.
TEST(HomeTutorialResumeTest, EnlargingAHouseAlsoLeadsToScouting) {
    LocalServer server(ContentWith({{"first-steps/user.json", R"("tutorialStep": 1)", R"("tutorialStep": 6)"},
                                    {"first-steps/town.json", R"("population": 0)", R"("population": 12)"}}),
                       true);
    Tourist player(server, Engine::Window::Formats[0]);
    player.ComeHome();
    player.WaitFor("スカウトで新しい仲間を迎えましょう");
    EXPECT_FALSE(player.Sees("Viewer/Window"));
}

TEST(HomeTutorialResumeTest, LoginBonusFollowsOnTheNextReturnHome) {
    LocalServer server(
        ContentWith({{"first-steps/user.json", R"("tutorialStep": 1)", R"("tutorialStep": 7)"}}), true);
    Tourist player(server, Engine::Window::Formats[0]);
    player.ComeHome();
    player.WaitFor("SideMenu/Panel/Toggle"); // the guide has finished
    player.Tap("Home/Player");
    player.WaitFor("ChangeLeader");
    player.Wait(0.5f);
    player.Tap("Header/Return");
    player.WaitForScene("LoginBonus");
}

// The first steps go on even if the server refuses one, confirms it without data, or sends a bad date.
TEST_F(HomeTutorialTest, RefusedStepIsRepeatedAfterTheTitle) {
    Server.Faults().Next("tutorial/updateStep", ::Server::Fault::Status(10003));
    ComeHome();
    ReadTips();
    Player.WaitFor("戻る");
    Player.Tap("戻る");
    Server.Faults().Next("tutorial/updateStep", ::Server::Fault::Status(1000), 2);
    ComeHome();
    ReadTips();
    Player.Tap("リトライ");
    Player.Wait(1);
    SomebodyWith(TownUnitActionType::FEALTY_UP_SELF)->SelectUnit();
    Server.Faults().Next(
        "town/collect",
        {.Answer = ::Server::HttpReply{.Body = R"({"status": 1000, "user": {"registerDate": "today"}})"}});
    ReadTips();
    Player.Wait(2);
    SomebodyWith(TownUnitActionType::PROPOSAL_BUILD);
}

// In the middle of the first steps, the player takes over an account that has finished them.
TEST_F(HomeTutorialTest, TakingOverAFinishedAccountUnlocksTheMenu) {
    using CoreManager::Account::AccountTransferManager;
    std::string code;
    Player.WaitFor("Ui/Start", 60);
    for (const auto user = Core::Library<CoreManager::User::UserManager>();
         !user->GetPlayer().IsFinishedTutorial();) {
        bool isDone = false;
        Core::Library<CoreManager::Tutorial::TutorialManager>()->UpdateStep([&] { isDone = true; });
        Player.WaitUntil("the tutorial step is completed", [&] { return isDone; });
    }
    Core::Library<AccountTransferManager>()->TransferPrepare(
        "harbour-12", [&](int32_t, const auto& prepared) { code = prepared->TransferId; });
    Player.WaitUntil("a transfer code is issued", [&] { return !code.empty(); });

    Core::Network::ForgetDeletedAccount(); // as on another phone
    Gui::LoadSceneHelper::ReturnToTitle();
    Player.WaitForScene("ReturnTitle");
    ComeHome();
    ReadTips();
    Player.Wait(1);
    Gui::LoadSceneHelper::ReturnToTitle();
    Player.WaitForScene("ReturnTitle");
    Player.WaitFor("Ui/Start", 60);
    Player.Wait(1);
    Player.Tap("サポート");
    Player.Tap("データ引き継ぎ");
    Player.Tap("TakeOver/Id");
    Player.Type(code);
    Player.Tap("TakeOver/Password");
    Player.Type("harbour-12");
    Player.Tap("引き継ぐ");
    Player.Tap("はい");
    Player.Tap("確認");
    Player.WaitForScene("ReturnTitle");
    Player.ComeHome();
    for (const char* button : {"Content/Quest", "Row/Character", "Row/Gacha", "Row/Exchange"})
        EXPECT_TRUE(Player.Find(button)->GetComponent<Engine::Button>()->IsInteractable()) << button;
}

} // namespace Play
