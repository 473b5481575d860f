#pragma once

#include "engine/Ptr.h"

namespace CoreManager::Deck {
struct DeckModel;
}

namespace CoreManager::PlayerBattle {

struct PlayerBattleUserModel;

// A player's deck as stored by the server.
struct PlayerBattleUserModelUtils {
    using User = Engine::Ptr<PlayerBattleUserModel>;

    static Engine::Ptr<Deck::DeckModel> GetDeck(const User& model); // null if there is none

    // Whether the characters in the deck, their equipment or their skills have changed since it was stored.
    static bool IsDeckUpdated(const User& model);
};

} // namespace CoreManager::PlayerBattle
