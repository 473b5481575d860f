#include "battle/flow/BattleCharacterList.h"
#include "battle/flow/BattleClock.h"
#include "battle/flow/WaveController.h"
#include "battle/hud/BattleCameraController.h"
#include "battle/rules/ArmySkillGauge.h"
#include "battle/session/PlayManageSingleton.h"
#include "battle/units/CharacterAnimator.h"
#include "battle/units/CharacterBase.h"
#include "battle/units/SkillCommands.h"
#include "engine/draw/Camera.h"
#include "engine/stage/Stage.h"
#include "engine/time/Clock.h"
#include "features/playerBattle/records/PlayerBattleRuleType.h"
#include "features/quest/QuestManager.h"
#include "framework/LibraryManager.h"
#include "scenes/LoadSceneHelper.h"
#include "tests/battle/flow/Battles.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {
namespace {

using Gui::Battle::BattlePlayBaseView;
using Gui::Battle::BattleState;

constexpr int32_t FirstQuest = 100101;

// Battles as players experience them, with everything that can interrupt them. The player must always be able
// to play on afterwards.
class BattlePlayTest : public testing::Test {
protected:
    BattlePlayTest() : Player(Server, Engine::Window::Formats[0]), Fights(Player) { Player.ComeHome(); }
    ~BattlePlayTest() override { EXPECT_EQ(Player.TakeErrors(), std::vector<std::string>{}); }

    void WaitForFight() {
        Player.WaitUntil("the fight has begun",
                         [] { return BattlePlayBaseView::BattlePlayStatus == BattleState::InBattle; });
    }
    void WaitForEnd() { // of a wave, a round or the whole battle
        Player.WaitUntil(
            "the fight is over", [] { return BattlePlayBaseView::BattlePlayStatus != BattleState::InBattle; },
            60);
    }
    void WinNow() {
        WaitForFight();
        Player.Wait(1);
        Fights.WeakenEnemies();
    }
    void Retire() {
        Player.Tap("Buttons/Pause/Button");
        Player.Tap("Menu/Window/Retire");
        Player.Tap("はい");
    }

    // Taps through whatever the result shows.
    void LeaveResult() {
        Player.WaitForScene("BattleResult", 60);
        for (int i = 0; i < 20 && Engine::Stage::Current().GetScenes().IsLoaded("BattleResult"); ++i) {
            if (Player.Sees("Frame/Confirm")) Player.Tap("Frame/Confirm");
            Player.Wait(2);
        }
        Player.WaitForScene("Quest");
    }

    LocalServer Server;
    Tourist Player;
    Battles Fights;
};

TEST_F(BattlePlayTest, WinsTwoQuestsInARow) {
    for (int i = 0; i < 2; ++i) {
        Fights.StartQuest(FirstQuest);
        Player.Tap("Buttons/Auto");
        Player.Tap("Buttons/Speed");
        for (int wave = 0; wave < 2; ++wave) {
            WinNow();
            WaitForEnd();
        }
        LeaveResult();
        EXPECT_EQ(Gui::Battle::PlayManageSingleton::Instance().BattleResultStatus,
                  Core::BattleResultStatus::WIN);
    }
}

TEST_F(BattlePlayTest, RetiringReturnsHomeAndAllowsTheNextQuest) {
    Fights.StartQuest(FirstQuest);
    WaitForFight();
    Player.Tap("Buttons/Speed");
    Retire();
    Player.ArriveHome();
    EXPECT_EQ(Engine::Clock::TimeScale(), 1);
    EXPECT_EQ(Gui::Battle::PlayManageSingleton::Instance().BattleResultStatus,
              Core::BattleResultStatus::RETIRE);
    Fights.StartQuest(FirstQuest);
    WaitForFight();
}

TEST_F(BattlePlayTest, RetiringBeforeTheFightSkipsItAndDisablesPausing) {
    Fights.StartQuest(FirstQuest);
    Player.Wait(1.8f); // the battle is being announced
    Retire();
    Player.Tap("Buttons/Pause/Button");
    Player.WaitUntil("the battle has closed", [] {
        EXPECT_NE(BattlePlayBaseView::BattlePlayStatus, BattleState::InBattle);
        return !Engine::Stage::Current().GetScenes().IsLoaded("BattlePlay");
    });
    EXPECT_EQ(Gui::Battle::PlayManageSingleton::Instance().BattleResultStatus,
              Core::BattleResultStatus::RETIRE);
    Player.ArriveHome();
}

TEST_F(BattlePlayTest, RetiringWhileUnitsWalkInStopsThem) {
    Fights.StartQuest(FirstQuest);
    Player.Wait(1.2f);
    Retire();
    const auto& leader = *Fights.View().CharaList->GetMainAliveArmies().front();
    Player.WaitUntil("the leader accepts defeat",
                     [&] { return leader.Animator->CurrentAnimationName() == "lose"; });
    const float place = leader.Position().X;
    EXPECT_LT(place, leader.InitPos.X);
    Player.Wait(1);
    EXPECT_EQ(leader.Position().X, place);
}

TEST_F(BattlePlayTest, VictoryCountsWithOnlyTheHelperLeft) {
    Fights.StartQuest(FirstQuest);
    for (int wave = 0; wave < 2; ++wave) {
        WaitForFight();
        Player.Wait(1);
        if (wave == 1) Fights.Defeat(Fights.View().CharaList->GetMainAliveArmies());
        Fights.Defeat(Fights.View().CharaList->GetAliveEnemies());
        WaitForEnd();
    }
    LeaveResult();
    const auto quests = Core::Library<CoreManager::Quest::QuestManager>();
    EXPECT_EQ(quests->GetUserQuestData(FirstQuest)->ClearCount, 1);
}

TEST_F(BattlePlayTest, RunningOutOfTimeLosesTheBattle) {
    Fights.StartQuest(FirstQuest);
    WaitForFight();
    Fights.View().Clock->InitRestTime(1);
    Player.WaitForScene("BattleResult", 20);
    EXPECT_EQ(Gui::Battle::PlayManageSingleton::Instance().BattleResultStatus,
              Core::BattleResultStatus::LOSE);
}

TEST_F(BattlePlayTest, FallingTogetherWithTheLastEnemyLosesTheBattle) {
    Fights.StartQuest(FirstQuest);
    WaitForFight();
    Player.Wait(1);
    Fights.Defeat(Fights.View().CharaList->GetAliveEnemies());
    Fights.Defeat(Fights.View().CharaList->GetWaveInAliveArmies());
    WaitForEnd();
    EXPECT_EQ(BattlePlayBaseView::BattlePlayStatus, BattleState::Lose);
}

TEST_F(BattlePlayTest, HelperDefeatedBetweenWavesStaysDead) {
    Fights.StartQuest(FirstQuest);
    WaitForFight();
    Player.Wait(1);
    const auto helpers = Fights.View().CharaList->GetSupAliveArmies();
    ASSERT_EQ(helpers.size(), 1U);
    Fights.Defeat(Fights.View().CharaList->GetAliveEnemies());
    WaitForEnd();
    Player.WaitUntil("the next wave is announced", [&] { return Fights.View().WaveCtr->MCurrentWave == 2; });
    Fights.Defeat(helpers);
    const Engine::Ptr<Gui::Battle::CharacterBase> fallen = Fights.View().CharaList->GetSupArmies().front();
    WaitForFight();
    EXPECT_EQ(fallen->ActionState, Gui::Battle::ActionState::Dead);
    Fights.WeakenEnemies(); // the others must still win
    WaitForEnd();
}

// The camera zooms in for each skill, and must zoom back out even if the last one is skipped.
TEST_F(BattlePlayTest, QueuedSkillsOfFallenUnitsAreSkipped) {
    Fights.StartRaid();
    WaitForFight();
    Player.Wait(2);
    const auto& view = Fights.View();
    const auto& eye = *view.CameraController->Host().GetComponent<Engine::Camera>();
    const float before = eye.Size();
    const auto five = view.CharaList->GetMainAliveArmies();
    using Queue = std::vector<size_t>;
    for (const Queue& queue : {Queue{0, 1}, Queue{2, 3, 4}}) {
        for (const size_t member : queue) {
            five[member]->SkillGauge->SetSkillInfo(1000);
            view.Commands->SkillOnclickCheck(five[member]->posIndex);
        }
        if (queue.size() == 2) Fights.Defeat({five[1]});
        for (size_t skill = 1; skill < queue.size(); ++skill) {
            Player.WaitUntil("the camera has zoomed in for a skill",
                             [&] { return Gui::Battle::CharacterBase::ArmySkilling && eye.Size() < before; });
            Player.WaitUntil("the skill is over", [] { return !Gui::Battle::CharacterBase::ArmySkilling; });
        }
        if (queue.size() == 3) Fights.Defeat({five[4]}); // just before its turn
        Player.Wait(1);
        EXPECT_EQ(eye.Size(), before);
    }
}

// A round whose time is up goes to the side with more HP left.
TEST_F(BattlePlayTest, WinningTwoOfThreeRoundsWinsAPlayerBattle) {
    Fights.StartPlayerBattle(CoreManager::PlayerBattle::PlayerBattleRuleType::ROUND_BATTLE, 13);
    for (const bool isWon : {true, false, true}) {
        WaitForFight();
        EXPECT_EQ(BattlePlayBaseView::BattlePlayStatus, BattleState::InBattle);
        isWon ? Fights.WeakenEnemies() : Fights.WeakenArmy();
        Fights.View().Clock->InitRestTime(0);
        WaitForEnd();
    }
    EXPECT_EQ(BattlePlayBaseView::BattlePlayStatus, BattleState::Win);
}

// The opponents are still standing when the time is up.
TEST_F(BattlePlayTest, WinningByTimeoutKeepsTheVictoryAnimation) {
    Fights.StartPlayerBattle(CoreManager::PlayerBattle::PlayerBattleRuleType::NORMAL_BATTLE, 5);
    WaitForFight();
    Player.Wait(2);
    Fights.WeakenEnemies();
    Fights.View().Clock->InitRestTime(0);
    WaitForEnd();
    Player.Wait(4);
    for (const auto& unit : Fights.View().CharaList->GetMainAliveArmies())
        EXPECT_EQ(unit->Animator->CurrentAnimationName(), "win");
}

// Without an EX skill, the fight resumes while the second team is still walking to its places.
TEST_F(BattlePlayTest, SecondTeamActsOnlyOnceInPlace) {
    Fights.StartEventBoss();
    WaitForFight();
    Player.Wait(1);
    Fights.Defeat(Fights.View().CharaList->GetMainAliveArmies());
    WaitForEnd();
    WaitForFight();
    const auto leader = Fights.View().CharaList->GetMainAliveArmies().front();
    Player.WaitUntil("the second team may act", [&] { return leader->CanAction; });
    EXPECT_EQ(leader->Position().X, leader->InitPos.X);
}

// Skills used before a round begins can already decide it.
TEST_F(BattlePlayTest, RoundDecidedBeforeItStartsCountsOnce) {
    Fights.StartPlayerBattle(CoreManager::PlayerBattle::PlayerBattleRuleType::ROUND_BATTLE, 13);
    Fights.Defeat(Fights.View().CharaList->GetAliveEnemies());
    WaitForFight();
    WaitForEnd();
    EXPECT_EQ(BattlePlayBaseView::BattlePlayStatus, BattleState::InWave);
}

// The end of the battle stays on the screen until the server has accepted the result, and nothing is lost.
TEST_F(BattlePlayTest, LostOrRefusedResultsCanBeResent) {
    Fights.StartQuest(FirstQuest);
    WaitForFight();
    Server.Faults().Next("battle/end", Server::Fault::Status(10043));
    Server.Faults().Next("battle/end", Server::Fault::Drop(), 6);
    Fights.WeakenArmy();
    Player.WaitFor("リトライ", 120);
    Player.SavePicture("BattleRetry");
    for (int i = 0; i < 20 && !Engine::Stage::Current().GetScenes().IsLoaded("BattleResult"); ++i) {
        if (Player.Sees("リトライ")) Player.Tap("リトライ");
        Player.Wait(3);
    }
    Player.WaitForScene("BattleResult");
}

TEST_F(BattlePlayTest, WinDuringMaintenanceCountsAtTheNextLogin) {
    Fights.StartQuest(FirstQuest);
    WaitForFight();
    Server.Faults().Next("battle/end", Server::Fault::HttpStatus(503));
    Fights.View().WaveCtr->WaveLoadOver = true;
    Fights.View().Win();
    Player.Tap("タイトルに戻る");
    Player.ComeHome();
    Player.WaitFor("前回の戦闘の結果を\n反映しました");
    Player.Wait(0.5f);
    Player.SavePicture("BattleLate");
    Player.Tap("Alert/Canvas/Window/Buttons/Yes");
    const auto quests = Core::Library<CoreManager::Quest::QuestManager>();
    EXPECT_EQ(quests->GetUserQuestData(FirstQuest)->ClearCount, 1);
}

TEST_F(BattlePlayTest, ReturningToTheTitleDuringASkillCleansUp) {
    Fights.StartRaid(); // long enough for a skill to be used
    WaitForFight();
    Player.Tap("Buttons/Auto");
    Player.Tap("Buttons/Speed");
    Player.WaitUntil(
        "a skill is used", [] { return Gui::Battle::CharacterBase::ArmySkilling; }, 60);
    Player.Wait(0.5f);
    Gui::LoadSceneHelper::ReturnToTitle();
    Player.ComeHome();
    EXPECT_EQ(Engine::Clock::TimeScale(), 1);
    Fights.StartRaid();
    WaitForFight();
    Player.WaitUntil(
        "a skill is used", [] { return Gui::Battle::CharacterBase::ArmySkilling; }, 60);
}

} // namespace
} // namespace Play
