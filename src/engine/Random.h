#pragma once

#include <cstddef>
#include <cstdint>
#include <string>
#include <vector>

namespace Engine {

// All chance in the game comes from here, so that a test can repeat it or decide it.
class Random {
public:
    // From min up to, not including, max; min when there is nothing between.
    static int32_t Integer(int32_t min, int32_t max);
    // Both ends can come.
    static float Float(float min, float max);

    static void Seed(uint64_t seed);
    // The next draws, each as a part of its range from 0 to 1; afterwards chance goes on.
    static void Script(std::vector<double> parts);
};

// What nobody may guess, from the system: nonces, keys, ids.
class SystemRandom {
public:
    static std::string Bytes(size_t count);
    static uint32_t Number();
    static std::string Guid(); // 32 hexadecimal digits in groups of 8, 4, 4, 4 and 12
};

} // namespace Engine
