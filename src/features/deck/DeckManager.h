#pragma once

#include "features/deck/DeckModel.h"
#include "player/GameBaseManager.h"
#include "records/DeckType.h"

namespace CoreManager::Deck {

// The player's decks. Screens never change a deck directly: they send its complete new content to the server,
// whose reply contains all decks.
class DeckManager : public Application::GameBaseManager {
public:
    int32_t MainDeckId = 1; // the quest deck that the player last used

    void LoadUserData() override;

    // Takes the members in order of position; an empty code leaves a place free.
    void Update(Core::DeckType deckType, int32_t deckId, const std::vector<std::string>& characterCds,
                Callback callback);

    // All quest decks available to the player, including empty ones, and the one that is the main deck.
    std::vector<Engine::Ptr<DeckModel>> GetQuestDeckList() const;
    Engine::Ptr<DeckModel> GetMainDeck() const;
    // The deck for a player battle event, by area id.
    DeckCharacterList GetPlayerBattleDeckList(int32_t areaId) const;
    // The deck of a boss event, by area id. If the server has none yet, GetDeckBy returns a deck without
    // members, and GetEventBossDecks the one last saved on this device, leaving out unavailable characters.
    Engine::Ptr<DeckModel> GetDeckBy(int32_t areaId) const;
    DeckCharacterList GetEventBossDecks(int32_t areaId) const;
    void SaveEventBossDecks(const DeckCharacterList& deckCharacters); // on this device

    // Whether the character currently belongs to any deck.
    bool IsDeckMember(const std::string& characterCd) const;

    // Keep the choice of the main deck across restarts.
    void SaveDeckId(int32_t deckId);
    void LoadDeckId();

protected:
    void FinishUserDataLoading() override;

private:
    int32_t CountQuestDecks() const;
    DeckCharacterList MembersOf(Core::DeckType deckType, int32_t deckId) const;
};

} // namespace CoreManager::Deck
