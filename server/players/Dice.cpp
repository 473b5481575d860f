#include "server/players/Dice.h"

#include <random>
#include <stdexcept>
#include <string>

namespace Server {

int Roll(int lowest, int highest) {
    // Checked here, as std::uniform_int_distribution would overflow the stack.
    if (lowest > highest)
        throw std::runtime_error("can't draw a number from " + std::to_string(lowest) + " to " +
                                 std::to_string(highest) +
                                 ": check the counts, rates and weights in the tables");
    static std::mt19937 s_dice(std::random_device{}());
    return std::uniform_int_distribution(lowest, highest)(s_dice);
}

// Mixes the bits of both values by multiplying them with large odd numbers.
int StableRandom(int64_t one, int64_t other, int below) {
    uint64_t mixed = static_cast<uint64_t>(one) * 0x9E3779B97F4A7C15U + static_cast<uint64_t>(other);
    mixed = (mixed ^ (mixed >> 31)) * 0xBF58476D1CE4E5B9U;
    return static_cast<int>((mixed >> 33) % static_cast<uint64_t>(below));
}

} // namespace Server
