#pragma once

#include <cstdint>

namespace Server {

// Returns a random number, both ends included. All of the server's game randomness comes from here.
int Roll(int lowest, int highest);
inline bool Succeeds(int thousandths) {
    return Roll(1, 1000) <= thousandths;
}

// Returns a number from 0 to below - 1 that looks random, but is always the same for the same two values.
int StableRandom(int64_t one, int64_t other, int below);

} // namespace Server
