#include "battle/flow/BattleDeckDataModel.h"

namespace Gui::Battle {

BattleUserCharacters BattleDeckDataModel::FilterByDeck(const BattleUserCharacters& all, int32_t deckNum) {
    constexpr int32_t Size = 5;
    BattleUserCharacters deck;
    for (const auto& character : all)
        if (character->DeckPosition > Size * deckNum && character->DeckPosition <= Size * (deckNum + 1))
            deck.push_back(character);
    return deck;
}

} // namespace Gui::Battle
