#include "Places.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Glow.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/draw/RectangleMask.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/stage/Stage.h"

#include <gtest/gtest.h>

#include <filesystem>

namespace DrawTests {

using namespace Engine;

constexpr uint32_t Red = 0xffff0000, Green = 0xff00ff00, Blue = 0xff0000ff, Black = 0xff000000;

class DrawTest : public testing::Test {
protected:
    ~DrawTest() override { EndProgram(); }

    static SceneObject& MakeCanvas(int32_t order = 0, Ref<Camera> camera = {}) {
        SceneObject& root = SceneObject::Make("canvas");
        Canvas& canvas = root.AddComponent<Canvas>();
        canvas.SetSortingOrder(order);
        canvas.SetCamera(camera);
        return root;
    }
    static Image& MakeBlock(SceneObject& parent, Colour colour, Vector2 position, Vector2 size) {
        SceneObject& object = SceneObject::Make("block", parent);
        object.SetAnchoredPosition(position);
        object.SetSize(size);
        Image& image = object.AddComponent<Image>();
        image.SetColour(colour);
        return image;
    }
    // Returns the colour at a point of the screen, in screen units.
    static uint32_t At(float x, float y) {
        const Pixels& frame = Renderer::Instance().Frame();
        const float scale = Screen::PixelsPerUnit();
        return frame.At(static_cast<int>(x * scale), frame.Height - 1 - static_cast<int>(y * scale));
    }
    static void Save(const std::string& name) {
        std::filesystem::create_directories(VELMORA_PICTURES_DIR);
        Renderer::Instance().SavePicture(std::string(VELMORA_PICTURES_DIR) + "/" + name + ".png");
    }
};

TEST_F(DrawTest, ACanvasFillsTheScreenAndKeepsItsHeight) {
    SceneObject& canvas = MakeCanvas();
    EXPECT_EQ(canvas.Size(), (Vector2{1334, 750}));
    Image& corner = MakeBlock(canvas, {1, 0, 0, 1}, {0, 0}, {20, 20});
    corner.Host().SetAnchors({1, 1}, {1, 1});
    corner.Host().SetPivot({1, 1});
    Screen::Resize(2000, 1500);
    EXPECT_EQ(canvas.Size(), (Vector2{1000, 750}));
    Stage::Current().Step(0.1f);
    EXPECT_EQ(At(985, 735), Red);
    EXPECT_EQ(At(975, 735), Black);
    EXPECT_EQ(Renderer::Instance().TopmostAt({985, 735}).Get(), &corner);
    EXPECT_FALSE(Renderer::Instance().TopmostAt({975, 735}));
}

TEST_F(DrawTest, WidgetsAndSpritesShareOneSortingOrder) {
    SceneObject& eye = SceneObject::Make("camera");
    eye.SetLocalPosition({50, 20});
    Camera& camera = eye.AddComponent<Camera>();
    camera.SetSize(3.75f);
    SceneObject& panel = MakeCanvas(5, camera);
    MakeBlock(panel, {1, 0, 0, 1}, {0, 0}, {300, 300});
    SceneObject& figure = SceneObject::Make("figure");
    figure.SetLocalPosition({50, 20});
    SpriteRenderer& sprite = figure.AddComponent<SpriteRenderer>();
    sprite.SetSprite(MakePtr<Picture>(Pixels(100, 100, Green)));
    MakeBlock(MakeCanvas(1, camera), {0, 0, 1, 1}, {0, 0}, {400, 400});

    Stage::Current().Step(0.1f);
    EXPECT_EQ(At(667, 375), Red);
    EXPECT_EQ(At(667 - 180, 375), Blue);
    sprite.SetSortingOrder(6);
    Stage::Current().Step(0.1f);
    EXPECT_EQ(At(667, 375), Green);
    EXPECT_EQ(At(667 - 45, 375 + 45), Green);
    EXPECT_EQ(At(667 - 55, 375), Red);
    panel.GetComponent<Canvas>()->SetSortingLayer("Skill");
    Stage::Current().Step(0.1f);
    EXPECT_EQ(At(667, 375), Red);
    camera.SetEnabled(false);
    Stage::Current().Step(0.1f);
    EXPECT_EQ(At(667, 375), Black);
}

TEST_F(DrawTest, ImageTurnedEdgeOnIsInvisible) {
    Image& card = MakeBlock(MakeCanvas(), {1, 0, 0, 1}, {0, 0}, {300, 300});
    card.Host().SetLocalScale({0, 1, 1});
    Stage::Current().Step(0.1f);
    for (float x = 664; x < 671; ++x) EXPECT_EQ(At(x, 375), Black) << x;
}

TEST_F(DrawTest, ScreenCanvasesDrawInTreeOrder) {
    SceneObject& canvas = MakeCanvas();
    SceneObject& figure = SceneObject::Make("figure", canvas);
    figure.SetLocalScale(100);
    SpriteRenderer& sprite = figure.AddComponent<SpriteRenderer>();
    sprite.SetSprite(MakePtr<Picture>(Pixels(100, 100, Green)));
    sprite.SetSortingLayer("TownMapUnit");
    sprite.SetSortingOrder(900);
    MakeBlock(canvas, {1, 0, 0, 1}, {0, 0}, {50, 50});
    Stage::Current().Step(0.1f);
    EXPECT_EQ(At(667, 375), Red);
    EXPECT_EQ(At(667 + 40, 375), Green);
}

TEST_F(DrawTest, CanvasRestoresItsPlaceWhenItStopsFillingTheScreen) {
    SceneObject& object = SceneObject::Make("canvas");
    object.SetSize({30, 20});
    object.SetAnchoredPosition({5, 6});
    object.SetLocalScale(0.5f);
    Canvas& canvas = object.AddComponent<Canvas>();
    Stage::Current().Step(0.1f);
    EXPECT_EQ(object.Size(), Screen::Size());
    canvas.SetFillsScreen(false);
    EXPECT_EQ(object.Size(), (Vector2{30, 20}));
    EXPECT_EQ(object.AnchoredPosition(), (Vector2{5, 6}));
    EXPECT_EQ(object.LocalScale().X, 0.5f);
}

TEST_F(DrawTest, GlowAffectsOnlyItsOwnCamera) {
    const auto makeCamera = [](const std::string& layer, int32_t order) -> SceneObject& {
        SceneObject& eye = SceneObject::Make(layer);
        Camera& camera = eye.AddComponent<Camera>();
        camera.SetOrder(order);
        camera.SetLayers({layer});
        return eye;
    };
    const auto makeSprite = [](const std::string& layer, float x) {
        SceneObject& object = SceneObject::Make("sprite");
        object.SetLayer(layer);
        object.SetLocalPosition({x, 0});
        object.SetLocalScale(100);
        object.AddComponent<SpriteRenderer>().SetSprite(MakePtr<Picture>(Pixels(100, 100, 0xffffffff)));
    };
    Glow& glow = makeCamera("field", 0).AddComponent<Glow>();
    makeCamera("front", 1);
    makeSprite("field", -300);
    makeSprite("front", 300);
    Stage::Current().Step(0.1f);
    EXPECT_EQ(At(667 - 300 + 60, 375), Black);
    glow.SetIntensity(1);
    Stage::Current().Step(0.1f);
    Save("glow");
    EXPECT_GT(At(667 - 300 + 60, 375) & 255, 40u);
    EXPECT_EQ(At(667 - 300 + 200, 375), Black);
    EXPECT_EQ(At(667 + 300 - 60, 375), Black);
    EXPECT_EQ(At(667 - 300, 375), 0xffffffff);
}

TEST_F(DrawTest, ATransparentGroupStillCatchesTouches) {
    SceneObject& canvas = MakeCanvas();
    const Image& behind = MakeBlock(canvas, {0, 0, 1, 1}, {0, 0}, {100, 100});
    const Image& front = MakeBlock(canvas, {1, 0, 0, 1}, {0, 0}, {100, 100});
    OpacityGroup& group = front.Host().AddComponent<OpacityGroup>();
    group.SetAlpha(0);
    Stage::Current().Step(0.1f);
    EXPECT_EQ(At(667, 375), Blue);
    EXPECT_EQ(Renderer::Instance().TopmostAt({667, 375}).Get(), &front);
    group.SetCatchesTouches(false);
    EXPECT_EQ(Renderer::Instance().TopmostAt({667, 375}).Get(), &behind);
}

TEST_F(DrawTest, ImagesFillFromEverySide) {
    SceneObject& canvas = MakeCanvas();
    struct Case {
        FillFrom From;
        float Fill;
        std::string Shown; // upper left, upper right, lower right, lower left quarter
    };
    const Case cases[] = {{FillFrom::Left, 0.5f, "x..x"},
                          {FillFrom::Right, 0.5f, ".xx."},
                          {FillFrom::Bottom, 0.5f, "..xx"},
                          {FillFrom::Top, 0.5f, "xx.."},
                          {FillFrom::Clockwise, 0.25f, ".x.."},
                          {FillFrom::Clockwise, 0.75f, ".xxx"},
                          {FillFrom::Anticlockwise, 0.25f, "x..."},
                          {FillFrom::Anticlockwise, 0.75f, "x.xx"},
                          {FillFrom::Left, 0, "...."},
                          {FillFrom::Clockwise, 1, "xxxx"}};
    const Ptr<Picture> white = MakePtr<Picture>(Pixels(10, 10, 0xffffffff));
    for (const bool hasSprite : {false, true})
        for (size_t index = 0; index < std::size(cases); ++index) {
            Image& image =
                MakeBlock(canvas, {1, 0, 0, 1},
                          {static_cast<float>(index) * 110 - 500, hasSprite ? 100.0f : -100.0f}, {80, 80});
            if (hasSprite) image.SetSprite(white);
            image.SetFillFrom(cases[index].From);
            image.SetFill(cases[index].Fill);
        }
    Stage::Current().Step(0.1f);
    Save("fills");
    for (const bool hasSprite : {false, true})
        for (size_t index = 0; index < std::size(cases); ++index) {
            const Vector2 middle{static_cast<float>(index) * 110 - 500 + 667,
                                 (hasSprite ? 100.0f : -100.0f) + 375};
            const Vector2 quarters[] = {{-20, 20}, {20, 20}, {20, -20}, {-20, -20}};
            std::string shown;
            for (const Vector2 quarter : quarters)
                shown += At(middle.X + quarter.X, middle.Y + quarter.Y) == Red ? 'x' : '.';
            EXPECT_EQ(shown, cases[index].Shown) << index;
        }
}

TEST_F(DrawTest, ANineSlicePictureKeepsItsCorners) {
    Pixels frame(12, 12, Blue);
    for (int index = 0; index < 144; ++index) {
        const int x = index % 12, y = index / 12;
        if (x < 4 && y >= 8) frame.At(x, y) = Red; // the lower left corner
        if (x == 0 && y < 8) frame.At(x, y) = Red; // an outline
        if (x >= 4 && x < 8 && y >= 4 && y < 8) frame.At(x, y) = Green;
    }
    const Ptr<Picture> picture = MakePtr<Picture>(std::move(frame));
    picture->SetBorder({4, 4, 4, 4});
    Image& image = MakeBlock(MakeCanvas(), {}, {0, 0}, {200, 100});
    image.SetSprite(picture);
    image.SetStyle(ImageStyle::NineSlice);
    Stage::Current().Step(0.1f);
    const float left = 567, bottom = 325;
    EXPECT_EQ(At(left + 3.5f, bottom + 3.5f), Red);
    EXPECT_EQ(At(left + 4.5f, bottom + 3.5f), Blue);
    EXPECT_EQ(At(left + 4.5f, bottom + 4.5f), Green);
    EXPECT_EQ(At(left + 195.5f, bottom + 95.5f), Green);
    EXPECT_EQ(At(left + 196.5f, bottom + 95.5f), Blue);
    // An outline stays sharp even if there is little room between the corners.
    image.Host().SetSize({200, 9});
    image.Host().SetAnchoredPosition({0, 0.5f});
    Stage::Current().Step(0.1f);
    EXPECT_EQ(At(left + 0.5f, 375.5f), Red);
}

TEST_F(DrawTest, MasksClipTheirChildrenAndTouches) {
    SceneObject& canvas = MakeCanvas();
    SceneObject& window = SceneObject::Make("window", canvas);
    window.SetSize({100, 100});
    RectangleMask& mask = window.AddComponent<RectangleMask>();
    const Image& content = MakeBlock(window, {1, 0, 0, 1}, {40, 0}, {100, 20});
    Stage::Current().Step(0.1f);
    EXPECT_EQ(At(667 + 49, 375), Red);
    EXPECT_EQ(At(667 + 51, 375), Black);
    EXPECT_FALSE(Renderer::Instance().TopmostAt({667 + 51, 375}));
    mask.SetEnabled(false);
    Stage::Current().Step(0.1f);
    EXPECT_EQ(At(667 + 51, 375), Red);
    EXPECT_EQ(Renderer::Instance().TopmostAt({667 + 51, 375}).Get(), &content);
}

TEST_F(DrawTest, DrawsTextsAndDetectsOverflow) {
    SceneObject& canvas = MakeCanvas();
    const auto make = [&](const std::string& text, Vector2 place, Vector2 size) -> Label& {
        MakeBlock(canvas, {0.15f, 0.2f, 0.4f, 1}, place, size);
        SceneObject& object = SceneObject::Make("label", canvas);
        object.SetAnchoredPosition(place);
        object.SetSize(size);
        Label& label = object.AddComponent<Label>();
        label.SetText(text);
        return label;
    };
    make("こんにちは、世界。 Velmora 123", {-400, 250}, {400, 60});
    make("<color=yellow>勇者</color>は<size=36>大きな</size><b>剣</b>を<i>手に</i>入れた！<#FF88FF>やった",
         {-400, 100}, {400, 120})
        .SetAlignment(TextAlignment::UpperLeft);
    Label& outlined = make("クエスト開始", {200, 250}, {400, 80});
    outlined.SetFontSize(48);
    outlined.SetOutline({0.5f, 0.1f, 0, 1}, 3);
    outlined.SetShadow({0, 0, 0, 0.5f});
    make("傾いた文字 Turned", {200, 100}, {300, 60}).Host().SetLocalRotation({0, 0, 20});
    make("小さな文字もきちんと読めること。0123456789", {-400, -50}, {400, 30}).SetFontSize(16);
    make("縮んだ文字", {200, -50}, {300, 60}).Host().SetLocalScale(0.6f);
    Label& full = make("この文はとても長いので箱に収まりません。この文はとても長いので箱に収まりません。",
                       {-400, -200}, {400, 50});
    EXPECT_TRUE(full.Overflows());
    full.Host().SetSize({400, full.PreferredHeight()});
    EXPECT_FALSE(full.Overflows());
    full.SetWraps(false);
    EXPECT_TRUE(full.Overflows());
    Stage::Current().Step(0.1f);
    Stage::Current().Step(0.1f);
    Save("texts");
    int bright = 0;
    for (float x = 470; x < 590; ++x)
        for (float y = 560; y < 690; ++y)
            bright += At(667 - 400 + x - 470, 375 + 250 + y - 625) == 0xffffffff;
    EXPECT_GT(bright, 100);
}

} // namespace DrawTests
