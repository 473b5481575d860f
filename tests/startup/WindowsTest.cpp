#include "engine/draw/Window.h"
#include "startup/ErrorCanvasmanager.h"
#include "startup/LoadSceneHelper.h"
#include "startup/LoadingViewManager.h"
#include "startup/MoveSceneHelper.h"
#include "tests/play/Player.h"
#include "ui/AlertPopupManager.h"
#include "ui/EventSystemUtils.h"

#include <gtest/gtest.h>

namespace WindowsTests {

using namespace Gui;

// As the boot scene's root does.
class StaysLoaded : public Engine::Component {
    COMPONENT(StaysLoaded)
public:
    void OnCreated() override { Engine::Stage::Current().GetScenes().KeepForever(Host()); }
};
COMPONENT_TYPE(StaysLoaded, Engine::Component);

// Somebody in front of a quiet screen over which all these windows open.
class WindowsTest : public testing::Test {
protected:
    explicit WindowsTest(Engine::Window::Format format = Engine::Window::Formats[0])
        : Player({.FirstScene = "Lasting",
                  .Format = format,
                  .Scenes = VELMORA_SOURCE_DIR "/tests/startup/scenes"}) {
        Player.WaitForScene("Lasting");
        LoadSceneHelper::Instance()->LoadScene("Home", SceneLoadType::Load, SceneLoadModel::Single);
        Player.WaitForScene("Home");
    }
    void TearDown() override { EXPECT_EQ(Player.TakeErrors(), std::vector<std::string>{}); }

    Play::Player Player;
};

TEST_F(WindowsTest, OneBoxReopenedAnswersForTheLastOnly) {
    AlertPopupManager& alert = *AlertPopupManager::Instance();
    std::string told;
    const auto tell = [&](const char* what) { return [&told, what] { told += what; }; };
    alert.OpenAlertPopup(PopupType::OneButton, "A", "", "はい", tell("A"));
    Player.Wait(0.1f);
    alert.OpenAlertPopup(PopupType::OneButton, "B", "", "はい", [&] {
        told += "B";
        alert.OpenAlertPopup(PopupType::TwoButton, "C", "", "はい", tell("C"), "いいえ", tell("c"));
    });
    Player.Wait(0.2f);
    Player.TapAt({667, 300});
    EXPECT_EQ(told, "");
    Player.Tap("はい");
    EXPECT_EQ(told, "B");
    Player.Wait(1);
    EXPECT_TRUE(alert.IsActivedAlertPopup());
    EXPECT_EQ(told, "B");
    Player.Tap("いいえ");
    EXPECT_EQ(told, "Bc");
    EXPECT_FALSE(alert.IsActivedAlertPopup());
}

} // namespace WindowsTests
