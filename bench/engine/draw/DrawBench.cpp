#include "engine/draw/Canvas.h"
#include "engine/draw/GlowFilter.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/draw/Renderer.h"
#include "engine/stage/Stage.h"
#include "engine/time/Tween.h"

#include <SDL.h>
#include <SDL_ttf.h>
#include <benchmark/benchmark.h>

#include <sched.h>

// One busy frame: 2,000 objects, 300 of them moving sprites, 60 labels, 20 running tweens. It is drawn by the
// renderer; for comparison, its sprites and texts are also drawn with plain SDL calls.
namespace {

using namespace Engine;

constexpr int Objects = 2000, Sprites = 300, Texts = 60, Running = 20, Side = 64;
const std::string Text = "冒険の準備はできていますか 1234";

Vector2 PlaceOf(int index, int frame) {
    return {static_cast<float>((index * 97 + frame * 3) % 1300) - 650,
            static_cast<float>(index * 61 % 700) - 350};
}

Pixels Disc() {
    Pixels pixels(Side, Side);
    for (int y = 0; y < Side; ++y)
        for (int x = 0; x < Side; ++x) {
            const float distance = std::hypot(static_cast<float>(x) - 31.5f, static_cast<float>(y) - 31.5f);
            const auto alpha = static_cast<uint32_t>(std::clamp(32 - distance, 0.0f, 1.0f) * 255);
            pixels.At(x, y) = alpha << 24 | alpha << 16 | (alpha * static_cast<uint32_t>(x) / Side) << 8;
        }
    return pixels;
}

struct BusyScene {
    std::vector<SceneObject*> Moving;
    int Frame = 0;

    BusyScene() {
        SceneObject& root = SceneObject::Make("canvas");
        root.AddComponent<Canvas>();
        const Ptr<Picture> disc = MakePtr<Picture>(Disc());
        for (int index = 0; index < Objects; ++index) {
            SceneObject& parent = index % 10 == 0 ? root : *root.Children().back();
            SceneObject& object = SceneObject::Make("object", parent);
            object.SetSize({static_cast<float>(Side), static_cast<float>(Side)});
            if (index % 10 != 0) continue;
            object.SetAnchoredPosition(PlaceOf(index, 0));
        }
        for (int index = 0; index < Sprites; ++index) {
            SceneObject& object =
                root.Child(static_cast<size_t>(index) % 200).Child(static_cast<size_t>(index) / 200);
            object.AddComponent<Image>().SetSprite(disc);
            Moving.push_back(&object);
        }
        for (int index = 0; index < Texts; ++index) {
            SceneObject& object = root.Child(static_cast<size_t>(index)).Child(5);
            object.SetSize({420, 40});
            object.AddComponent<Label>().SetText(Text);
            object.SetWorldPosition(PlaceOf(index * 7, 0));
        }
        for (int index = 0; index < Running; ++index)
            Tweens::Rotate(root.Child(static_cast<size_t>(index)).Child(8), {0, 0, 90}, 1)
                .SetEndless(Repeat::BackAndForth);
        Stage::Current().Step(1.0f / 60);
    }
    ~BusyScene() { EndProgram(); }

    void Move() {
        ++Frame;
        for (size_t index = 0; index < Moving.size(); ++index)
            Moving[index]->SetAnchoredPosition(PlaceOf(static_cast<int>(index), Frame));
    }
};

void DrawFrame(benchmark::State& state) {
    BusyScene scene;
    Renderer::Instance().SetDrawing(false);
    for (auto _ : state) {
        state.PauseTiming();
        scene.Move();
        state.ResumeTiming();
        Renderer::Instance().DrawNow();
    }
}
BENCHMARK(DrawFrame)->Unit(benchmark::kMicrosecond);

// For comparison with the plain SDL calls below, which use a single thread.
void DrawFrameOnOneCore(benchmark::State& state) {
    cpu_set_t all, one;
    sched_getaffinity(0, sizeof all, &all);
    CPU_ZERO(&one);
    CPU_SET(sched_getcpu(), &one);
    sched_setaffinity(0, sizeof one, &one);
    DrawFrame(state);
    sched_setaffinity(0, sizeof all, &all);
}
BENCHMARK(DrawFrameOnOneCore)->Unit(benchmark::kMicrosecond);

// The time that the camera's glow adds to a frame, by frame height.
void GlowOfFrame(benchmark::State& state) {
    const int height = static_cast<int>(state.range(0));
    Pixels frame(height * 16 / 9, height);
    for (size_t index = 0; index < frame.Data.size(); ++index)
        frame.Data[index] = index / 96 % 2 ? 0xffffe0c0 : 0xff204060;
    ThreadPool threadPool;
    GlowFilter filter;
    for (auto _ : state) filter.Apply(frame, 0.75f, threadPool);
}
BENCHMARK(GlowOfFrame)->Arg(750)->Arg(1080)->Unit(benchmark::kMicrosecond)->UseRealTime();

void EverythingElse(benchmark::State& state) {
    BusyScene scene;
    Renderer::Instance().SetDrawing(false);
    for (auto _ : state) {
        scene.Move();
        Stage::Current().Step(1.0f / 60);
    }
}
BENCHMARK(EverythingElse)->Unit(benchmark::kMicrosecond);

void BareSdlCalls(benchmark::State& state) {
    TTF_Init();
    SDL_Surface* target = SDL_CreateRGBSurfaceWithFormat(0, 1334, 750, 32, SDL_PIXELFORMAT_XRGB8888);
    SDL_Renderer* renderer = SDL_CreateSoftwareRenderer(target);
    Pixels disc = Disc();
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(disc.Data.data(), Side, Side, 32, Side * 4,
                                                              SDL_PIXELFORMAT_ARGB8888);
    SDL_Texture* sprite = SDL_CreateTextureFromSurface(renderer, surface);
    SDL_SetTextureBlendMode(sprite, SDL_BLENDMODE_BLEND);
    SDL_FreeSurface(surface);
    TTF_Font* font = TTF_OpenFont("/usr/share/fonts/opentype/mplus/Mplus1-Medium.otf", 24);
    std::vector<SDL_Texture*> texts;
    for (int index = 0; index < Texts; ++index) {
        surface = TTF_RenderUTF8_Blended(font, Text.c_str(), {255, 255, 255, 255});
        texts.push_back(SDL_CreateTextureFromSurface(renderer, surface));
        SDL_FreeSurface(surface);
    }
    int frame = 0;
    for (auto _ : state) {
        ++frame;
        SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
        SDL_RenderClear(renderer);
        for (int index = 0; index < Sprites; ++index) {
            const Vector2 place = PlaceOf(index, frame);
            const SDL_FRect to{place.X + 667, 375 - place.Y, Side, Side};
            SDL_RenderCopyF(renderer, sprite, nullptr, &to);
        }
        for (int index = 0; index < Texts; ++index) {
            const Vector2 place = PlaceOf(index * 7, 0);
            int width = 0, height = 0;
            SDL_QueryTexture(texts[static_cast<size_t>(index)], nullptr, nullptr, &width, &height);
            const SDL_FRect to{place.X + 667 - static_cast<float>(width) / 2, 375 - place.Y,
                               static_cast<float>(width), static_cast<float>(height)};
            SDL_RenderCopyF(renderer, texts[static_cast<size_t>(index)], nullptr, &to);
        }
        SDL_RenderPresent(renderer);
    }
    for (SDL_Texture* text : texts) SDL_DestroyTexture(text);
    SDL_DestroyTexture(sprite);
    TTF_CloseFont(font);
    SDL_DestroyRenderer(renderer);
    SDL_FreeSurface(target);
    TTF_Quit();
}
BENCHMARK(BareSdlCalls)->Unit(benchmark::kMicrosecond);

} // namespace
