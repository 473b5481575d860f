#include "Places.h"
#include "engine/ProgramWide.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/stage/Stage.h"
#include "engine/storage/DataFolder.h"
#include "engine/time/Clock.h"
#include "engine/widgets/InputField.h"
#include "engine/widgets/Slider.h"
#include "framework/debug/DebugLineWindow.h"
#include "framework/debug/DebugLog.h"
#include "framework/debug/DebugUiManager.h"
#include "framework/debug/PerfHud.h"
#include "framework/debug/ProfilerUtils.h"
#include "tests/play/Player.h"

#include <gtest/gtest.h>

#include <fstream>

namespace Play {

using Core::DebugLog;
using Engine::Clock;
using Engine::Stage;

// Stays in the scene, where the base class would destroy itself.
class LastingDebugUi : public Core::DebugUiManager {
    COMPONENT(LastingDebugUi)
public:
    void OnCreated() override {}
};
COMPONENT_TYPE(LastingDebugUi, Core::DebugUiManager);

class SilentConsole : public Engine::Component, public Core::DebugConsole {
    COMPONENT(SilentConsole)
public:
    std::string Asked;
    void Show(bool needsEntryCode) override { Asked += needsEntryCode ? "show, " : "show to anyone, "; }
    void Hide() override { Asked += "hide, "; }
};
COMPONENT_TYPE(SilentConsole, Engine::Component);

class DebugToolsTest : public testing::Test {
protected:
    DebugToolsTest() { player.WaitForScene("DebugTools"); }

    std::string TextOf(const std::string& name) const {
        return player.Find(name)->GetComponent<Engine::Label>()->Text();
    }

    Player player{{.FirstScene = "DebugTools", .Scenes = VELMORA_SOURCE_DIR "/tests/framework/scenes"}};
};

TEST_F(DebugToolsTest, ShowsAllToolsAtOnce) {
    player.Wait(1.5f);
    DebugLog::I("the game has begun", false);
    DebugLog::W("a <b>warning</b>", false);
    for (int line = 1; line < 12; ++line) DebugLog::D("line " + std::to_string(line), false);
    DebugLog::E("something broke, and it takes a rather long line to say what it was that broke", false);
    player.Tap("MapLine");
    Stage::Current().FindComponent<LastingDebugUi>()->OnClickTest();
    player.Wait(1);
    player.SavePicture("DebugTools");
    EXPECT_EQ(player.TakeErrors(), std::vector<std::string>{});
}

TEST_F(DebugToolsTest, FpsDisplayShowsAverageAndExtremes) {
    const auto meter = Stage::Current().FindComponent<Core::PerfHud>();
    const auto colour = [&] { return player.Find("Fps")->GetComponent<Engine::Label>()->GetColour(); };
    meter->UpdateFpsValue(45);
    player.Wait(0.02f);
    EXPECT_EQ(TextOf("Fps"), "FPS: 45\nAVG: 45\nMIN: 45\tMAX: 45");
    const Engine::Colour calm = colour();
    meter->UpdateFpsValue(30);
    EXPECT_EQ(colour(), calm);
    meter->UpdateFpsValue(29);
    const Engine::Colour warning = colour();
    EXPECT_NE(warning, calm);
    meter->UpdateFpsValue(10);
    EXPECT_NE(colour(), warning);
    player.Wait(0.02f);
    EXPECT_EQ(TextOf("Fps"), "FPS: 10\nAVG: 28\nMIN: 10\tMAX: 45"); // 28.5 rounds to the even number
    EXPECT_TRUE(TextOf("Memory").starts_with("MEM (total): "));
}

TEST_F(DebugToolsTest, LogFiltersByLevel) {
    DebugLog::I("note", false);
    DebugLog::W("careful", false);
    DebugLog::V("detail", false);
    DebugLog::E("broken", false);
    EXPECT_EQ(std::ranges::count(DebugLog::ShownText(), '\n'), 2);
    player.Tap("Log/Window/Level");
    player.Tap("Log/Window/Level");
    EXPECT_EQ(TextOf("Level/Text"), "Warning");
    EXPECT_EQ(TextOf("Lines"), "<color=yellow>0 careful</color>\n<color=red>1 broken</color>");
    for (int tap = 0; tap < 5; ++tap) DebugLog::ShowNextLevel();
    EXPECT_EQ(DebugLog::ShownLevel(), DebugLog::Level::Warning);
    for (int line = 0; line < 3000; ++line) DebugLog::E("again", false);
    EXPECT_EQ(std::ranges::count(DebugLog::ShownText(), '\n'), 1999);
    player.Tap("Log/Window/Reset");
    EXPECT_EQ(TextOf("Lines"), "");
}

TEST_F(DebugToolsTest, TheConsoleKeepsTheLastMessages) {
    const auto console = Stage::Current().FindComponent<LastingDebugUi>();
    const auto rows = [&] { return player.Find("List/View/Content")->Children(); };
    const auto textOf = [](Engine::SceneObject* row) { return row->GetComponent<Engine::Label>()->Text(); };
    console->AddMessage(" \t ");
    for (int message = 1; message <= 50; ++message) {
        console->AddMessage(std::to_string(message));
        player.Wait(0.1f);
    }
    EXPECT_EQ(rows().size(), 50u);
    console->AddMessage("51");
    console->AddMessage("52");
    player.Wait(0.1f);
    ASSERT_EQ(rows().size(), 50u);
    EXPECT_EQ(textOf(rows().front()), "3\n");
    EXPECT_EQ(textOf(rows().back()), "52\n");
}

TEST_F(DebugToolsTest, AShortTapOpensTheConsoleAndALongOneHidesItsButton) {
    const auto console = Stage::Current().FindComponent<SilentConsole>();
    const auto opacity = player.Find("Console/Button")->GetComponent<Engine::OpacityGroup>();
    const Engine::Vector2 place =
        Engine::Canvas::WorldToScreen(opacity->Host().WorldPosition(), opacity->Host());
    const auto hold = [&](float seconds) { player.Drag(place, place, seconds); };
    hold(1.1f);
    EXPECT_EQ(opacity->Alpha(), 0);
    EXPECT_EQ(console->Asked, "");
    hold(0.5f);
    EXPECT_EQ(opacity->Alpha(), 1);
    hold(0.5f);
    EXPECT_EQ(console->Asked, "show, hide, ");
    player.Drag(place, place + Engine::Vector2{50, 30}, 1.5f);
    EXPECT_EQ(opacity->Alpha(), 1);
    EXPECT_GT(opacity->Host().LocalPosition().X, 30);
}

TEST_F(DebugToolsTest, PlayersSeeNoConsole) {
    EXPECT_FALSE(player.Sees("ForPlayers"));
}

TEST_F(DebugToolsTest, ResumingRestoresTheGameSpeed) {
    const auto console = Stage::Current().FindComponent<LastingDebugUi>();
    Clock::SetTimeScale(2);
    console->PauseGame();
    EXPECT_EQ(Clock::TimeScale(), 0);
    console->PauseGame();
    EXPECT_EQ(Clock::TimeScale(), 2);
}

TEST_F(DebugToolsTest, SpeedCanBeSetBySliderOrText) {
    const auto window = Stage::Current().FindComponent<Core::DebugLineWindow>();
    const auto slider = player.Find("Speed/Slider")->GetComponent<Engine::Slider>();
    const auto input = player.Find("Tools/InputField")->GetComponent<Engine::InputField>();
    const struct {
        const char* Typed;
        float Speed, Slider;
    } cases[]{{"7", 5, 1}, {"-1", 0, 0}, {" 2.5", 2.5f, 0.5f}, {"", 0.1f, 0}};
    for (const auto& one : cases) {
        input->SetText(one.Typed);
        window->OnSpeedInputValue();
        EXPECT_EQ(Clock::TimeScale(), one.Speed) << one.Typed;
        EXPECT_EQ(slider->Value(), one.Slider) << one.Typed;
        EXPECT_EQ(input->Text(), one.Typed);
    }
    slider->SetValue(0.3f);
    EXPECT_EQ(Clock::TimeScale(), 1.5f);
    EXPECT_EQ(input->Text(), "1.50");
    for (const char* noNumber : {"fast", "2x", "nan"}) {
        input->SetText(noNumber);
        EXPECT_ANY_THROW(window->OnSpeedInputValue());
        EXPECT_EQ(Clock::TimeScale(), 1.5f);
        EXPECT_EQ(slider->Value(), 0.3f);
    }
}

TEST(ProfilerUtilsTest, AProfileHasALineForEachFrame) {
    const std::filesystem::path folder = std::filesystem::path(testing::TempDir()) / "velmora-profile";
    Engine::DataFolder::Set(folder);
    Core::ProfilerUtils::BeginProfile();
    Stage::Current().Step(0.02f);
    Stage::Current().Step(0.05f);
    Core::ProfilerUtils::EndProfile();
    Stage::Current().Step(0.02f);
    std::ifstream file(Engine::DataFolder::Path() / "Velmora_Profiler.log");
    std::string head, number;
    float first = 0, second = 0;
    std::getline(file, head);
    file >> number >> first >> number >> second >> number;
    EXPECT_EQ(first, 20);
    EXPECT_EQ(second, 50);
    EXPECT_TRUE(file.eof());
    Engine::EndProgram();
    Engine::DataFolder::Set({});
    std::filesystem::remove_all(folder);
}

} // namespace Play
