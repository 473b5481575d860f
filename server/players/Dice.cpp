#include "server/players/Dice.h"

#include <random>

namespace Server {

int Roll(int lowest, int highest) {
    static std::mt19937 s_dice(std::random_device{}());
    return std::uniform_int_distribution(lowest, highest)(s_dice);
}

} // namespace Server
