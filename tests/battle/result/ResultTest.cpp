#include "battle/result/ResultReveal.h"
#include "battle/session/PlayManageSingleton.h"
#include "engine/draw/Image.h"
#include "framework/LibraryManager.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadSceneHelper.h"
#include "tests/battle/result/Outcomes.h"
#include "tests/battle/rules/FightWorld.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

#include <random>

namespace Play {
namespace {

// Somebody who taps wherever it pleases, from the first window on, comes back to the quests all the same.
TEST(BattleResultTest, WhoeverTapsAnythingComesBack) {
    LocalServer server;
    Tourist tourist(server, Engine::Window::Formats[0]);
    tourist.ComeHome();
    std::mt19937 hand(5);
    for (const auto outcome : {Core::BattleResultStatus::WIN, Core::BattleResultStatus::WIN,
                               Core::BattleResultStatus::LOSE, Core::BattleResultStatus::WIN}) {
        EndQuest(tourist, outcome);
        ShowResult(tourist);
        const auto isBack = [] {
            return Gui::LoadSceneHelper::Instance()->IsValidScene(Gui::LoadSceneConst::QUEST);
        };
        for (int taps = 0; taps < 600 && !isBack(); ++taps) {
            tourist.TapAt({static_cast<float>(hand() % 1334), static_cast<float>(hand() % 750)});
            tourist.Wait(static_cast<float>(hand() % 10) / 20);
        }
        EXPECT_TRUE(isBack());
        tourist.WaitFor("Header/Return");
        EXPECT_EQ(tourist.TakeErrors(), std::vector<std::string>{});
    }
}

TEST(BattleResultTest, SeveralLevelsAreCelebratedOnce) {
    Gui::Battle::FightWorld world;
    auto& bar = Engine::SceneObject::Make("bar", world.View.Host()).AddComponent<Engine::Image>();
    int celebrations = 0;
    world.View.StartRoutine(Gui::Battle::BattleUserAnimation::PlayExpUpAnimation(
        &bar, {.Number = 1, .Amount = 0.5f}, {.Number = 4, .Amount = 0.25f}, [&] { ++celebrations; }));
    world.Wait(30);
    EXPECT_EQ(celebrations, 1);
    EXPECT_EQ(bar.Fill(), 0.25f);
}

TEST(BattleResultTest, TellsWhichRankWasReachedAndWhoFought) {
    LocalServer server;
    Tourist player(server, Engine::Window::Formats[0]);
    player.ComeHome();
    WinAgainstAnotherPlayer(player, CoreManager::PlayerBattle::PlayerBattleRuleType::RANK_BATTLE);
    auto& result = *Gui::Battle::PlayManageSingleton::Instance().BattlePVPResultInfo;
    result.TotalPoint = result.GetPoint = 1'000'000; // all ranks at once
    ShowResult(player);
    player.Tap("TitlePopup/Frame/Confirm");
    player.WaitFor("PointPopup/Frame/Confirm");
    player.Wait(1);
    EXPECT_TRUE(player.Sees("ランクアップ！"));
    player.Look("ResultNewRank");
    player.Tap("PointPopup/Frame/Confirm");
    player.Tap("Deck/Members/1");
    player.WaitFor("MemberDetail/Window/Close");
    player.Wait(1);
    player.Look("ResultOpponent");
    player.Tap("MemberDetail/Window/Close");
    player.Tap("DeckPopup/Frame/Confirm");
    player.WaitForScene(Gui::LoadSceneConst::PVP);
}

} // namespace
} // namespace Play
