#pragma once

#include "features/deck/DeckModel.h"
#include "features/deck/widgets/CharacterBoostViewModel.h"
#include "features/quest/records/UserQuestModel.h"
#include "scenes/MoveScenePoint.h"

#include <functional>

namespace Gui {

// Whose members the player is to choose, and for what.
struct DeckSettingOrder {
    MoveScenePoint From{};                                 // who asks
    Engine::Ptr<CoreManager::Deck::DeckModel> Deck;        // missing: there has been none yet
    Engine::Ptr<CoreManager::Quest::UserQuestModel> Quest; // that is ahead, if there is one: whom it suits
    bool HasRounds = false;                                // three decks, for a player battle
    CharacterBoostViewModel Boost;
    std::function<void()> Returned; // the deck is saved; from here on the player is elsewhere

    // How it is saved where the deck manager doesn't keep it: a failure calls nobody.
    std::function<void(const std::vector<std::string>& characterCds, std::function<void()> saved)> Save;
};

} // namespace Gui
