#include "Places.h"
#include "engine/assets/Resources.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Screen.h"
#include "engine/stage/Stage.h"

#include <benchmark/benchmark.h>

// A screen as players see it: a full background, a window over it, a header and rows of icons, texts and
// buttons.
namespace {

using namespace Engine;

Image& AddPicture(SceneObject& parent, const std::string& name, Vector2 place, Vector2 size = {}) {
    SceneObject& object = SceneObject::Make(name, parent);
    object.SetAnchoredPosition(place);
    Image& image = object.AddComponent<Image>();
    image.SetSprite(Resources::Load<Picture>(name));
    image.SetStyle(ImageStyle::NineSlice);
    if (size == Vector2{})
        image.SetNativeSize();
    else
        object.SetSize(size);
    return image;
}

void AddText(SceneObject& parent, const std::string& text, Vector2 place, int32_t size, Colour colour = {}) {
    SceneObject& object = SceneObject::Make("text", parent);
    object.SetAnchoredPosition(place);
    object.SetSize({500, 40});
    Label& label = object.AddComponent<Label>();
    label.SetText(text);
    label.SetFontSize(size);
    label.SetColour(colour);
}

void DrawScreen(benchmark::State& state) {
    Resources::SetFolder(VELMORA_CONTENT_DIR);
    Screen::Resize(static_cast<int>(state.range(0)), static_cast<int>(state.range(1)));
    const Colour dark{0.29f, 0.19f, 0.25f};
    SceneObject& root = SceneObject::Make("canvas");
    root.AddComponent<Canvas>();
    AddPicture(root, "Home/background", {}, {1624, 750});
    AddPicture(root, "ui/header_bar", {0, 340}, {1624, 70});
    AddText(root, "クエスト", {-500, 345}, 32);
    AddPicture(root, "ui/window", {0, -20}, {1100, 620});
    for (int row = 0; row < 5; ++row) {
        const float y = 200 - static_cast<float>(row) * 112;
        AddPicture(root, "ui/row", {0, y}, {1000, 104});
        AddPicture(root, "IconFrame/gold", {-430, y}, {90, 90});
        AddPicture(root, "CharacterAttribute/n_" + std::to_string(row + 1), {-350, y + 20}, {36, 36});
        AddText(root, "はじまりの森 " + std::to_string(row + 1), {-130, y + 18}, 26, dark);
        AddText(root, "消費スタミナ 10 <color=orange>初回クリア報酬あり</color>", {-100, y - 20}, 20, dark);
        AddPicture(root, "ui/button_primary", {380, y}, {180, 72});
        AddText(root, "出発", {380, y + 2}, 28);
    }
    Stage::Current().Step(0.1f);
    for (auto _ : state) Renderer::Instance().DrawNow();
    EndProgram();
}
BENCHMARK(DrawScreen)->Args({1334, 750})->Args({1920, 1080})->Unit(benchmark::kMicrosecond);

} // namespace
