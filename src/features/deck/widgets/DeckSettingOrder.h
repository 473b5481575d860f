#pragma once

#include "features/deck/DeckModel.h"
#include "features/quest/records/UserQuestModel.h"

#include <functional>

namespace Gui {

class CommonCharacterIconHandler;

// Whose members the player is to choose, and for what.
struct DeckSettingOrder {
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;
    using Characters = std::vector<UserCharacter>;

    Engine::Ptr<CoreManager::Deck::DeckModel> Deck;        // missing: there has been none yet
    Engine::Ptr<CoreManager::Quest::UserQuestModel> Quest; // that is ahead, if there is one: whom it suits
    bool HasRounds = false;                                // three decks, for a player battle
    std::string Name;                                      // empty: the deck's own

    std::function<Characters(const Characters& characters)> Restrict; // who may fight there; missing: all
    std::function<void(const UserCharacter& character, CommonCharacterIconHandler& icon)>
        Mark; // who is worth more there

    // How it is saved where the deck manager doesn't keep it, changed or not. A failure calls nobody.
    std::function<void(const std::vector<std::string>& characterCds, std::function<void()> saved)> Save;
    std::function<void()> Returned; // the deck is saved; from here on the player is elsewhere
    bool LeavesScene = false;       // then; no page slides away first
};

} // namespace Gui
