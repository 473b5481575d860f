#include "scenes/LoadSceneConst.h"
#include "tests/battle/flow/Battles.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {

using Gui::Battle::BattlePlayBaseView;
using Gui::Battle::BattleState;

TEST(PracticeFlowTest, LeadsBackToFriends) {
    LocalServer server;
    Tourist player(server, Engine::Window::Formats[0]);
    player.ComeHome();
    player.TapInSideMenu("盟友");
    player.Tap("カナデ");
    player.Tap("練習試合");
    player.WaitFor("Practice/Window/Battle");
    player.Wait(1);
    player.Look("Practice");
    player.Tap("Practice/Window/Battle");
    player.Wait(1);
    if (player.Sees("はい")) player.Tap("はい");
    player.WaitForScene(Gui::LoadSceneConst::PLAYER_BATTLE);
    player.WaitUntil(
        "the fight has begun", [] { return BattlePlayBaseView::BattlePlayStatus == BattleState::InBattle; },
        60);
    EXPECT_TRUE(player.Sees("PlayerBattle/Practice"));
    EXPECT_FALSE(player.Sees("PlayerBattle/Logo"));
    const Battles fights(player);
    for (int i = 0; i < 120 && !player.Sees("DeckPopup/Frame/Confirm"); ++i) {
        if (BattlePlayBaseView::BattlePlayStatus == BattleState::InBattle) fights.WeakenEnemies();
        if (player.Sees("TitlePopup/Frame/Confirm")) player.Tap("TitlePopup/Frame/Confirm");
        player.Wait(1);
    }
    player.Wait(1);
    player.Look("PracticeWon");
    player.Tap("DeckPopup/Frame/Confirm");
    player.WaitForScene(Gui::LoadSceneConst::FRIEND);
    player.Wait(2);
    player.Look("PracticeAfter");
    player.Tap("Header/Return");
    player.ArriveHome();
}

} // namespace Play
