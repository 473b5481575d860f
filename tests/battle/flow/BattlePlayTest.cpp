#include "battle/flow/BattleClock.h"
#include "battle/session/PlayManageSingleton.h"
#include "battle/units/CharacterBase.h"
#include "engine/stage/Stage.h"
#include "engine/time/Clock.h"
#include "scenes/LoadSceneHelper.h"
#include "tests/battle/flow/Battles.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {
namespace {

constexpr int32_t FirstQuest = 100101;

// Battles as a player meets them, and all that breaks them off. Each ends with the player going on to play.
class BattlePlayTest : public testing::Test {
protected:
    BattlePlayTest() : Somebody(Server, Engine::Window::Formats[0]), Fights(Somebody) { Somebody.ComeHome(); }
    ~BattlePlayTest() override { EXPECT_EQ(Somebody.TakeErrors(), std::vector<std::string>{}); }

    void WaitForFight() {
        Somebody.WaitUntil("the fight has begun", [] {
            return Gui::Battle::BattlePlayBaseView::BattlePlayStatus == Gui::Battle::BattleState::InBattle;
        });
    }
    void WinNow() {
        WaitForFight();
        Somebody.Wait(1);
        Fights.WeakenEnemies();
    }
    void Retire() {
        Somebody.Tap("Buttons/Pause/Button");
        Somebody.Tap("Menu/Window/Retire");
        Somebody.Tap("はい");
    }

    // Taps through whatever the result shows.
    void LeaveResult() {
        Somebody.WaitForScene("BattleResult", 60);
        for (int i = 0; i < 20 && Engine::Stage::Current().GetScenes().IsLoaded("BattleResult"); ++i) {
            if (Somebody.Sees("Frame/Confirm")) Somebody.Tap("Frame/Confirm");
            Somebody.Wait(2);
        }
        Somebody.WaitForScene("Quest");
    }

    LocalServer Server;
    Tourist Somebody;
    Battles Fights;
};

TEST_F(BattlePlayTest, AQuestIsWonAndTheNextBeginsAtOnce) {
    for (int i = 0; i < 2; ++i) {
        Fights.StartQuest(FirstQuest);
        Somebody.Tap("Buttons/Auto");
        Somebody.Tap("Buttons/Speed");
        for (int wave = 0; wave < 2; ++wave) {
            WinNow();
            Somebody.WaitUntil(
                "the wave is over",
                [] {
                    return Gui::Battle::BattlePlayBaseView::BattlePlayStatus !=
                           Gui::Battle::BattleState::InBattle;
                },
                60);
        }
        LeaveResult();
        EXPECT_EQ(Gui::Battle::PlayManageSingleton::Instance().BattleResultStatus,
                  Core::BattleResultStatus::WIN);
    }
}

TEST_F(BattlePlayTest, WhoGivesUpPlaysOn) {
    Fights.StartQuest(FirstQuest);
    WaitForFight();
    Somebody.Tap("Buttons/Speed");
    Retire();
    Somebody.ArriveHome();
    EXPECT_EQ(Engine::Clock::TimeScale(), 1);
    EXPECT_EQ(Gui::Battle::PlayManageSingleton::Instance().BattleResultStatus,
              Core::BattleResultStatus::RETIRE);
    Fights.StartQuest(FirstQuest);
    WaitForFight();
}

TEST_F(BattlePlayTest, WhenTheTimeIsUpTheBattleIsLost) {
    Fights.StartQuest(FirstQuest);
    WaitForFight();
    Fights.View().Clock->InitRestTime(1);
    Somebody.WaitForScene("BattleResult", 20);
    EXPECT_EQ(Gui::Battle::PlayManageSingleton::Instance().BattleResultStatus,
              Core::BattleResultStatus::LOSE);
}

// The end stays on the screen until the server has taken the result, and nothing of it is lost.
TEST_F(BattlePlayTest, AResultThatIsLostOrRefusedCanBeSentAgain) {
    Fights.StartQuest(FirstQuest);
    WaitForFight();
    Server.Faults().Next("battle/end", Server::Fault::Status(10033));
    Server.Faults().Next("battle/end", Server::Fault::Drop(), 6);
    Fights.WeakenArmy();
    Somebody.WaitFor("リトライ", 120);
    Somebody.SavePicture("BattleRetry");
    for (int i = 0; i < 20 && !Engine::Stage::Current().GetScenes().IsLoaded("BattleResult"); ++i) {
        if (Somebody.Sees("リトライ")) Somebody.Tap("リトライ");
        Somebody.Wait(3);
    }
    Somebody.WaitForScene("BattleResult");
}

TEST_F(BattlePlayTest, BackToTheTitleInTheMiddleOfASkillNothingIsLeftBehind) {
    Fights.StartQuest(FirstQuest);
    WaitForFight();
    Somebody.Tap("Buttons/Auto");
    Somebody.Tap("Buttons/Speed");
    Somebody.WaitUntil(
        "a skill is used", [] { return Gui::Battle::CharacterBase::ArmySkilling; }, 60);
    Somebody.Wait(0.5f);
    Gui::LoadSceneHelper::ReturnToTitle();
    Somebody.ComeHome();
    EXPECT_EQ(Engine::Clock::TimeScale(), 1);
    Fights.StartQuest(FirstQuest);
    WaitForFight();
    Somebody.WaitUntil(
        "a skill is used", [] { return Gui::Battle::CharacterBase::ArmySkilling; }, 60);
}

} // namespace
} // namespace Play
