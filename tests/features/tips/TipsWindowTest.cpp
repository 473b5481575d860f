#include "Places.h"
#include "engine/widgets/Button.h"
#include "features/tips/records/TipsType.h"
#include "features/tips/widgets/FreeTipsUtility.h"
#include "scenes/LoadSceneHelper.h"
#include "server/master/MasterData.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {

using Gui::FreeTipsUtility;

class TipsWindowTest : public testing::Test {
protected:
    TipsWindowTest() { Visitor.ComeHome(); }

    bool CanClose() {
        return Visitor.Find("Viewer/Window/Close")->GetComponent<Engine::Button>()->IsInteractable();
    }

    LocalServer Server;
    Tourist Visitor{Server, Engine::Window::Formats[0]};
    std::string Told;
};

TEST_F(TipsWindowTest, SecondHintWaitsForTheFirst) {
    FreeTipsUtility::Open("tips_home", [&] { Told += "first "; });
    FreeTipsUtility::Open("tips_skill,tips_equipment", [&] { Told += "second "; });
    FreeTipsUtility::Open("", [&] { Told += "none "; });
    EXPECT_FALSE(Visitor.Find("Viewer/Window/Right"));
    Visitor.WaitFor("Dots/Dot/On");
    Visitor.Tap("Viewer/Window/Close");
    Visitor.WaitFor("Viewer/Window/Right");
    EXPECT_EQ(Told, "none first ");
    Visitor.Tap("Viewer/Window/Close");
    Visitor.WaitUntilGone("Viewer/Window");
    EXPECT_EQ(Told, "none first second ");
}

TEST_F(TipsWindowTest, ClosesOnlyAfterAllPagesWereRead) {
    FreeTipsUtility::OpenNeedAllCheck({"tips_home", "tips_skill", "tips_equipment"},
                                      [&] { Told += "read "; });
    Visitor.Wait(1);
    EXPECT_FALSE(CanClose());
    Visitor.Tap("Viewer/Window/Left"); // to the last page
    EXPECT_FALSE(CanClose());
    Visitor.Drag({500, 400}, {800, 420}); // a swipe turns pages, too
    EXPECT_TRUE(CanClose());
    FreeTipsUtility::CloseForce();
    FreeTipsUtility::CloseForce();
    Visitor.Wait(1);
    EXPECT_EQ(Told, "");
    Visitor.Tap("Home/Player"); // the screen below reacts again
    Visitor.WaitFor("ChangeLeader");
}

TEST_F(TipsWindowTest, ClosesOnReturningToTheTitle) {
    FreeTipsUtility::Open("tips_home");
    FreeTipsUtility::Open("tips_skill");
    Visitor.Wait(1);
    Gui::LoadSceneHelper::ReturnToTitle();
    Visitor.WaitFor("Ui/Start", 60);
    Visitor.Wait(1);
    EXPECT_FALSE(Visitor.Sees("Viewer/Window"));
}

TEST(HelpButtons, AllHaveHelpTexts) {
    using enum CoreManager::Tips::TipsType;
    Server::MasterData master(VELMORA_SOURCE_DIR "/content/master");
    for (const auto type :
         {BOSS_EVENT_QUEST, PVP_HINT, PVP_ROUND, PVP_RANK, DUNGEON_HOW_TO, DUNGEON_FLOOR_HINT, RAID_HOW_TO,
          RAID_TEAM_HOW_TO, BARRACK_EVOLUTION_HELP, BARRACK_CHARACTER_DETAIL_HELP,
          BARRACK_CHARACTER_FORTIFY_HELP, BARRACK_CHARACTER_DECK_FORMATION_HELP, BLACKSMITH_TOP_HELP,
          BLACKSMITH_EQUIPMENT_DEVELOP_HELP, BLACKSMITH_EQUIPMENT_FORTIFY_HELP, EXPEDITION,
          ITEM_EXCHANGE_EQUIP_SKILL, HOME_PLAY_GUIDE, VOTE_HELP}) {
        const int id = static_cast<int>(type);
        EXPECT_FALSE(master.Find("tips", "TipsMain", "tips_id", id)["tips"].asString().empty()) << id;
    }
}

} // namespace Play
