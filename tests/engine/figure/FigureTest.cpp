#include "engine/figure/Figure.h"

#include "engine/ProgramWide.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Renderer.h"
#include "engine/stage/Stage.h"

#include <gtest/gtest.h>

namespace {

using namespace Engine;
using Channel = FigureData::Channel;

// A red and a green block side by side, the red one to the left; "jump" lifts both by 2.
Ptr<FigureAsset> MakeBlocks() {
    auto data = MakePtr<FigureData>();
    data->Bones = {{"root", -1, {}, {1, 1}}};
    data->Slots = {{"red", 0, 0, {}, {{"usual", {0, 0, 4, 4}, {-1, 0, 1, 1}}}},
                   {"green", 0, 0, {}, {{"usual", {4, 0, 4, 4}, {0, 0, 1, 1}}}}};
    data->Animations = {{"idle", 1, {}, {}},
                        {"jump", 1, {{Channel::Y, 0, {{0, 2, {}}}}}, {{0.25f, "hit"}, {0.5f, "hit"}}}};
    data->Bounds = {-1, 0, 2, 1};
    Pixels pixels(8, 4, 0xffff0000);
    for (int y = 0; y < 4; ++y)
        for (int x = 4; x < 8; ++x) pixels.At(x, y) = 0xff00ff00;
    return MakePtr<FigureAsset>("blocks", data, MakePtr<Picture>(std::move(pixels)));
}

class FigureTest : public testing::Test {
protected:
    FigureTest() {
        SceneObject::Make("eye").AddComponent<Camera>().SetSize(5);
        Blocks.SetCharacter(MakeBlocks());
    }
    ~FigureTest() override { EndProgram(); }

    // Returns the colour drawn at a point of the world. The middle of the screen shows the origin.
    static uint32_t At(float x, float y) {
        Renderer::Instance().DrawNow();
        const Pixels& frame = Renderer::Instance().Frame();
        const float unit = static_cast<float>(frame.Height) / 10;
        return frame.At(frame.Width / 2 + static_cast<int>(x * unit),
                        frame.Height / 2 - static_cast<int>(y * unit));
    }

    SceneObject& Object = SceneObject::Make("figure");
    Figure& Blocks = Object.AddComponent<Figure>();
};

constexpr uint32_t Red = 0xffff0000, Green = 0xff00ff00, DimGreen = 0xff008000, Black = 0xff000000;

TEST_F(FigureTest, IsDrawnAtItsPositionFlippedAndTinted) {
    Object.SetLocalPosition({1, 1});
    EXPECT_EQ(At(0.5f, 1.5f), Red);
    EXPECT_EQ(At(1.5f, 1.5f), Green);
    Blocks.SetFlip(true);
    EXPECT_EQ(At(0.5f, 1.5f), Green);
    Blocks.SetColour({0.5f, 0.5f, 0.5f, 1});
    EXPECT_EQ(At(0.5f, 1.5f), DimGreen);
    Blocks.Play("jump", false);
    EXPECT_EQ(At(0.5f, 1.5f), Black);
    EXPECT_EQ(At(0.5f, 3.5f), DimGreen);
    Object.SetLocalScale(2);
    EXPECT_EQ(Blocks.Bounds(), (Rectangle{-1, 1, 4, 2}));
}

TEST_F(FigureTest, ReportsEventsOnlyWhileVisible) {
    std::string heard;
    const auto hear = [&](Event<const std::string&>& event, const std::string& sign) {
        event.Add(Object, [&, sign](const std::string& name) { heard += sign + name + " "; });
    };
    hear(Blocks.OnStarted, "+");
    hear(Blocks.OnKeyEvent, "");
    hear(Blocks.OnCompleted, "-");

    Blocks.Play("jump", false);
    Blocks.Play("dance", true);
    EXPECT_EQ(Blocks.CurrentAnimation(), "jump");
    Stage::Current().Step(0.3f);
    EXPECT_EQ(heard, "+jump hit ");
    Blocks.SetSpeed(0);
    Stage::Current().Step(5);
    Object.SetActive(false);
    Blocks.SetSpeed(2);
    Stage::Current().Step(5);
    EXPECT_EQ(heard, "+jump hit ");
    Object.SetActive(true);
    Stage::Current().Step(0.4f);
    EXPECT_EQ(heard, "+jump hit hit -jump ");
}

TEST_F(FigureTest, AListenerMayChangeTheCharacter) {
    Blocks.Play("jump", true);
    Blocks.OnKeyEvent.Add(Object, [&](const std::string&) { Blocks.SetCharacter(MakeBlocks()); });
    Stage::Current().Step(3);
    EXPECT_EQ(Blocks.CurrentAnimation(), "");
}

} // namespace
