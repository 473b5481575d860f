#include "engine/time/Clock.h"
#include "tests/scenes/SceneWorld.h"
#include "ui/AlertPopupManager.h"

namespace Play {

using Gui::AlertPopupManager;
using Gui::PopupType;

class AlertPopupTest : public testing::Test {
protected:
    void TearDown() override { EXPECT_EQ(World.TakeErrors(), std::vector<std::string>{}); }

    std::function<void()> Tell(const char* what) {
        return [this, what] { Told += what; };
    }

    SceneWorld World;
    AlertPopupManager& Alert = *AlertPopupManager::Instance();
    std::string Told;
};

TEST_F(AlertPopupTest, ReopeningDropsTheEarlierCallbacks) {
    Alert.OpenAlertPopup(PopupType::OneButton, "A", "", "はい", Tell("A"));
    World.Wait(0.1f);
    Alert.OpenAlertPopup(PopupType::OneButton, "B", "", "はい", [this] {
        Told += "B";
        Alert.OpenAlertPopup(PopupType::TwoButton, "C", "", "はい", Tell("C"), "いいえ", Tell("c"));
    });
    World.Wait(0.2f);
    World.TapAt({20, 20}); // outside the window
    EXPECT_EQ(Told, "");
    World.Tap("はい");
    World.Wait(1);
    EXPECT_TRUE(Alert.IsActivedAlertPopup());
    EXPECT_EQ(Told, "B");
    World.Tap("いいえ");
    EXPECT_EQ(Told, "Bc");
    EXPECT_FALSE(Alert.IsActivedAlertPopup());
}

TEST_F(AlertPopupTest, RequiredQuestionReopensUntilAnswered) {
    Alert.AskUntilAnswered(
        [this] { Alert.OpenAlertPopup(PopupType::OneButton, "A", "", "もう一度", Tell("A")); });
    AlertPopupManager::Show("B");
    World.Tap("戻る");
    World.Tap("もう一度");
    EXPECT_EQ(Told, "A");
    EXPECT_FALSE(Alert.IsActivedAlertPopup());
    AlertPopupManager::Show("C");
    World.Tap("戻る");
    EXPECT_FALSE(Alert.IsActivedAlertPopup());
}

TEST_F(AlertPopupTest, EachTypeOffersItsOwnAnswers) {
    struct Case {
        PopupType Type;
        const char *Yes, *No, *Third, *Cross, *Beside; // "-": there is none, or it does nothing
    };
    for (const float timeScale : {1.0f, 0.0f})
        for (const Case& test : {Case{PopupType::OneButton, "yes", "-", "-", "-", "yes"},
                                 Case{PopupType::OneButtonBack, "yes", "-", "-", "-", "yes"},
                                 Case{PopupType::TwoButton, "yes", "no", "-", "-", "no"},
                                 Case{PopupType::ThreeButton, "yes", "no", "third", "-", "no"},
                                 Case{PopupType::CloseButton, "-", "-", "-", "no", "-"}}) {
            Engine::Clock::SetTimeScale(timeScale);
            const auto answer = [&](const std::string& where, bool cancelable = true) {
                Told = "-";
                const auto tell = [this](const char* what) { return [this, what] { Told = what; }; };
                Alert.OpenAlertPopup(test.Type, "どうする？", "", "はい", tell("yes"), "いいえ", tell("no"),
                                     "ほか", tell("third"), cancelable);
                World.Wait(0.4f);
                if (where.empty())
                    World.TapAt({20, 20});
                else if (World.Sees(where))
                    World.Tap(where);
                Alert.ClosePopup();
                return Told;
            };
            EXPECT_EQ(answer("はい"), test.Yes);
            EXPECT_EQ(answer("いいえ"), test.No);
            EXPECT_EQ(answer("ほか"), test.Third);
            EXPECT_EQ(answer("Window/Close"), test.Cross);
            EXPECT_EQ(answer(""), test.Beside);
            EXPECT_EQ(answer("", false), "-");
        }
}

TEST_F(AlertPopupTest, PaymentDetailsLeadBackToTheQuestion) {
    for (int time = 0; time < 2; ++time) { // the transaction button must be there the second time, too
        std::function<void()> showAgain;
        Alert.OpenAlertPopup(PopupType::TwoButton, "50個使用しますか？", "確認", "はい", Tell("yes"),
                             "いいえ", {}, "", {}, true,
                             [&](std::function<void()> back) { showAgain = std::move(back); });
        World.Tap("Window/Transaction");
        EXPECT_FALSE(World.Sees("はい"));
        EXPECT_TRUE(Alert.IsActivedAlertPopup());
        showAgain();
        World.Tap("はい");
        showAgain(); // already closed, so it stays closed
        EXPECT_FALSE(World.Sees("はい"));
    }
    EXPECT_EQ(Told, "yesyes");
}

TEST_F(AlertPopupTest, TappingOnAnswersNoQuestion) {
    const auto ask = [this](const std::string& message) {
        AlertPopupManager::Ask(message, {.Then = Tell("yes"), .Otherwise = Tell("no")});
        World.Wait(0.5f);
    };
    ask("売却しますか？");
    const Engine::Vector2 usualPlace = World.PlaceOf("はい");
    Alert.ClosePopup();
    for (const float beside : {-45.0f, 0.0f, 39.0f, 45.0f})
        for (const char* const message : {"売却しますか？", "売却しますか？\n\n\n\n"}) {
            const Engine::Vector2 place = usualPlace + Engine::Vector2(0, beside);
            World.TapAt(place);
            ask(message);
            for (const float tremble : {0.0f, 25.0f, -25.0f})
                World.TapAt(place + Engine::Vector2(0, tremble));
            EXPECT_EQ(Told.find("yes"), std::string::npos) << beside << message;
            Alert.ClosePopup();
        }
    Told.clear();
    World.TapAt({20, 20});
    ask("売却しますか？");
    EXPECT_EQ(World.PlaceOf("はい"), usualPlace);
    World.Tap("はい");
    EXPECT_EQ(Told, "yes");

    World.TapAt(usualPlace);
    ask("売却しますか？");                     // opens beside it
    AlertPopupManager::Show("接続できません"); // instead of the question
    World.Wait(0.5f);
    EXPECT_EQ(World.PlaceOf("戻る").Y, usualPlace.Y);
}

} // namespace Play
