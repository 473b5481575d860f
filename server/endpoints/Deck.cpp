#include "server/calls/Call.h"
#include "server/calls/Category.h"

#include <set>
#include <sstream>

namespace Server {

namespace {

constexpr int QuestDeck = 1, BossEventDeck = 6;

// How many may stand in it; none for a deck that the player can't have.
int PlacesOf(Call& call, int type, int id) {
    if (type == QuestDeck) return id >= 1 && id <= call.Player.Read("user")["deckMaxCount"].asInt() ? 5 : 0;
    if (type != BossEventDeck) return 15; // its event's own rules count
    return call.Master.Find("quest", "QuestArea", "area_id", id)["event_type"].asInt() == 1 ? 10 : 0;
}

// The deck's whole new content. "A,B,,,,F" leaves places empty: the place is the position.
void Update(Call& call) {
    const int type = call.Number("deckType");
    const int id = call.Number("deckId");
    Json::Value decks(Json::arrayValue);
    for (const Json::Value& row : call.Player.Read("decks"))
        if (row["deckType"].asInt() != type || row["deckId"].asInt() != id) decks.append(row);
    std::istringstream codes(call.Text("characterCds"));
    const int places = PlacesOf(call, type, id);
    std::set<std::string> members;
    int position = 0;
    for (std::string code; std::getline(codes, code, ',');) {
        ++position;
        if (code.empty()) continue;
        if (!call.Player.Find("characters", "objectCd", code)) throw Refusal(Status::NotFoundCharacter);
        if (position > places || !members.insert(code).second) throw Refusal(Status::InvalidParameter);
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
