#include "engine/Random.h"
#include "engine/time/Clock.h"
#include "tests/battle/units/Arena.h"

#include <gtest/gtest.h>

namespace Play {
namespace {

TEST(FightTest, EveryBattleEndsAndLeavesNothingBehind) {
    LocalServer server;
    Arena arena(server);
    using enum Arena::Kind;
    uint64_t seed = 0;
    for (const Arena::Kind kind :
         {Quest, EventBoss, Players, Quest, Rounds, Quest, EventBoss, Quest, Quest}) {
        SCOPED_TRACE("battle " + std::to_string(++seed));
        Engine::Random::Seed(seed);
        arena.Begin(Arena::MakeRandomBattle(kind, Engine::Random::Integer(1, 60)));
        EXPECT_TRUE(arena.Fight().IsOver);
        EXPECT_EQ(arena.Leave(), 0);
        EXPECT_EQ(Engine::Clock::TimeScale(), 1);
        EXPECT_EQ(arena.TakeErrors(), std::vector<std::string>{});
    }
}

} // namespace
} // namespace Play
