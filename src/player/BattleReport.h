#pragma once

#include "network/services/BaseDataService.h"

namespace CoreManager::Battle {

// How a battle ended, on its way to the server. It is written down before it goes, and crossed out when the
// server has answered. If a maintenance, a lost session or the end of the game comes in between, the next
// login tells it: as the same request, so that it counts once.
struct BattleReport {
    using Answer = Core::Network::RequestModel::ObjectCallback;

    // An answer without what such battles bring is asked for again.
    static void Send(const Core::Network::BaseDataService& service, const char* apiFunction,
                     Core::Network::RequestParameters told, Answer answer);

    // The last one, if it has never been answered. What it brings comes with the player's data, which are
    // asked for after it; the blackboard says that it has arrived.
    static void SendWhatIsLeft();
};

} // namespace CoreManager::Battle
