#pragma once

#include "network/player/GameBaseManager.h"

namespace CoreManager::Deck {

// The player's decks.
class DeckManager : public Application::GameBaseManager {
public:
    void Initialize() override;
    void LoadUserData() override;
};

} // namespace CoreManager::Deck
