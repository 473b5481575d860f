#include "engine/draw/Label.h"
#include "engine/stage/Stage.h"
#include "framework/debug/DebugLog.h"
#include "framework/debug/PerfHud.h"
#include "tests/play/Player.h"

#include <gtest/gtest.h>

namespace Play {

TEST(DebugToolsTest, FramesASecondAreSummedUp) {
    Player player({.FirstScene = "Meter", .Scenes = VELMORA_SOURCE_DIR "/tests/framework/scenes"});
    player.WaitForScene("Meter");
    player.Wait(0.1f);
    const auto meter = Engine::Stage::Current().FindComponent<Core::PerfHud>();
    const auto text = player.Find("Fps")->GetComponent<Engine::Label>();
    meter->UpdateFpsValue(45);
    EXPECT_EQ(text->Text(), "FPS: 45\nAVG: 45\nMIN: 45  MAX: 45");
    const Engine::Colour calm = text->GetColour();
    meter->UpdateFpsValue(29);
    EXPECT_NE(text->GetColour(), calm);
    meter->UpdateFpsValue(10);
    EXPECT_EQ(text->Text(), "FPS: 10\nAVG: 28\nMIN: 10  MAX: 45");
    EXPECT_TRUE(player.Find("Memory")->GetComponent<Engine::Label>()->Text().starts_with("MEM (total): "));
}

TEST(DebugToolsTest, TheLogShowsWhatMatters) {
    Core::DebugLog log;
    log.I("note");
    log.W("careful <b>");
    log.V("detail");
    log.E("broken");
    EXPECT_EQ(log.Lines().size(), 3u);
    log.NextLevel();
    log.NextLevel();
    const auto lines = log.Lines();
    ASSERT_EQ(lines.size(), 2u);
    EXPECT_EQ(lines[1], "<color=red>1 broken</color>");
    EXPECT_EQ(log.Lines(1), std::vector<std::string>{lines[1]});
    for (int i = 0; i < 3000; ++i) log.E("again");
    EXPECT_EQ(log.Lines().size(), Core::DebugLog::LOG_MAX);
}

} // namespace Play
