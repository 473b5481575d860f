#pragma once

namespace Server {

// All of the server's chance.
int Roll(int lowest, int highest);
inline bool Succeeds(int thousandths) {
    return Roll(1, 1000) <= thousandths;
}

} // namespace Server
