#pragma once

#include "features/deck/DeckModel.h"
#include "player/GameBaseManager.h"
#include "records/DeckType.h"

namespace CoreManager::Deck {

// The player's decks. Screens never change one themselves: the server gets its whole new content, and its
// reply brings all decks anew.
class DeckManager : public Application::GameBaseManager {
public:
    int32_t MainDeckId = 1; // the quest deck that the player last used

    void LoadUserData() override;

    // The members in the order of their places; an empty code leaves a place free.
    void Update(Core::DeckType deckType, int32_t deckId, const std::vector<std::string>& characterCds,
                Callback callback);

    // All quest decks that the player may have, also empty ones, and the main one among them.
    std::vector<Engine::Ptr<DeckModel>> GetQuestDeckList() const;
    Engine::Ptr<DeckModel> GetMainDeck() const;
    // The deck for a contest of player battles, by its area.
    DeckCharacterList GetPlayerBattleDeckList(int32_t areaId) const;
    // The deck of a boss event, by its area. Before the player has made one, that of the last event, as far
    // as its members are there; empty without either.
    Engine::Ptr<DeckModel> GetDeckBy(int32_t areaId) const;
    DeckCharacterList GetEventBossDecks(int32_t areaId) const;
    void SaveEventBossDecks(const DeckCharacterList& deckCharacters);

    // Whether the character is bound to any deck at this moment.
    bool IsDeckMember(const std::string& characterCd) const;

    // The main deck stays the main one when the game starts again.
    void SaveDeckId(int32_t deckId);
    void LoadDeckId();

protected:
    void FinishUserDataLoading() override;

private:
    int32_t CountQuestDecks() const;
    DeckCharacterList MembersOf(Core::DeckType deckType, int32_t deckId) const;
};

} // namespace CoreManager::Deck
