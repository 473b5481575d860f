#include "server/players/Decks.h"

#include "server/calls/Call.h"

#include <set>
#include <sstream>

namespace Server {

void SaveDeck(Call& call, DeckName deck, const std::string& characterCds, int places,
              const std::string& boundUntil) {
    Json::Value decks(Json::arrayValue);
    for (const Json::Value& row : call.Player.Read("decks"))
        if (row["deckType"].asInt() != deck.Type || row["deckId"].asInt() != deck.Id) decks.append(row);

    std::istringstream codes(characterCds);
    std::set<std::string> members;
    int position = 0;
    for (std::string code; std::getline(codes, code, ',');) {
        ++position;
        if (code.empty()) continue;
        if (!call.Player.Find("characters", "objectCd", code)) throw Refusal(Status::NotFoundCharacter);
        const bool isFirstTime = members.insert(code).second;
        if (position > places || !isFirstTime) throw Refusal(Status::InvalidParameter);
        Json::Value row;
        row["deckType"] = deck.Type;
        row["deckId"] = deck.Id;
        row["characterCd"] = code;
        row["position"] = position;
        row["availableDate"] = boundUntil;
        decks.append(row);
    }
    call.Player.Change("decks") = std::move(decks);
}

} // namespace Server
