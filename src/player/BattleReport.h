#pragma once

#include "network/services/BaseDataService.h"

namespace CoreManager::Battle {

// Reports the result of a battle to the server. The report is saved before it is sent, and deleted when the
// server has replied. If maintenance, an expired session or the end of the program prevents this, the next
// login repeats the same request, so that the battle counts only once.
struct BattleReport {
    using Answer = Core::Network::RequestModel::ObjectCallback;

    // If the reply lacks the data that such battles always return, the request is repeated.
    static void Send(const Core::Network::BaseDataService& service, const char* apiFunction,
                     Core::Network::RequestParameters parameters, Answer answer);

    // Sends the last report again if it has never been answered. Its results arrive with the player's data,
    // which is requested afterwards. Sets RegistKeyForLateBattle on the blackboard.
    static void ResendUnanswered();
};

} // namespace CoreManager::Battle
