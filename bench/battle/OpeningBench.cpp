#include "battle/flow/BattlePlayView.h"
#include "battle/flow/WaveController.h"
#include "battle/session/BattleLauncher.h"
#include "battle/session/BattleManager.h"
#include "engine/net/HttpClient.h"
#include "engine/stage/Stage.h"
#include "engine/time/Clock.h"
#include "framework/LibraryManager.h"
#include "tests/battle/units/Arena.h"

#include <benchmark/benchmark.h>

#include <chrono>
#include <ctime>
#include <thread>

// Goes from the home screen into the first battle and on to its result, in real time as in a window. No frame
// should take the main thread longer than 22 ms.
namespace {

using Seconds = std::chrono::duration<float>;
using Time = std::chrono::steady_clock;

double CpuMilliseconds() { // this thread's CPU time in milliseconds
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) * 1e-6;
}

// Runs the game at sixty frames a second and times each frame.
class FrameTimer {
public:
    explicit FrameTimer(Play::LocalServer& server) : m_server(server) {}

    float Longest = 0; // in milliseconds
    int SlowFrames = 0;

    template <class IsSo> float Until(const IsSo& isSo, float atMost = 30) { // returns the seconds it took
        const Time::time_point begin = Time::now();
        Time::time_point before = begin;
        while (!isSo() && Seconds(Time::now() - begin).count() < atMost) {
            const Time::time_point now = Time::now();
            m_server.Clock().SetNow(Engine::Clock::DeviceMilliseconds() / 1000);
            const double worked = CpuMilliseconds();
            Engine::Stage::Current().Step(std::min(Seconds(now - before).count(), 0.5f));
            const auto took = static_cast<float>(CpuMilliseconds() - worked);
            Longest = std::max(Longest, took);
            if (took > 22) ++SlowFrames;
            before = now;
            const auto next = now + std::chrono::milliseconds(16);
            while (Time::now() < next) {
                const auto left = std::chrono::ceil<std::chrono::milliseconds>(next - Time::now());
                if (Engine::HttpClient::IsBusy())
                    Engine::HttpClient::RunTransfers(left);
                else
                    std::this_thread::sleep_for(left);
            }
        }
        return Seconds(Time::now() - begin).count();
    }
    void For(float seconds) {
        Until([] { return false; }, seconds);
    }

private:
    Play::LocalServer& m_server;
};

Engine::Ref<Gui::Battle::BattlePlayView> Battle() {
    return Engine::Stage::Current().FindComponent<Gui::Battle::BattlePlayView>();
}
bool IsThere(const char* scene) {
    return Engine::Stage::Current().GetScenes().IsLoaded(scene);
}

void OpeningsOfABattle(benchmark::State& state) {
    for (auto _ : state) {
        state.PauseTiming();
        Play::LocalServer server;
        Play::Arena player(server, Engine::Window::Formats[0], true);
        player.Wait(3);
        state.ResumeTiming();

        const auto tell = [&state](const std::string& what, const FrameTimer& watch) {
            state.counters[what + "_longest_ms"] = watch.Longest;
            state.counters[what + "_too_long"] = watch.SlowFrames;
        };
        FrameTimer opening(server);
        bool isReady = false;
        Core::Library<CoreManager::Battle::BattleManager>()->StartBattle(
            100101, 1, {}, [&](const auto&) { isReady = true; });
        opening.Until([&] { return isReady; });
        Gui::Battle::BattleLauncher::OpenBattleScene();
        state.counters["seconds_until_all_stand"] =
            opening.Until([] { return Battle() && Battle()->UpdateController->IsActive(); });
        opening.For(6);
        tell("battle", opening);

        FrameTimer result(server);
        Battle()->WaveCtr->WaveLoadOver = true;
        Battle()->Win();
        result.Until([] { return IsThere("BattleResult"); });
        result.For(4);
        tell("result", result);
    }
}
BENCHMARK(OpeningsOfABattle)->Unit(benchmark::kSecond)->Iterations(1);

} // namespace
