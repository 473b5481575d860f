#include "server/calls/Call.h"
#include "server/calls/Category.h"
#include "server/players/Decks.h"
#include "server/players/Whereabouts.h"

namespace Server {

namespace {

constexpr int QuestDeck = 1, BossEventDeck = 6; // deck types
constexpr int PlacesInQuestDeck = 5, PlacesInBossEventDeck = 10;
constexpr int BossEvent = 1; // an event_type of the table QuestArea

// How many characters the deck can hold; 0 if the player has no such deck, or if another endpoint saves it.
int PlacesOf(Call& call, DeckName deck) {
    if (deck.Type == QuestDeck) {
        const bool isOwned = deck.Id >= 1 && deck.Id <= call.Player.Read("user")["deckMaxCount"].asInt();
        return isOwned ? PlacesInQuestDeck : 0;
    }
    if (deck.Type != BossEventDeck) return 0;
    // Each boss event has one deck, with the id of its area.
    const Json::Value& area = call.Master.Find("quest", "QuestArea", "area_id", deck.Id);
    return area["event_type"] == BossEvent ? PlacesInBossEventDeck : 0;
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
