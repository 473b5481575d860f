#include "battle/records/BattleResultModel.h"
#include "battle/session/BattleManager.h"
#include "battle/session/PlayManageSingleton.h"
#include "features/deck/DeckManager.h"
#include "framework/LibraryManager.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadSceneHelper.h"
#include "tests/battle/result/AnotherPlayer.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

#include <random>

namespace Play {
namespace {

using CoreManager::Battle::BattleManager;

// Somebody who taps wherever it pleases, from the first window on, comes back to the quests all the same.
TEST(BattleResultTest, WhoeverTapsAnythingComesBack) {
    LocalServer server;
    Tourist tourist(server, Engine::Window::Formats[0]);
    tourist.ComeHome();
    auto& battles = *Core::LibraryManager::Instance().GetLibrary<BattleManager>();
    auto& handed = Gui::Battle::PlayManageSingleton::Instance();
    std::mt19937 hand(5);
    for (const auto outcome : {Core::BattleResultStatus::WIN, Core::BattleResultStatus::WIN,
                               Core::BattleResultStatus::LOSE, Core::BattleResultStatus::WIN}) {
        bool isReady = false;
        battles.StartBattle(100101, 1, {}, [&](const auto&) { isReady = true; });
        tourist.WaitUntil("the battle is ready", [&] { return isReady; });
        handed.GetBattlePlayerInfo(true);
        handed.BattleResultStatus = outcome;
        const auto deck = Core::LibraryManager::Instance().GetLibrary<CoreManager::Deck::DeckManager>();
        isReady = false;
        battles.BattleEnd(outcome, false, deck->GetMainDeck()->CharacterCds(), {},
                          [&](int32_t, const auto& result) {
                              handed.BattleResultInfo = result;
                              isReady = true;
                          });
        tourist.WaitUntil("the result is here", [&] { return isReady; });
        Gui::LoadSceneHelper::Instance()->LoadSceneWithLoading(
            Gui::LoadSceneConst::BATTLE_RESULT, Gui::SceneLoadType::LoadAsync, Gui::SceneLoadModel::Single);
        tourist.WaitForScene(Gui::LoadSceneConst::BATTLE_RESULT);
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

TEST(BattleResultTest, TellsWhichRankWasReachedAndWhoFought) {
    LocalServer server;
    Tourist player(server, Engine::Window::Formats[0]);
    player.ComeHome();
    WinAgainstAnotherPlayer(player, CoreManager::PlayerBattle::PlayerBattleRuleType::RANK_BATTLE);
    auto& result = *Gui::Battle::PlayManageSingleton::Instance().BattlePVPResultInfo;
    result.TotalPoint = result.GetPoint = 1'000'000; // all ranks at once
    Gui::LoadSceneHelper::Instance()->LoadSceneWithLoading(
        Gui::LoadSceneConst::BATTLE_RESULT, Gui::SceneLoadType::LoadAsync, Gui::SceneLoadModel::Single);
    player.WaitForScene(Gui::LoadSceneConst::BATTLE_RESULT);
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
