#include "features/deck/DeckManager.h"

#include "features/barrack/screens/SellCheckUtils.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/deck/records/UserDeckModel.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "tests/network/OnlineWorld.h"

#include <gtest/gtest.h>

namespace CoreManager::Deck {
namespace {

using Core::DeckType;
using Gui::Barrack::SellCheckUtils;
using Check = SellCheckUtils::SellCheckResult;

class DeckManagerTest : public testing::Test {
protected:
    DeckManagerTest() { World.StartGame(); }

    User::PlayerModel& Player() {
        return Core::LibraryManager::Instance().GetLibrary<User::UserManager>()->GetPlayer();
    }
    DeckManager& Decks() { return *Core::LibraryManager::Instance().GetLibrary<DeckManager>(); }

    std::string CodeOf(int32_t masterId) {
        for (const auto& character : Player().UserCharacters)
            if (character->MasterId == masterId) return character->ObjectCd;
        return "nobody";
    }
    bool Update(DeckType type, int32_t id, const std::vector<std::string>& codes) {
        bool isDone = false;
        Decks().Update(type, id, codes, [&] { isDone = true; });
        World.WaitUntil([&] { return isDone || !World.Failures->Shown.empty(); });
        World.Failures->Shown.clear();
        return isDone;
    }
    // Returns positions and master ids, as in "1:101 3:117".
    static std::string Places(const DeckCharacterList& members) {
        std::string places;
        for (const auto& member : members)
            places += (places.empty() ? "" : " ") + std::to_string(member->Position) + ":" +
                      (member->Character ? std::to_string(member->Character->MasterId) : "-");
        return places;
    }

    NetworkTests::OnlineWorld World;
};

TEST_F(DeckManagerTest, DecksAreSavedAndRestored) {
    ASSERT_EQ(Decks().GetQuestDeckList().size(), 5u);
    EXPECT_EQ(Decks().GetQuestDeckList()[4]->Name(), "第5部隊");
    EXPECT_EQ(Decks().GetQuestDeckList()[4]->TotalStatus(), 0);

    EXPECT_TRUE(Update(DeckType::QUEST, 5, {CodeOf(117), "", CodeOf(101)}));
    EXPECT_EQ(Places(Decks().GetQuestDeckList()[4]->DeckCharacters), "1:117 3:101");
    EXPECT_FALSE(Update(DeckType::QUEST, 5, {"nobody"}));
    EXPECT_FALSE(Update(DeckType::QUEST, 5, {CodeOf(117), CodeOf(117)}));
    EXPECT_FALSE(Update(DeckType::QUEST, 6, {CodeOf(117)})) << "there are only five decks";
    Player().UserInfo->DeckMaxCount = 2'000'000'000;
    EXPECT_LT(Decks().GetQuestDeckList().size(), 1000u);
    EXPECT_FALSE(Update(DeckType::BOSS_EVENT, 5001, {CodeOf(117)})) << "event 5001 has no boss";

    Decks().SaveDeckId(5);
    World.Restart();
    World.StartGame();
    EXPECT_EQ(Places(Decks().GetMainDeck()->DeckCharacters), "1:117 3:101");
    EXPECT_TRUE(Update(DeckType::QUEST, 5, {}));
    EXPECT_EQ(Places(Decks().GetMainDeck()->DeckCharacters), "");

    Decks().SaveDeckId(7); // there are five
    Decks().LoadDeckId();
    EXPECT_EQ(Decks().MainDeckId, 1);
}

TEST_F(DeckManagerTest, ABossEventRemembersTheLastParty) {
    EXPECT_TRUE(Decks().GetEventBossDecks(5002).empty()); // quest deck 1 is no event deck
    EXPECT_TRUE(Decks().GetDeckBy(1)->DeckCharacters.empty());
    DeckCharacterList party =
        DeckModel(0, {Player().UserCharacters[0], Player().UserCharacters[1], Player().UserCharacters[2]})
            .DeckCharacters;
    Decks().SaveEventBossDecks(party);
    std::erase(Player().UserCharacters, party[1]->Character);
    EXPECT_EQ(Places(Decks().GetEventBossDecks(5002)), "1:101 3:117");
    Decks().SaveEventBossDecks(Decks().GetEventBossDecks(5002)); // the gap stays
    EXPECT_EQ(Places(Decks().GetEventBossDecks(5002)), "1:101 3:117");

    EXPECT_TRUE(Update(DeckType::BOSS_EVENT, 5002, {CodeOf(123)}));
    EXPECT_EQ(Places(Decks().GetEventBossDecks(5002)), "1:123");
    std::erase_if(Player().UserCharacters, [](const auto& character) { return character->MasterId == 123; });
    EXPECT_EQ(Places(Decks().GetEventBossDecks(5002)), "1:-");
    EXPECT_TRUE(Decks().GetDeckBy(1)->CharacterCds().empty());
}

TEST_F(DeckManagerTest, CharactersInActiveDeckRowsCannotBeSold) {
    const std::string code = CodeOf(122);
    const auto bind = [&](const char* until) {
        auto row = Engine::MakePtr<UserDeckModel>();
        row->CharacterCd = code;
        row->AvailableDate = until;
        Player().UserDecks.push_back(row);
    };
    EXPECT_FALSE(Decks().IsDeckMember(code));
    bind("20200101000000");
    EXPECT_FALSE(Decks().IsDeckMember(code));
    bind("");
    EXPECT_TRUE(Decks().IsDeckMember(code));

    const auto check = [&](int32_t masterId) {
        for (const auto& character : Player().UserCharacters)
            if (character->MasterId == masterId) return SellCheckUtils::CheckSellChara(*character);
        return Check::OkSell;
    };
    EXPECT_EQ(check(122), Check::NgDeckMember);
    EXPECT_EQ(check(101), Check::NgProtect); // though also leader and deck member
    Player().UserCharacters[0]->IsProtect = 0;
    EXPECT_EQ(check(101), Check::NgLeader);
    EXPECT_EQ(check(132), Check::OkSell);
}

} // namespace
} // namespace CoreManager::Deck
