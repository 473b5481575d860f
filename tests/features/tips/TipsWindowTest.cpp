#include "engine/widgets/Button.h"
#include "features/tips/widgets/FreeTipsUtility.h"
#include "scenes/LoadSceneHelper.h"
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

TEST_F(TipsWindowTest, WhoComesSecondWaits) {
    FreeTipsUtility::Open("tips_home", [&] { Told += "first "; });
    FreeTipsUtility::Open("tips_skill,tips_equipment", [&] { Told += "second "; });
    FreeTipsUtility::Open("", [&] { Told += "none "; });
    EXPECT_FALSE(Visitor.Find("Viewer/Window/Right"));
    Visitor.Tap("Viewer/Window/Close");
    Visitor.WaitFor("Viewer/Window/Right");
    EXPECT_EQ(Told, "none first ");
    Visitor.Tap("Viewer/Window/Close");
    Visitor.WaitUntilGone("Viewer/Window");
    EXPECT_EQ(Told, "none first second ");
}

TEST_F(TipsWindowTest, WhatMustBeReadIsLeafedThrough) {
    FreeTipsUtility::OpenNeedAllCheck({"tips_home", "tips_skill", "tips_equipment"},
                                      [&] { Told += "read "; });
    Visitor.Wait(1);
    EXPECT_FALSE(CanClose());
    Visitor.Tap("Viewer/Window/Left"); // to the last one
    EXPECT_FALSE(CanClose());
    Visitor.Tap("Viewer/Window/Left");
    EXPECT_TRUE(CanClose());
    FreeTipsUtility::CloseForce();
    FreeTipsUtility::CloseForce();
    Visitor.Wait(1);
    EXPECT_EQ(Told, "");
    Visitor.Tap("Home/Player"); // the screen below answers again
    Visitor.WaitFor("ChangeLeader");
}

TEST_F(TipsWindowTest, NobodyReadsOnAtTheTitle) {
    FreeTipsUtility::Open("tips_home");
    FreeTipsUtility::Open("tips_skill");
    Visitor.Wait(1);
    Gui::LoadSceneHelper::ReturnToTitle();
    Visitor.WaitFor("Ui/Start", 60);
    Visitor.Wait(1);
    EXPECT_FALSE(Visitor.Sees("Viewer/Window"));
}

} // namespace Play
