#include "features/deck/DeckModel.h"

#include "features/character/records/UserCharacterModel.h"

namespace CoreManager::Deck {

const std::string& DeckCharacterModel::CharacterCd() const {
    return Character->ObjectCd;
}

DeckModel::DeckModel(int32_t deckId,
                     const std::vector<Engine::Ptr<Character::UserCharacterModel>>& characters)
    : DeckId(deckId) {
    for (const auto& character : characters) {
        const auto position = static_cast<int32_t>(DeckCharacters.size()) + 1;
        DeckCharacters.push_back(Engine::MakePtr<DeckCharacterModel>(position, character));
    }
}

int32_t DeckModel::TotalStatus() const {
    int32_t total = 0;
    for (const auto& member : DeckCharacters)
        if (member->Character) total += member->Character->Total();
    return total;
}

std::vector<std::string> DeckModel::CharacterCds() const {
    std::vector<std::string> codes;
    for (const auto& member : DeckCharacters)
        if (member->Character) codes.push_back(member->CharacterCd());
    return codes;
}

} // namespace CoreManager::Deck
