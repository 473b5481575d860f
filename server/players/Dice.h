#pragma once

#include <cstdint>

namespace Server {

// All of the server's chance.
int Roll(int lowest, int highest);
inline bool Succeeds(int thousandths) {
    return Roll(1, 1000) <= thousandths;
}

// From 0 up to below: always the same for the same two, and without any order that one could see.
int Whim(int64_t one, int64_t other, int below);

} // namespace Server
