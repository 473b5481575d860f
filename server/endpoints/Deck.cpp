#include "server/calls/Call.h"
#include "server/calls/Category.h"

#include <sstream>

namespace Server {

namespace {

// The deck's whole new content. "A,B,,,,F" leaves places empty: the place is the position.
void Update(Call& call) {
    const int type = call.Number("deckType");
    const int id = call.Number("deckId");
    Json::Value decks(Json::arrayValue);
    for (const Json::Value& row : call.Player.Read("decks"))
        if (row["deckType"].asInt() != type || row["deckId"].asInt() != id) decks.append(row);
    std::istringstream codes(call.Text("characterCds"));
    int position = 0;
    for (std::string code; std::getline(codes, code, ',');) {
        ++position;
        if (code.empty()) continue;
        if (!call.Player.Find("characters", "objectCd", code)) throw Refusal(Status::NotFoundCharacter);
        Json::Value row;
        row["deckType"] = type;
        row["deckId"] = id;
        row["characterCd"] = code;
        row["position"] = position;
        row["availableDate"] = "";
        decks.append(row);
    }
    call.Player.Change("decks") = std::move(decks);
}

const Category deck{"deck", {{"getUserData", nullptr, {"decks"}}, {"update", Update}}};

} // namespace

} // namespace Server
