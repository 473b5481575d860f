#pragma once

#include "engine/Ptr.h"

#include <cstdint>
#include <vector>

namespace CoreManager::Present {

struct UserPresentModel;

// Decides which presents the player can take out of the box at the moment.
struct PresentRules {
    using Presents = std::vector<Engine::Ptr<UserPresentModel>>;

    static constexpr size_t PRESENT_RECEIVE_MAX_LENGTH = 20;

    // Returns what "take all" takes: at most 20 presents, those that expire first, and none that the player
    // has no room for. Items that restore stamina or points are taken only as far as they are useful; the
    // last one may lift stamina above its cap.
    static Presents GetReceiveItems(Presents candidates, bool isWithoutRecovery);

    // Returns the message that says why none of these is taken.
    static const char* ExplainNothingTaken(const Presents& candidates);

    // Return the message that says why these can't be taken, or null if they can.
    static const char* FindExceededPoints(const UserPresentModel& present);   // restores too much
    static const char* OverMaxReceiveResourceCheck(const Presents& presents); // more than the player can own

    // How much stamina or how many points it restores.
    static int32_t ValueOf(const UserPresentModel& present);

private:
    static Presents FirstThatFit(const Presents& presents);
    static Presents GetAddRecoveryItems(const Presents& presents, int32_t points, int32_t max);
    static Presents GetAddRecoveryPointItems(const Presents& presents, int32_t points, int32_t max);
};

} // namespace CoreManager::Present
