#include "engine/draw/ThreadPool.h"

#include <gtest/gtest.h>

namespace ThreadPoolTests {

TEST(ThreadPoolTest, EveryPartIsDoneOnceBeforeTheCallReturns) {
    Engine::ThreadPool threadPool;
    for (int round = 0; round < 2000; ++round) {
        std::array<int, 20> done{};
        const int parts = round % 20 + 1;
        threadPool.RunParts(parts, [&](int part) { ++done.at(static_cast<size_t>(part)); });
        for (int part = 0; part < 20; ++part)
            ASSERT_EQ(done.at(static_cast<size_t>(part)), part < parts ? 1 : 0) << round;
    }
}

} // namespace ThreadPoolTests
