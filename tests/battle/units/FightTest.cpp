#include "engine/Random.h"
#include "tests/battle/units/Fights.h"

#include <gtest/gtest.h>

namespace Play {
namespace {

TEST(FightTest, EveryBattleEnds) {
    LocalServer server;
    Arena arena(server);
    arena.TakeErrors();
    for (uint64_t seed = 1; seed <= 3; ++seed) {
        Engine::Random::Seed(seed);
        const Arena::Outcome outcome = arena.Fight(Arena::DrawBattle(10));
        EXPECT_TRUE(outcome.IsOver) << "battle " << seed;
        printf("seed %d won %d in %.1f\n", int(seed), outcome.IsWon, outcome.Seconds);
        for (auto& e : arena.TakeErrors()) printf("  %s\n", e.c_str());
    }
}

} // namespace
} // namespace Play
