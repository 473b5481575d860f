#pragma once

#include <cstddef>
#include <cstdint>
#include <string>
#include <vector>

namespace Engine {

// The source of all random numbers in the game, so that tests can repeat or dictate them.
class Random {
public:
    // From min up to, but not including, max. Returns min if the range is empty.
    static int32_t Integer(int32_t min, int32_t max);
    // From min to max, both included.
    static float Float(float min, float max);

    static void Seed(uint64_t seed);
    // Sets the next results, each as a fraction (0 to 1) of its range. After those, they are random again.
    static void SetNextResults(std::vector<double> parts);
};

// Unpredictable numbers from the system, for nonces, keys and ids.
class SystemRandom {
public:
    static std::string Bytes(size_t count);
    static uint32_t Number();
    static std::string Guid(); // 32 hexadecimal digits in groups of 8, 4, 4, 4 and 12
};

} // namespace Engine
