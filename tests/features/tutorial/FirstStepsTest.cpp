#include "Places.h"
#include "engine/stage/Stage.h"
#include "engine/time/Clock.h"
#include "features/adventure/AdvUtils.h"
#include "features/quest/QuestManager.h"
#include "features/quest/screens/QuestContext.h"
#include "features/tips/widgets/FreeTipsUtility.h"
#include "features/town/TownManager.h"
#include "features/town/widgets/map/MapCharacterController.h"
#include "features/town/widgets/map/MapCharacterHudController.h"
#include "features/town/widgets/map/MapCharacterManager.h"
#include "features/town/widgets/map/TownMap.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "scenes/LoadSceneHelper.h"
#include "tests/play/RestlessPlayer.h"
#include "texts/QuestMessages.h"

#include <gtest/gtest.h>

namespace Play {

namespace {

void BeginTheGame(Tourist& player) {
    player.WaitFor("Ui/Start", 60);
    player.Tap("Ui/Start");
    player.Wait(0.5f);
    if (player.Sees("Consent/Box")) {
        player.Tap("Consent/Box");
        player.Tap("同意する");
    }
    player.WaitUntil(
        "the first steps begin",
        [&] { return player.Sees("開始する") || Engine::Stage::Current().GetScenes().IsLoaded("Tutorial"); },
        60);
    if (player.Sees("開始する")) player.Tap("開始する");
    player.WaitForScene("Tutorial");
}

} // namespace

// A player who starts the game for the first time.
class FirstStepsTest : public testing::TestWithParam<Engine::Window::Format> {
protected:
    static int32_t Step() { return CoreManager::User::Player().UserInfo->TutorialStep; }

    void SkipStory(const std::string& picture) {
        Player.WaitFor("Story/Game/Window");
        Player.Wait(1.5f);
        Player.Look(picture);
        Player.Tap("Buttons/Skip");
        Player.Tap("はい");
        Player.WaitUntil("the story is over", [] { return !Gui::AdvUtils::IsPlaying(); });
    }

    void ReadTips(const std::string& picture) {
        Player.WaitFor("Viewer/Window/Close", 60);
        Player.Wait(0.5f);
        Player.Look(picture);
        Player.Tap("Viewer/Window/Close");
        Player.WaitUntilGone("Viewer/Window");
    }

    void Fight(int stage) {
        const std::string number = std::to_string(stage);
        Player.Tap(number + "/Touch");
        Player.Tap("部隊を選ぶ");
        Player.Tap("出撃");
        SkipStory("FirstSteps" + number + "Before");
        Player.WaitForScene("BattlePlay");
        Player.WaitForScene("BattleResult", 300);
        while (!Gui::AdvUtils::IsPlaying()) {
            Player.WaitUntil("the next result or a story appears",
                             [&] { return Gui::AdvUtils::IsPlaying() || Player.Sees("Frame/Confirm"); });
            if (!Gui::AdvUtils::IsPlaying()) Player.Tap("Frame/Confirm");
            Player.Wait(2);
        }
        SkipStory("FirstSteps" + number + "After");
    }

    LocalServer Server{VELMORA_SOURCE_DIR "/content", true};
    Tourist Player{Server, GetParam()};
};

TEST_P(FirstStepsTest, LeadFromTheTitleIntoTheTown) {
    BeginTheGame(Player);
    Player.Tap("Name/Field");
    Player.Type("ミナト");
    Player.Wait(0.5f);
    Player.Look("FirstStepsName");
    Player.Tap("決定");
    SkipStory("FirstStepsPrologue");
    ReadTips("FirstStepsMap");
    EXPECT_EQ(Step(), 2);
    Fight(1);

    // Players who stop here continue here the next time.
    ReadTips("FirstStepsSecond");
    EXPECT_EQ(Step(), 3);
    Gui::LoadSceneHelper::ReturnToTitle();
    BeginTheGame(Player);
    ReadTips("FirstStepsAgain");
    Fight(2);
    Player.WaitFor("Home/Player", 60);
    ReadTips("FirstStepsHome");
    EXPECT_GE(Step(), 4);
    EXPECT_EQ(Player.TakeErrors(), std::vector<std::string>{});
}

TEST(FirstStepsRandomInputTest, LeadHomeDespiteRandomTaps) {
    LocalServer server{VELMORA_SOURCE_DIR "/content", true};
    RestlessPlayer player(server, 1);
    BeginTheGame(player);
    for (int action = 0; action < 2000 && !player.Sees("Home/Player"); ++action) player.ActRandomly();
    player.WaitFor("Home/Player");
    EXPECT_EQ(player.TakeErrors(), std::vector<std::string>{});
}

namespace {

// Does what the screen says, and nothing else.
void FollowInstructions(Player& player) {
    using CoreManager::Town::TownUnitActionType;
    const auto tapBubble = [](TownUnitActionType offer) {
        const auto people = Engine::Stage::Current().FindComponent<Gui::Town::MapCharacterManager>();
        for (const auto& one : people->Host().GetComponentsBelow<Gui::Town::MapCharacterController>())
            if (one->Hud().IsHudOpened() && one->Hud().GetHudType() == offer) return one->SelectUnit();
    };
    if (player.Sees("ハートの吹き出しをタップしてみましょう")) tapBubble(TownUnitActionType::FEALTY_UP_SELF);
    if (player.Sees("電球の吹き出しをタップしてみましょう")) tapBubble(TownUnitActionType::PROPOSAL_BUILD);
    if (player.Sees("Consent/Box") && !player.Sees("Consent/Box/Mark")) return player.Tap("Consent/Box");
    if (player.Sees("Name/Field")) {
        player.Tap("Name/Field");
        player.Type("ミナト");
    }
    for (const char* step : {"Viewer/Window/Close", "はい", "Buttons/Skip", "同意する", "開始する",
                             "Ui/Start", "決定", "Result/Left", "Frame/Confirm", "出撃", "部隊を選ぶ"})
        if (player.Sees(step)) return player.Tap(step);
    if (player.Sees("スカウトで新しい仲間を迎えましょう")) return player.Tap("Row/Gacha");
    if (player.Sees("Gacha/Top/Page")) return player.Tap("Header/Return");
    for (const std::string quest : {"2", "1"})
        if (player.Sees(quest + "/New")) return player.Tap(quest + "/Touch");
}

} // namespace

TEST(FirstStepsRestartTest, ContinueAfterEveryRestart) {
    LocalServer server(VELMORA_SOURCE_DIR "/content", true);
    const std::filesystem::path data = std::filesystem::path(testing::TempDir()) / "velmora-busy";
    std::filesystem::remove_all(data);
    bool isOver = false;
    for (float patience = 25; !isOver && patience < 2000; patience *= 1.3f) {
        Player player({.Data = data, .Server = &server});
        const float end = Engine::Clock::RealSeconds() + patience;
        while (!isOver && Engine::Clock::RealSeconds() < end) {
            player.Wait(0.7f);
            try {
                FollowInstructions(player);
            } catch (const std::exception&) { // the button has gone in the meantime
            }
            isOver = player.Sees("SideMenu/Panel/Toggle");
        }
    }
    EXPECT_TRUE(isOver);
    std::filesystem::remove_all(data);
}

// Some buildings and the sources of materials lead to quests, but the guide of the first steps couldn't go on
// from there.
TEST(FirstStepsTownTest, DoNotOpenQuestsFromTheTown) {
    LocalServer server;
    Tourist player(server, Engine::Window::Formats[0]);
    player.ComeHome();
    CoreManager::User::Player().UserInfo->IsFinishedTutorial = false;
    auto& map = *Engine::Stage::Current().FindComponent<Gui::Town::TownMap>()->mapManager;
    map.CreateNewBuilding(
        CoreManager::Town::TownManager::CreateUserFacilities(
            Engine::Json::Parse(R"([{"objectCd": "circle", "facilityId": 5, "level": 1, "x": 13, "y": 14}])"))
            .at(0));
    player.Wait(2);
    const std::function<void()> ways[] = {
        [&] {
            map.GetTransforomFromCd("circle")->Send("SelectUnit");
            player.Tap("Menu/Panel/Buttons/Right");
        },
        [] {
            Gui::Quest::QuestContext::OpenQuest(
                Gui::MoveScenePoint::Home,
                Core::Library<CoreManager::Quest::QuestManager>()->GetUserQuestData(100101));
        }};
    for (const auto& go : ways) {
        go();
        player.WaitFor(Gui::MessageConstants::QuestAfterFirstSteps);
        player.Wait(0.5f);
        player.Tap("Alert/Canvas/Window/Buttons/No");
        player.WaitUntilGone("Alert/Canvas/Window");
        EXPECT_TRUE(player.Sees("Home/Player"));
    }
}

INSTANTIATE_TEST_SUITE_P(EverySize, FirstStepsTest, testing::ValuesIn(Engine::Window::Formats),
                         [](const auto& size) { return std::to_string(size.param.Width); });

} // namespace Play
