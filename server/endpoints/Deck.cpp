#include "server/calls/Call.h"
#include "server/calls/Category.h"
#include "server/players/Decks.h"
#include "server/players/Whereabouts.h"

namespace Server {

namespace {

constexpr int QuestDeck = 1, BossEventDeck = 6;

// How many characters the deck can hold; 0 if the player has no such deck, or if another endpoint saves it.
int PlacesOf(Call& call, DeckName deck) {
    if (deck.Type == QuestDeck)
        return deck.Id >= 1 && deck.Id <= call.Player.Read("user")["deckMaxCount"].asInt() ? 5 : 0;
    const Json::Value& area = call.Master.Find("quest", "QuestArea", "area_id", deck.Id);
    return deck.Type == BossEventDeck && area["event_type"] == 1 ? 10 : 0;
}

void Update(Call& call) {
    const DeckName deck{call.Number("deckType"), call.Number("deckId")};
    for (const std::string& code : call.Codes("characterCds"))
        if (IsAway(call, code)) throw Refusal(Status::AlreadyStartedAnotherExpedition);
    SaveDeck(call, deck, call.Text("characterCds"), PlacesOf(call, deck));
}

const Category deck{"deck", {{"getUserData", nullptr, {"decks"}}, {"update", Update}}};

} // namespace

} // namespace Server
