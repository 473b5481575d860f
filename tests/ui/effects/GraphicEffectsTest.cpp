#include "Places.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Label.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Screen.h"
#include "engine/stage/Stage.h"
#include "ui/effects/Gradient.h"
#include "ui/effects/GraphicColorGroup.h"
#include "ui/effects/Loop_Rotation.h"
#include "ui/effects/UISkewImage.h"
#include "ui/effects/UISlicedSkewedImage.h"

#include <gtest/gtest.h>

#include <filesystem>

namespace {

using namespace Engine;

class GraphicEffectsTest : public testing::Test {
protected:
    GraphicEffectsTest() { Ground.AddComponent<Canvas>(); }
    ~GraphicEffectsTest() override { EndProgram(); }

    template <class T> T& Make(Vector2 position, Vector2 size, Ref<SceneObject> parent = {}) {
        SceneObject& object = SceneObject::Make("widget", parent ? parent : Ref(&Ground));
        object.SetAnchoredPosition(position);
        object.SetSize(size);
        return object.AddComponent<T>();
    }
    // A white picture with a border of another colour.
    static Ptr<Picture> Framed() {
        Pixels pixels(30, 30, 0xffffffff);
        for (int y = 0; y < 30; ++y)
            for (int x = 0; x < 30; ++x)
                if (std::min({x, y, 29 - x, 29 - y}) < 10) pixels.At(x, y) = 0xff0000ff;
        const Ptr<Picture> picture = MakePtr<Picture>(std::move(pixels));
        picture->SetBorder({10, 10, 10, 10});
        return picture;
    }
    // Returns the pixel at this distance from the centre of the screen.
    static uint32_t At(float x, float y) {
        const Pixels& frame = Renderer::Instance().Frame();
        const float scale = Screen::PixelsPerUnit();
        return frame.At(static_cast<int>((667 + x) * scale),
                        frame.Height - 1 - static_cast<int>((375 + y) * scale));
    }
    static void Draw(const std::string& name) {
        Stage::Current().Step(0.1f);
        std::filesystem::create_directories(VELMORA_PICTURES_DIR);
        Renderer::Instance().SavePicture(std::string(VELMORA_PICTURES_DIR) + "/" + name + ".png");
    }

    SceneObject& Ground = SceneObject::Make("canvas");
};

TEST_F(GraphicEffectsTest, GradientReplacesTheColour) {
    Image& block = Make<Image>({0, 0}, {200, 200});
    block.SetColour({1, 0, 0, 1});
    block.Host().AddComponent<Gui::Gradient>().right = {0, 1, 0, 1};
    Image& child = Make<Image>({0, 0}, {20, 20}, block.Host());
    child.SetColour({1, 0, 0, 1});
    Image& outside = Make<Image>({300, 0}, {100, 100});
    outside.Host().SetPivot({0.5f, -1}); // the pivot is below the image
    outside.Host().AddComponent<Gui::VerticalGradient>();
    Label& text = Make<Label>({-350, 0}, {300, 100});
    text.SetText("勇者の帰還");
    text.SetFontSize(56);
    auto& colours = text.Host().AddComponent<Gui::VerticalGradient>();
    colours.top = {1, 0.95f, 0.6f, 1};
    colours.bottom = {0.95f, 0.3f, 0.1f, 1};
    Draw("Gradient");

    const auto part = [](uint32_t pixel, int shift) { return static_cast<int>(pixel >> shift & 255); };
    const uint32_t leftTop = At(-99, 99), rightTop = At(99, 99), middleLeft = At(-99, 0);
    EXPECT_GT(part(leftTop, 16), 250);
    EXPECT_GT(part(leftTop, 0), 250);
    EXPECT_LT(part(rightTop, 16), 5);
    EXPECT_GT(part(rightTop, 8), 250);
    EXPECT_NEAR(part(middleLeft, 16), 127, 3);
    EXPECT_LT(part(At(-99, -99), 16), 5);
    EXPECT_EQ(At(0, 0), 0xffff0000);
    EXPECT_NEAR(part(At(300, 101), 16), 128, 3); // halfway from the pivot to the top
}

TEST_F(GraphicEffectsTest, SkewsSpritesAndSlicedFrames) {
    Gui::UISkewImage& pulled = Make<Gui::UISkewImage>({-200, 0}, {200, 100});
    pulled.SetSprite(Framed());
    pulled.OffsetRT = {0, 80, 0};
    Gui::UISlicedSkewedImage& slanted = Make<Gui::UISlicedSkewedImage>({200, 0}, {200, 100});
    slanted.SetSprite(Framed());
    slanted.Skew = {0.5f, 0};
    slanted.SliceOffsetV = {20, 0};
    Draw("Slanted");

    constexpr uint32_t Nothing = 0xff000000, Border = 0xff0000ff, White = 0xffffffff;
    EXPECT_EQ(At(-105, 110), Border); // the corner has moved here
    EXPECT_EQ(At(-295, 60), Nothing); // the left corner hasn't moved
    EXPECT_EQ(At(-200, 40), White);   // no gap where the halves meet
    EXPECT_EQ(At(105, 45), Nothing);  // leans to the right
    EXPECT_EQ(At(320, 45), Border);
    EXPECT_EQ(At(200, -25), Border); // the lower border has grown
    EXPECT_EQ(At(200, -15), White);
    EXPECT_EQ(At(200, 35), White);
}

TEST_F(GraphicEffectsTest, SkewsImagesWithoutASprite) {
    Make<Gui::UISkewImage>({-200, 0}, {200, 100}).OffsetRT = {0, 80, 0};
    Gui::UISlicedSkewedImage& leaning = Make<Gui::UISlicedSkewedImage>({200, 0}, {200, 100});
    leaning.SetColour({1, 0, 0, 1});
    leaning.Skew = {0.5f, 0};
    Draw("SlantedPlain");

    EXPECT_EQ(At(-105, 110), 0xffffffff);
    EXPECT_EQ(At(-295, 60), 0xff000000);
    EXPECT_EQ(At(105, 45), 0xff000000);
    EXPECT_EQ(At(320, 45), 0xffff0000);
    EXPECT_EQ(At(80, -45), 0xffff0000);
}

TEST_F(GraphicEffectsTest, ColoursGroupsAndRotatesObjects) {
    Image& first = Make<Image>({0, 0}, {10, 10});
    Image& hidden = Make<Image>({0, 0}, {10, 10});
    hidden.Host().SetActive(false);
    auto& group = Ground.AddComponent<Gui::GraphicColorGroup>();
    group.Initialize();
    group.SetColor({0, 1, 0, 1});
    EXPECT_EQ(first.GetColour(), (Colour{0, 1, 0, 1}));
    EXPECT_EQ(hidden.GetColour(), (Colour{0, 1, 0, 1}));

    first.Host().AddComponent<Gui::Loop_Rotation>().angle = {0, 0, 90};
    Stage::Current().Step(0.5f);
    EXPECT_NEAR(first.Host().LocalRotation().Z, 45, 0.1f);
}

} // namespace
