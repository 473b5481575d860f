#include "battle/flow/BattleDeckDataModel.h"

namespace Gui::Battle {

BattleUserCharacters BattleDeckDataModel::FilterByDeck(const BattleUserCharacters& all, int32_t deckNum) {
    constexpr int32_t DeckSize = 5;
    const int32_t last = DeckSize * (deckNum + 1); // positions count from 1 and go on from deck to deck
    BattleUserCharacters deck;
    for (const auto& character : all)
        if (character->DeckPosition > last - DeckSize && character->DeckPosition <= last)
            deck.push_back(character);
    return deck;
}

} // namespace Gui::Battle
