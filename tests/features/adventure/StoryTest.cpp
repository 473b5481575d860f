#include "engine/audio/AudioListener.h"
#include "engine/figure/Figure.h"
#include "engine/stage/Stage.h"
#include "features/adventure/AdvUtils.h"
#include "features/adventure/screens/CustomScenarioBoot.h"
#include "features/adventure/screens/CustomScenarioMainGame.h"
#include "features/adventure/screens/ScenarioListContext.h"
#include "features/adventure/story/StoryPlayer.h"
#include "features/adventure/story/StoryStage.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/LoadingViewManager.h"
#include "tests/play/NewPlayerChange.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {

using Gui::AdvUtils;
using Gui::Adventure::StoryPlayer;
using Gui::Adventure::StoryStage;

namespace {

void Tell(int32_t story, int* ended) {
    AdvUtils::StartScenario(story, [ended] {
        ++*ended;
        Gui::LoadingViewManager::Instance()->CloseLoadingWindow();
    });
}

// Replays the prologue from the list of stories, and tries all the buttons.
const TourStop stories([](Tourist& tourist) {
    Gui::ScenarioList::ScenarioListContext::Open(Gui::MoveScenePoint::Home);
    tourist.WaitFor("Header/Return");
    tourist.Wait(1);
    tourist.Tap("Areas/List/View/Content/0/Card");
    tourist.Wait(0.5f);
    tourist.Look("ScenarioList");
    tourist.Tap("Stories/List/View/Content/0/Card/Play");
    tourist.WaitFor("Story/Game/Window");
    tourist.Wait(2);
    tourist.Look("Story");
    tourist.Tap("Buttons/Auto");
    tourist.WaitFor("Answers/First", 90);
    tourist.Wait(0.5f);
    tourist.Look("StoryAnswers");
    tourist.Tap("Answers/First");
    tourist.WaitFor("ニンベット", 90);
    tourist.Wait(0.9f);
    tourist.Look("StoryTwo");
    tourist.Tap("Buttons/Log");
    tourist.Wait(0.5f);
    tourist.Look("StoryLog");
    tourist.Tap("Log/Close");
    tourist.Tap("Buttons/Hide");
    tourist.Wait(0.5f);
    tourist.Look("StoryHidden");
    tourist.Tap("Game/Touch");
    tourist.Tap("Buttons/Skip");
    tourist.Wait(0.5f);
    tourist.Look("StorySkip");
    tourist.Tap("はい");
    tourist.WaitFor("Header/Return");
    tourist.Wait(0.5f);
    tourist.Tap("Header/Return");
    tourist.WaitFor("Home/Player");
    tourist.Wait(1);
});

} // namespace

class StoryTest : public testing::Test {
protected:
    StoryTest() { Player.ComeHome(); }

    static bool IsGameHeard() {
        return Engine::Stage::Current().FindComponent<Engine::AudioListener>()->IsEnabled();
    }
    void ReadToTheEnd() {
        Player.WaitFor("Story/Game/Window");
        Player.Wait(0.5f); // the loading window is gone
        Player.Tap("Buttons/Fast");
        Player.WaitUntil(
            "the story is over", [] { return !AdvUtils::IsPlaying(); }, 60);
        Player.Wait(0.5f);
    }

    LocalServer Server;
    Tourist Player{Server, Engine::Window::Formats[0]};
};

TEST_F(StoryTest, PlaysOnceAndReturnsToTheGame) {
    int ended = 0, other = 0;
    Tell(0, &ended);
    EXPECT_EQ(ended, 1) << "without a story, the callback runs at once";
    Server.Faults().Next("stories/*", Server::Fault::Drop(), 2); // lost on its way, twice
    Tell(100002, &ended);
    Tell(100001, &other); // one at a time
    EXPECT_FALSE(IsGameHeard());
    ReadToTheEnd();
    EXPECT_EQ(ended, 2);
    EXPECT_EQ(other, 0);
    EXPECT_TRUE(IsGameHeard());
    EXPECT_FALSE(Engine::Stage::Current().GetScenes().IsLoaded("Story"));
    AdvUtils::EndScenario();
    EXPECT_EQ(ended, 2);
    EXPECT_EQ(Player.TakeErrors(), std::vector<std::string>{});
}

TEST_F(StoryTest, StartsAfterTheLoadingHintHasBeenRead) {
    Gui::LoadingViewManager& loading = *Gui::LoadingViewManager::Instance();
    loading.ActiveSceneLoadingWindow("Quest", CoreManager::Tips::TipsParam::None);
    Player.WaitUntil("a hint is shown", [&] { return loading.tipsWaitKeepTime() > 0; });
    int ended = 0;
    Tell(100002, &ended);
    Player.WaitFor("Story/Game/Window");
    EXPECT_FALSE(loading.IsLoadingActived());
}

TEST_F(StoryTest, SkipsMissingAndInvalidStories) {
    int ended = 0;
    Tell(999, &ended); // no such story
    Player.WaitUntil("the missing story is skipped", [&] { return ended == 1; });
    Server.Files().Publish("stories/0/998.txt", "@format disk");
    Tell(998, &ended);
    Player.WaitUntil("the invalid story is skipped", [&] { return ended == 2; });
    EXPECT_TRUE(IsGameHeard());

    // One story may follow another at once.
    AdvUtils::StartScenario(997, [&] { Tell(100002, &ended); });
    ReadToTheEnd();
    EXPECT_EQ(ended, 3);
}

TEST_F(StoryTest, CharactersFaceEachOther) {
    int ended = 0;
    Tell(100009, &ended); // with a dragon: the drawings of bosses look left
    Player.WaitFor("来るな。風を、動かすな。");
    Player.Wait(1);
    const auto stage = Engine::Stage::Current().FindComponent<StoryStage>();
    const auto people = stage->Host().GetComponentsBelow<Engine::Figure>();
    EXPECT_EQ(people.size(), 2U);
    for (const auto& person : people) EXPECT_EQ(person->IsFacingLeft(), person->Host().LocalPosition().X > 0);
}

TEST_F(StoryTest, IsCancelledByReturningToTheTitle) {
    int ended = 0;
    Tell(100001, &ended);
    Player.WaitFor("Story/Game/Window");
    Gui::LoadSceneHelper::ReturnToTitle();
    Player.WaitFor("Ui/Start", 60);
    EXPECT_FALSE(AdvUtils::IsPlaying());
    EXPECT_TRUE(IsGameHeard());
    Player.ComeHome();
    Tell(100002, &ended);
    ReadToTheEnd();
    EXPECT_EQ(ended, 1);
}

TEST_F(StoryTest, WaitsForAnswersAndPausesAutoPlay) {
    Server.Files().Publish("stories/0/996.txt",
                           "@cast リオ 101\nリオ: <b>{name}</b>\n> はい = yes\n> いいえ = no\n"
                           "@mark no\n: 残念。\n@go end\n@mark yes\n: よかった。\n@mark end");
    int ended = 0;
    Tell(996, &ended);
    Player.WaitFor("Story/Game/Window");
    const auto story = Engine::Stage::Current().FindComponent<StoryPlayer>();
    story->SetSkip(true);
    Player.WaitFor("Answers/First");
    EXPECT_FALSE(story->IsSkip());
    EXPECT_FALSE(Player.Sees("Window/Next")) << "a tap can't skip a question";
    EXPECT_TRUE(Player.Sees("<b>ミナト2</b>")); // tags are shown literally
    Player.Tap("Buttons/Log");
    Player.Wait(5);
    Player.Tap("Log/Close");
    Player.Tap("Answers/First");
    Player.WaitFor("よかった。");
    Player.Tap("Buttons/Hide");
    story->SetAutoPage(true);
    Player.Wait(10);
    EXPECT_TRUE(AdvUtils::IsPlaying());
    Player.Tap("Game/Touch");
    Player.Tap("Buttons/Skip");
    Player.Wait(10);
    EXPECT_TRUE(AdvUtils::IsPlaying());
    Player.Tap("いいえ");
    Player.WaitUntil("the story is over", [&] { return ended == 1; });
}

TEST_F(StoryTest, ReplaysOneSceneWithTheStageAsItWas) {
    Server.Files().Publish("stories/0/995.txt",
                           "@cast リオ 101\n@place quest_bg_105\n@enter リオ left\n: 始まり。\n@mark middle\n"
                           "リオ: ここから。\n@mark next\n: 次の場面。");
    int ended = 0;
    Tell(995, &ended);
    Engine::Stage& stage = Engine::Stage::Current();
    Player.WaitUntil("the scene is open", [&] { return stage.GetScenes().IsLoaded("Story"); });
    const auto boot = stage.FindComponent<Gui::Adventure::CustomScenarioBoot>();
    boot->StopAllRoutines(); // it would play the whole story
    const auto story = stage.FindComponent<StoryPlayer>();
    Player.WaitUntil("the story is loaded", [&] { return !story->IsWaitBootLoading(); });
    Gui::LoadingViewManager::Instance()->CloseLoadingWindow();
    const auto game =
        boot->Host().GetComponentBelow<Gui::Adventure::CustomScenarioMainGame>(/*withHidden=*/true);
    game->OpenSceneGallery("middle", [] { AdvUtils::EndScenario(); });
    Player.WaitFor("ここから。");
    Player.Wait(1);
    Player.Look("StoryScene");
    EXPECT_EQ(stage.FindComponent<StoryStage>()->Host().GetComponentsBelow<Engine::Figure>().size(), 1U);
    Player.Tap("Game/Touch");
    Player.WaitUntil("the scene is over", [&] { return ended == 1; });
}

TEST(OpeningStoryTest, PlaysOnlyOnTheFirstVisitToAnEvent) {
    LocalServer server(ContentWith({{"additionalAdventures.json", R"("adventure_id": 200002, "isRead": 1)",
                                     R"("adventure_id": 200002, "isRead": 0)"}}));
    Tourist player(server, Engine::Window::Formats[0]);
    player.ComeHome();
    player.Tap("Content/Quest");
    player.Tap("Window/Event");
    player.Tap("見に行く");
    player.WaitUntil("the story begins behind the loading window", [&] {
        EXPECT_TRUE(Gui::LoadingViewManager::Instance()->IsLoadingActived());
        return AdvUtils::IsPlaying();
    });
    player.WaitFor("Story/Game/Window");
    player.Wait(0.5f);
    player.Tap("Buttons/Fast");
    player.WaitFor("Special/Next", 60);
    player.Wait(1);
    player.Tap("Header/Return");
    player.Tap("Top/Window/Event");
    player.Tap("見に行く");
    player.WaitFor("Special/Next");
    player.Wait(1);
    EXPECT_FALSE(AdvUtils::IsPlaying());
    EXPECT_EQ(player.TakeErrors(), std::vector<std::string>{});
}

} // namespace Play
