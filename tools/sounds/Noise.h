#pragma once

#include <cstdint>

namespace Tools {

// White noise that is the same in every build.
class Noise {
public:
    explicit Noise(uint32_t seed) : m_state(seed * 2891336453u + 1) {}

    // Returns a value from -1 to 1.
    float Next() { // an xorshift generator
        m_state ^= m_state << 13;
        m_state ^= m_state >> 17;
        m_state ^= m_state << 5;
        return static_cast<float>(static_cast<int32_t>(m_state)) * (1.0f / 2147483648.0f);
    }

private:
    uint32_t m_state;
};

} // namespace Tools
