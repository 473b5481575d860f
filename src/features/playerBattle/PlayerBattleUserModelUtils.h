#pragma once

#include "engine/Ptr.h"

namespace CoreManager::Deck {
struct DeckModel;
}

namespace CoreManager::PlayerBattle {

struct PlayerBattleUserModel;

// The deck that the server has stored of a player.
struct PlayerBattleUserModelUtils {
    using User = Engine::Ptr<PlayerBattleUserModel>;

    static Engine::Ptr<Deck::DeckModel> GetDeck(const User& model); // empty for who has none

    // Whether the player's own characters have changed since, or what they wear and know.
    static bool IsDeckUpdated(const User& model);
};

} // namespace CoreManager::PlayerBattle
