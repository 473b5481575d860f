#include "features/deck/DeckFormation.h"

#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"

#include <gtest/gtest.h>

namespace CoreManager::Deck {
namespace {

// Makes a character from its code, such as "a5": the digit is the battle type.
DeckFormation::UserCharacter Make(const std::string& code) {
    auto row = Engine::MakePtr<Character::CharacterMainMasterModel>();
    row->BattleUnitType = code.size() > 1 ? code[1] - '0' : 0;
    auto character = Engine::MakePtr<Character::UserCharacterModel>();
    character->ObjectCd = code;
    character->MainMaster = row;
    return character;
}

std::string CodesOf(const DeckFormation& decks) {
    std::string codes;
    for (const std::string& code : decks.CharacterCds()) codes += code + ",";
    return codes;
}

} // namespace

TEST(DeckFormationTest, NewMembersAreGroupedByBattleType) {
    DeckFormation deck(1, {Engine::MakePtr<DeckCharacterModel>(1, Make("a5")),
                           Engine::MakePtr<DeckCharacterModel>(3, nullptr), // sold since
                           Engine::MakePtr<DeckCharacterModel>(4, Make("b1"))});
    EXPECT_EQ(CodesOf(deck), "a5,b1,");
    deck.Remove(Make("x1"));
    EXPECT_EQ(CodesOf(deck), "a5,b1,") << "only adding a member sorts the deck";
    deck.Add(Make("c6"));
    deck.Add(Make("d1"));
    deck.Add(Make("d1"));
    EXPECT_EQ(CodesOf(deck), "b1,d1,a5,c6,");
    deck.Add(Make("e3"));
    EXPECT_TRUE(deck.IsFull());
    deck.Add(Make("f1"));
    EXPECT_FALSE(deck.Has(Make("f1")));
}

TEST(DeckFormationTest, MultipleDecksKeepTheirEmptySlots) {
    DeckCharacterList members;
    for (const auto& [position, code] :
         {std::pair(1, "A"), {2, "B"}, {6, "F"}, {11, "C"}, {12, "D"}, {13, "E"}, {16, "X"}})
        members.push_back(Engine::MakePtr<DeckCharacterModel>(position, Make(code)));
    DeckFormation decks(3, members);
    EXPECT_EQ(CodesOf(decks), "A,B,,,,F,,,,,C,D,E,,,");
    EXPECT_TRUE(decks.HasMemberInEach());
    decks.Remove(Make("F")); // isn't in the deck in front
    decks.Add(Make("F"));
    EXPECT_EQ(CodesOf(decks), "A,B,,,,F,,,,,C,D,E,,,");
    decks.BringNextToFront();
    decks.Remove(Make("F"));
    EXPECT_FALSE(decks.HasMemberInEach());
    for (int turn = 0; turn < 2; ++turn) decks.BringNextToFront();
    EXPECT_EQ(decks.Front(), 0);
}

} // namespace CoreManager::Deck
