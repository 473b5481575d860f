#include "server/players/Whereabouts.h"

#include "server/calls/Call.h"

namespace Server {

bool IsInDeck(Call& call, const std::string& characterCd) {
    for (const Json::Value& row : call.Player.Read("decks")) {
        const std::string until = row["availableDate"].asString(); // empty except for a contest's deck
        if (row["characterCd"] == characterCd && (until.empty() || until >= call.Clock.DateText()))
            return true;
    }
    return false;
}

bool IsAway(Call& call, const std::string& characterCd) {
    for (const Json::Value& expedition : call.Player.Read("expeditions"))
        for (const Json::Value& away : expedition["deckCharacterCds"])
            if (away == characterCd) return true;
    return false;
}

} // namespace Server
