#include "engine/Random.h"
#include "tests/battle/units/Arena.h"

#include <benchmark/benchmark.h>

// Battles without a window, as the tests run them.
namespace {

using Play::Arena;

// Repeats the same ten battles. "times_the_clock", the speed-up over real time, should exceed 1,000.
void FightWithoutAWindow(benchmark::State& state) {
    Play::LocalServer server;
    Arena arena(server);
    double seconds = 0;
    uint64_t seed = 0;
    for (auto _ : state) {
        state.PauseTiming();
        Engine::Random::Seed(seed++ % 10);
        arena.Begin(Arena::MakeRandomBattle(Arena::Kind::Quest, 30));
        state.ResumeTiming();
        seconds += arena.Fight().Seconds;
        state.PauseTiming();
        arena.Leave();
        state.ResumeTiming();
    }
    state.counters["times_the_clock"] = benchmark::Counter(seconds, benchmark::Counter::kIsRate);
}
BENCHMARK(FightWithoutAWindow)->Unit(benchmark::kMillisecond)->Iterations(50);

} // namespace
