#include "engine/draw/Crew.h"

#include <gtest/gtest.h>

namespace CrewTests {

TEST(CrewTest, EveryPartIsDoneOnceBeforeTheCallReturns) {
    Engine::Crew crew;
    for (int round = 0; round < 2000; ++round) {
        std::array<int, 20> done{};
        const int parts = round % 20 + 1;
        crew.Share(parts, [&](int part) { ++done.at(static_cast<size_t>(part)); });
        for (int part = 0; part < 20; ++part)
            ASSERT_EQ(done.at(static_cast<size_t>(part)), part < parts ? 1 : 0) << round;
    }
}

} // namespace CrewTests
