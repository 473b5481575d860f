#pragma once

#include "engine/Ptr.h"
#include "engine/data/Json.h"

namespace CoreManager::Deck {
struct DeckModel;
}

namespace CoreManager::PlayerBattle {

struct PlayerBattleUserModel;

// A player's deck as stored by the server.
struct PlayerBattleUserModelUtils {
    using User = Engine::Ptr<PlayerBattleUserModel>;

    // Reads a stored deck from a reply. Its characters are in deck order and ready for a battle.
    static User CreatePlayerBattleUserModel(const Engine::Json& data);
    // Links the records to their master rows, and gives each character its own equipment and skills.
    static void SetupPlayerBattleUser(PlayerBattleUserModel& playerBattleUser);

    static Engine::Ptr<Deck::DeckModel> GetDeck(const User& model); // null if there is none

    // Whether the characters in the deck, their equipment or their skills have changed since it was stored.
    static bool IsDeckUpdated(const User& model);
};

} // namespace CoreManager::PlayerBattle
