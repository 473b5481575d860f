#pragma once

#include "engine/Ptr.h"

#include <cstdint>
#include <vector>

namespace CoreManager::Present {

struct UserPresentModel;

// What the player can take out of the box as things stand.
struct PresentRules {
    using Presents = std::vector<Engine::Ptr<UserPresentModel>>;

    static constexpr size_t PRESENT_RECEIVE_MAX_LENGTH = 20;

    // What one tap on "take all" takes: at most twenty, those first that run out first, and none that the
    // player has no room for. Of what restores stamina and points only what is of use; stamina may go beyond
    // its cap with the last one.
    static Presents GetReceiveItems(Presents candidates, bool isWithoutRecovery);

    // Why nothing of these is taken, as a message.
    static const char* FindWhyNone(const Presents& candidates);

    // Why these can't be taken, as a message; null when nothing is against it.
    static const char*
    FindFullPoints(const UserPresentModel& present); // restores more than there is room for
    static const char* OverMaxReceiveResourceCheck(const Presents& presents); // more than the player may own

    // What it restores.
    static int32_t ValueOf(const UserPresentModel& present);

private:
    static Presents FirstThatFit(const Presents& presents);
    static Presents GetAddRecoveryItems(const Presents& presents, int32_t now, int32_t max);
    static Presents GetAddRecoveryPointItems(const Presents& presents, int32_t now, int32_t max);
};

} // namespace CoreManager::Present
