#pragma once

#include "features/deck/DeckModel.h"
#include "features/quest/records/UserQuestModel.h"

#include <functional>

namespace Gui {

class CommonCharacterIconHandler;

// The deck whose members the player should choose, and what it is for.
struct DeckSettingOptions {
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;
    using Characters = std::vector<UserCharacter>;

    Engine::Ptr<CoreManager::Deck::DeckModel> Deck;        // null: there has been none yet
    Engine::Ptr<CoreManager::Quest::UserQuestModel> Quest; // the upcoming quest, if any
    bool HasRounds = false;                                // three decks, for a player battle in rounds
    std::string Name;                                      // empty: the deck's own

    std::function<Characters(const Characters& characters)> Restrict; // who may take part; unset: all
    std::function<void(const UserCharacter& character, CommonCharacterIconHandler& icon)>
        Mark; // marks characters that are worth more

    // Saves the deck in place of DeckManager, even if it hasn't changed. `saved` isn't called on failure.
    std::function<void(const std::vector<std::string>& characterCds, std::function<void()> saved)> Save;
    std::function<void()> Returned; // after saving, when the player leaves the page
    bool LeavesScene = false;       // Returned closes the scene, so the page doesn't slide out first
};

} // namespace Gui
