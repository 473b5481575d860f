#include "features/deck/records/UserDeckModel.h"
#include "player/PlayerReply.h"

namespace CoreManager::Application {

using Engine::Json;

void PlayerReply::UpdateUserDecks(const Json& decks) {
    m_player.UserDecks = Read<Deck::UserDeckModel>(decks);
    std::stable_sort(m_player.UserDecks.begin(), m_player.UserDecks.end(),
                     [](const auto& a, const auto& b) { return a->DeckId < b->DeckId; });
}

} // namespace CoreManager::Application
