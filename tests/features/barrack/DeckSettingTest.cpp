#include "features/barrack/decks/BarrackDeckFormationView.h"
#include "features/barrack/decks/BarrackDeckSettingView.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/deck/DeckManager.h"
#include "features/quest/QuestManager.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {

using CoreManager::Deck::DeckManager;

class DeckSettingTest : public testing::Test {
protected:
    using Codes = std::vector<std::string>;

    DeckSettingTest() {
        Player.ComeHome();
        bool isThere = false;
        Gui::Barrack::BarrackContext::OpenPage(Gui::MoveScenePoint::Home, [&] { isThere = true; });
        Player.WaitUntil("the barrack is open", [&] { return isThere; });
        Player.Wait(0.5f);
    }
    ~DeckSettingTest() override { EXPECT_EQ(Player.TakeErrors(), Codes{}); }

    template <class View> View& Page(const std::string& name) {
        return *Player.Find("Barrack/Header")->Parent()->Find(name)->GetComponent<View>();
    }
    void Open(const std::string& page, Gui::DeckSettingOptions options) {
        IsBack = false;
        options.Returned = [this] { IsBack = true; };
        Page<Gui::Barrack::BarrackDeckSettingView>(page).Open(options);
        Player.Wait(0.5f);
    }
    // The first tap only selects a character.
    void TapTwice(const std::string& what) {
        Player.Tap(what);
        Player.Wait(0.1f);
        Player.Tap(what);
        Player.Wait(0.1f);
    }
    void Leave(const std::string& answer = {}) {
        Player.Tap("Header/Return");
        if (!answer.empty()) Player.Tap(answer);
        Player.WaitUntil("the deck editor is closed", [&] { return IsBack; });
    }
    static Codes Deck() { return Core::Library<DeckManager>()->GetMainDeck()->CharacterCds(); }

    bool IsBack = false;
    LocalServer Server;
    Tourist Player{Server, Engine::Window::Formats[0]};
};

TEST_F(DeckSettingTest, ChangedMembersAreSavedOnLeaving) {
    auto& decks = Page<Gui::Barrack::BarrackDeckFormationView>("DeckFormation");
    bool isClosed = false;
    decks.Open([&] { isClosed = true; });
    Player.Wait(0.5f);
    Player.Look("BarrackDecks");
    const Codes before = Deck();

    Player.Tap("DeckFormation/Window/Edit");
    Player.Wait(0.5f);
    Player.Look("DeckSetting");
    Player.Tap("Decks/1/1");
    Player.Wait(0.5f);
    Player.Look("DeckSettingSelected");
    Player.Tap("Panel/Equipment");
    Player.WaitFor("装備設定");
    Player.Wait(0.5f);
    Player.Tap("Header/Return");
    Player.WaitFor("部隊編成");
    Player.Wait(0.5f);
    Player.Tap("Decks/1/1"); // still selected
    Player.Tap("Header/Return");
    Player.WaitFor("設定されているキャラを\n部隊に編成しました");
    Player.Tap("確認");
    Player.WaitFor("DeckFormation/Window/Edit"); // the popup is back and shows the new deck
    Player.Wait(0.5f);
    EXPECT_EQ(Deck(), Codes(before.begin() + 1, before.end()));

    Player.Tap("DeckFormation/Window/Edit");
    TapTwice("0/3"); // a character from the list
    Player.Tap("Header/Return");
    Player.Tap("確認");
    Player.WaitFor("DeckFormation/Window/Edit");
    Player.Wait(0.5f);
    EXPECT_EQ(Deck().size(), 5);
    EXPECT_NE(Deck(), before);
    Player.Tap("Header/Return");
    Player.WaitUntil("the list of decks is closed", [&] { return isClosed; });
}

TEST_F(DeckSettingTest, RefusesToSaveAnEmptiedDeck) {
    const Codes before = Deck();
    Open("DeckSetting", {.Deck = Core::Library<DeckManager>()->GetMainDeck()});
    Server.Faults().Next("deck/update", Server::Fault::Status(10004)); // must not be sent
    Leave();
    const auto empty =
        Engine::MakePtr<CoreManager::Deck::DeckModel>(2, CoreManager::Deck::DeckCharacterList{});
    Open("DeckSetting", {.Deck = empty}); // an empty deck is allowed if nothing was changed
    Leave();
    Server.Faults().Clear();
    Open("DeckSetting", {.Deck = Core::Library<DeckManager>()->GetMainDeck()});
    for (int member = 0; member < 5; ++member) TapTwice("Decks/1/1");
    Player.Tap("Header/Return");
    Player.WaitFor("部隊には１体以上キャラを\n設定する必要があります");
    Player.Tap("戻る");
    Player.Wait(0.5f);
    EXPECT_FALSE(IsBack);
    EXPECT_EQ(Deck(), before);
}

TEST_F(DeckSettingTest, BossQuestsNeedTwoFullDecks) {
    const auto quest = Core::Library<CoreManager::Quest::QuestManager>()->GetUserQuestData(500201);
    for (const auto& character : CoreManager::User::Player().UserCharacters)
        quest->QuestDropBoostDic[character->MasterId] = CoreManager::Quest::QuestDropBoostType::DROP_RATE;
    Open("BossDeckSetting", {.Quest = quest});
    for (int member = 1; member <= 5; ++member) TapTwice("0/" + std::to_string(member));
    Player.Look("DeckSettingBoss");
    EXPECT_TRUE(Player.Sees("Content/1/1/QuestBoost")); // the list marks characters with a drop boost
    EXPECT_FALSE(Player.Sees("Decks/1/1/QuestBoost"));
    Player.Tap("Header/Return");
    Player.WaitFor("各部隊５体ずつキャラを\n設定する必要があります");
    Player.Tap("戻る");
    Player.Wait(0.5f);

    Player.Tap("1/1");
    Player.Tap("詳細"); // the unfinished decks are kept meanwhile
    Player.WaitFor("キャラ詳細");
    Player.Wait(0.5f);
    Player.Tap("Header/Return");
    Player.WaitFor("部隊編成");
    Player.Wait(0.5f);
    Player.Tap("Slide/Switch");
    Player.Wait(0.5f);
    for (int member = 1; member <= 5; ++member) TapTwice("1/" + std::to_string(member));
    Player.Look("DeckSettingBossFull");
    Leave("確認");
    EXPECT_EQ(Core::Library<DeckManager>()->GetDeckBy(5002)->CharacterCds().size(), 10);
}

TEST_F(DeckSettingTest, ShowsDecksForRounds) {
    Open("MultiDeckSetting", {.Deck = Core::Library<DeckManager>()->GetMainDeck()});
    Player.Look("DeckSettingRounds");
}

} // namespace Play
