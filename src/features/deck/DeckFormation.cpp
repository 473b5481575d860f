#include "features/deck/DeckFormation.h"

#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/deck/BarrackConfig.h"

#include <algorithm>

namespace CoreManager::Deck {
namespace {

constexpr size_t DeckSize = BarrackConfig::DeckMemberCount;

auto IsSameAs(const DeckFormation::UserCharacter& character) {
    return [&character](const auto& member) { return member->ObjectCd == character->ObjectCd; };
}

} // namespace

DeckFormation::DeckFormation(size_t deckCount, const DeckCharacterList& members) : m_decks(deckCount) {
    for (const auto& member : members) {
        // A single deck takes all members, whatever their positions.
        const size_t deck = deckCount == 1 ? 0 : static_cast<size_t>(member->Position - 1) / DeckSize;
        if (member->Character && deck < deckCount) m_decks[deck].push_back(member->Character);
    }
}

bool DeckFormation::Has(const UserCharacter& character) const {
    return character && std::ranges::any_of(m_decks, [&](const auto& deck) {
               return std::ranges::any_of(deck, IsSameAs(character));
           });
}

bool DeckFormation::HasElsewhere(const UserCharacter& character) const {
    return Has(character) && std::ranges::none_of(m_decks[m_front], IsSameAs(character));
}

bool DeckFormation::IsFull() const {
    return m_decks[m_front].size() >= DeckSize;
}
bool DeckFormation::IsEachFull() const {
    return std::ranges::all_of(m_decks, [](const auto& deck) { return deck.size() == DeckSize; });
}
bool DeckFormation::HasMemberInEach() const {
    return std::ranges::none_of(m_decks, [](const auto& deck) { return deck.empty(); });
}

void DeckFormation::Add(const UserCharacter& character) {
    if (!character || Has(character) || IsFull()) return;
    auto& deck = m_decks[m_front];
    deck.push_back(character);
    std::ranges::stable_sort(deck, {}, [](const auto& member) {
        return member->MainMaster ? member->MainMaster->BattleUnitType : 0;
    });
}

void DeckFormation::Remove(const UserCharacter& character) {
    if (character) std::erase_if(m_decks[m_front], IsSameAs(character));
}

void DeckFormation::Replace(const std::vector<UserCharacter>& characters) {
    m_decks[m_front] = characters;
    std::erase(m_decks[m_front], nullptr);
}

DeckFormation::UserCharacter DeckFormation::At(size_t place) const {
    const size_t deck = place / DeckSize, member = place % DeckSize;
    return deck < m_decks.size() && member < m_decks[deck].size() ? m_decks[deck][member] : nullptr;
}

DeckCharacterList DeckFormation::DeckCharacters() const {
    DeckCharacterList members;
    for (size_t place = 0; place < m_decks.size() * DeckSize; ++place)
        if (const UserCharacter character = At(place))
            members.push_back(
                Engine::MakePtr<DeckCharacterModel>(static_cast<int32_t>(place) + 1, character));
    return members;
}

std::vector<std::string> DeckFormation::CharacterCds() const {
    std::vector<std::string> codes;
    for (const auto& deck : m_decks) {
        for (const auto& member : deck) codes.push_back(member->ObjectCd);
        // Empty codes for the free places keep the members of the next deck at their positions.
        const size_t freePlaces = DeckSize - std::min(DeckSize, deck.size());
        if (m_decks.size() > 1) codes.resize(codes.size() + freePlaces);
    }
    return codes;
}

} // namespace CoreManager::Deck
