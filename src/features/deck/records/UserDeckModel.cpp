#include "features/deck/records/UserDeckModel.h"

namespace CoreManager::Deck {

RECORD(UserDeckModel, FIELD("deckType", DeckType), FIELD("deckId", DeckId), FIELD("characterCd", CharacterCd),
       FIELD("position", Position), FIELD("availableDate", AvailableDate));

} // namespace CoreManager::Deck
