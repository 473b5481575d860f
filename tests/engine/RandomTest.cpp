#include "engine/Random.h"

#include <gtest/gtest.h>

#include <set>

namespace Engine {

TEST(RandomTest, IntegersExcludeTheUpperBound) {
    Random::Seed(1);
    std::set<int32_t> seen;
    for (int draw = 0; draw < 200; ++draw) seen.insert(Random::Integer(-2, 2));
    EXPECT_EQ(seen, (std::set<int32_t>{-2, -1, 0, 1}));
    EXPECT_EQ(Random::Integer(7, 7), 7);
    Random::SetNextResults({1, 0, 0.5});
    EXPECT_EQ(Random::Integer(INT32_MIN, INT32_MAX), INT32_MAX - 1);
    EXPECT_EQ(Random::Integer(0, 10), 0);
    EXPECT_EQ(Random::Float(2, 4), 3);
}

TEST(RandomTest, SameSeedRepeatsTheSequence) {
    Random::Seed(5);
    const int32_t first = Random::Integer(0, 1000000);
    Random::Integer(0, 10);
    Random::Seed(5);
    EXPECT_EQ(Random::Integer(0, 1000000), first);
}

TEST(RandomTest, GuidsAreWellFormedAndUnique) {
    const std::string guid = SystemRandom::Guid();
    ASSERT_EQ(guid.size(), 36u);
    EXPECT_EQ(guid[14], '4');
    EXPECT_NE(guid, SystemRandom::Guid());
}

} // namespace Engine
