#include "bench/engine/net/NoiseBundle.h"
#include "bundles/AssetbundleHelper.h"
#include "engine/ProgramWide.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Image.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Screen.h"
#include "engine/stage/Stage.h"
#include "engine/storage/DataFolder.h"
#include "network/settings/ExternalSettingsStore.h"
#include "server/http/HttpServer.h"

#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>
#include <thread>

// The asset download before the game starts. For comparison, BundlesByBareCurl in HttpBench.cpp fetches as
// many bundles of the same size, equally many in parallel, with libcurl alone.

namespace {

using namespace Engine;
using namespace std::chrono_literals;
using Time = std::chrono::steady_clock;
using Milliseconds = std::chrono::duration<double, std::milli>;

constexpr size_t Bundles = 300;

class Download {
public:
    Download() {
        DataFolder::Set(m_folder);
        Core::Network::ExternalSettingsStore::Instance().ReceiveExternalSettings(
            R"({"GameTarget": 1, "ServerName": "127.0.0.1"})");
        m_helper = SceneObject::Make("bundles").AddComponent<Gui::AssetbundleHelper>();
        m_helper->InitAssetManager("http://127.0.0.1:" + std::to_string(m_server.Port()), 1);
    }
    ~Download() {
        EndProgram();
        std::filesystem::remove_all(m_folder);
    }

    void Start() {
        m_arrived = m_failed = 0;
        Gui::AssetbundleHelper::Assets entries(Bundles);
        for (size_t i = 0; i < Bundles; ++i) entries[i].assetName = "noise_" + std::to_string(i);
        m_helper->StartRoutine(m_helper->DownLoadAssetBundles(
            std::move(entries), [this](const auto&) { ++m_arrived; }, [this](const auto&) { ++m_failed; },
            0));
    }
    bool IsOver() const { return m_arrived + m_failed == Bundles; }
    bool IsWhole() const { return m_arrived == Bundles; }

private:
    const std::filesystem::path m_folder = std::filesystem::temp_directory_path() / "velmora-bench-download";
    const Server::HttpServer m_server{
        0, [](const Server::HttpRequest&) { return Server::HttpReply{.Body = NoiseBundle()}; }};
    Ref<Gui::AssetbundleHelper> m_helper;
    size_t m_arrived = 0, m_failed = 0;
};

// Measures the game's overhead: frames run as fast as bundles arrive. This should take at most 1.3 times as
// long as libcurl alone.
void AssetDownload(benchmark::State& state) {
    Download download;
    for (auto _ : state) {
        state.PauseTiming();
        BundleCache::Clear();
        state.ResumeTiming();
        download.Start();
        while (!download.IsOver()) {
            HttpClient::RunTransfers(100ms);
            Stage::Current().Step(0.02f);
        }
        if (!download.IsWhole()) state.SkipWithError("a bundle did not arrive");
    }
}
BENCHMARK(AssetDownload)->Unit(benchmark::kMillisecond)->UseRealTime();

// The download as players see it, with a moving screen at 45 frames a second. 99 in 100 frames should be
// ready within 22 ms. It takes far longer than above, because new bundles are requested only once a frame.
void FramesDuringAssetDownload(benchmark::State& state) {
    Download download;
    Renderer::Instance();
    Screen::Resize(1334, 750);
    SceneObject& canvas = SceneObject::Make("canvas");
    canvas.AddComponent<Canvas>();
    const auto addPicture = [&](int width, int height) -> SceneObject& {
        SceneObject& object = SceneObject::Make("picture", canvas);
        Pixels pixels(width, height);
        for (int y = 0; y < height; ++y)
            for (int x = 0; x < width; ++x) pixels.At(x, y) = 0xff000000u | static_cast<uint32_t>(x * y);
        object.AddComponent<Image>().SetSprite(MakePtr<Picture>(std::move(pixels)));
        object.SetSize({static_cast<float>(width), static_cast<float>(height)});
        return object;
    };
    addPicture(1334, 750);
    std::vector<SceneObject*> moving;
    for (int i = 0; i < 50; ++i) moving.push_back(&addPicture(90, 90));

    std::vector<double> frames;
    for (auto _ : state) {
        state.PauseTiming();
        BundleCache::Clear();
        state.ResumeTiming();
        download.Start();
        while (!download.IsOver()) {
            const Time::time_point start = Time::now(), next = start + 22ms;
            for (size_t i = 0; i < moving.size(); ++i)
                moving[i]->SetAnchoredPosition({static_cast<float>((i * 97 + frames.size() * 3) % 1300) - 650,
                                                static_cast<float>(i * 61 % 700) - 350});
            Stage::Current().Step(0.022f);
            frames.push_back(Milliseconds(Time::now() - start).count());
            while (Time::now() < next) {
                const auto left = std::chrono::ceil<std::chrono::milliseconds>(next - Time::now());
                if (HttpClient::IsBusy())
                    HttpClient::RunTransfers(left);
                else
                    std::this_thread::sleep_for(left);
            }
        }
        if (!download.IsWhole()) state.SkipWithError("a bundle did not arrive");
    }
    std::ranges::sort(frames);
    state.counters["frames"] = static_cast<double>(frames.size());
    state.counters["median_ms"] = frames[frames.size() / 2];
    state.counters["99_of_100_ms"] = frames[frames.size() * 99 / 100];
}
BENCHMARK(FramesDuringAssetDownload)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(8);

} // namespace
