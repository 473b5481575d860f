#include "server/calls/Call.h"
#include "server/calls/Category.h"
#include "server/players/Decks.h"
#include "server/players/Whereabouts.h"

namespace Server {

namespace {

constexpr int QuestDeck = 1, BossEventDeck = 6;

// How many may stand in it; none for a deck that the player can't have.
int PlacesOf(Call& call, int type, int id) {
    if (type == QuestDeck) return id >= 1 && id <= call.Player.Read("user")["deckMaxCount"].asInt() ? 5 : 0;
    if (type != BossEventDeck) return 15; // its event's own rules count
    return call.Master.Find("quest", "QuestArea", "area_id", id)["event_type"].asInt() == 1 ? 10 : 0;
}

void Update(Call& call) {
    const DeckName deck{call.Number("deckType"), call.Number("deckId")};
    // Only the arena takes who is away on an expedition: what fights there is a likeness.
    if (deck.Type == QuestDeck || deck.Type == BossEventDeck)
        for (const std::string& code : call.Codes("characterCds"))
            if (IsAway(call, code)) throw Refusal(Status::AlreadyStartedAnotherExpedition);
    SaveDeck(call, deck, call.Text("characterCds"), PlacesOf(call, deck.Type, deck.Id));
}

const Category deck{"deck", {{"getUserData", nullptr, {"decks"}}, {"update", Update}}};

} // namespace

} // namespace Server
