#include "battle/session/BattleManager.h"
#include "engine/time/Clock.h"
#include "features/deck/DeckManager.h"
#include "features/deck/records/UserDeckModel.h"
#include "features/expedition/ExpeditionManager.h"
#include "features/expedition/records/UserExpeditionModel.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "tests/play/Tour.h"

namespace Play {
namespace {

// Explorations open with the first quest.
void WinFirstQuest(Tourist& tourist) {
    constexpr int32_t FirstQuest = 100101;
    auto& battles = *Core::Library<CoreManager::Battle::BattleManager>();
    const auto fighters = Core::Library<CoreManager::Deck::DeckManager>()->GetMainDeck()->CharacterCds();
    bool isWon = false;
    battles.StartBattle(FirstQuest, 1, {}, [&](const auto&) {
        battles.BattleEnd(Core::BattleResultStatus::WIN, false, fighters, {},
                          [&](int32_t, const auto&) { isWon = true; });
    });
    tourist.WaitUntil("the first quest is won", [&] { return isWon; });
}

// Frees the characters that earlier stops of the tour have put into decks.
void EmptyLargeDecks(Tourist& tourist) {
    const auto users = Core::Library<CoreManager::User::UserManager>();
    std::map<std::pair<Core::DeckType, int32_t>, int> members;
    for (const auto& row : users->GetPlayer().UserDecks) ++members[{row->DeckType, row->DeckId}];
    for (const auto& [deck, count] : members) {
        if (count <= 5) continue;
        bool isEmpty = false;
        Core::Library<CoreManager::Deck::DeckManager>()->Update(deck.first, deck.second, {},
                                                                [&] { isEmpty = true; });
        tourist.WaitUntil("a deck is empty", [&] { return isEmpty; });
    }
}

void Open(Tourist& tourist) {
    tourist.Tap("Content/Quest");
    tourist.Tap("Window/Expedition");
    tourist.WaitFor("まとめて受取");
    tourist.Wait(2);
}

void Leave(Tourist& tourist) {
    tourist.Tap("Header/Return");
    tourist.WaitFor("Home/Player");
    tourist.Wait(1);
}

// Sends five characters to the beach, and collects what they bring back.
const TourStop explorations([](Tourist& tourist) {
    WinFirstQuest(tourist);
    EmptyLargeDecks(tourist);
    Open(tourist);
    tourist.Look("ExpeditionTips");
    tourist.Tap("Viewer/Window/Close");
    tourist.Wait(1);
    tourist.Look("Expedition");

    tourist.Tap("Points/SearchPoint/Touch");
    tourist.WaitFor("おすすめ編成");
    tourist.Tap("おすすめ編成");
    tourist.Wait(1);
    tourist.Look("ExpeditionDeck");
    tourist.Tap("Go/Start");
    tourist.Wait(2.6f);
    tourist.Look("ExpeditionMarch");
    tourist.WaitFor("すぐに完了");
    tourist.Wait(1);
    tourist.Look("ExpeditionAway");
    tourist.Tap("Header/Return");
    tourist.WaitFor("まとめて受取");
    tourist.Wait(1);
    tourist.Look("ExpeditionMap");

    tourist.Tap("Points/SearchPoint/Touch");
    tourist.Tap("すぐに完了");
    tourist.WaitFor("はい");
    tourist.Wait(0.5f);
    tourist.Look("ExpeditionFinish");
    tourist.Tap("Alert/Canvas/Window/Transaction");
    tourist.WaitFor("Payment/Canvas/Window/Cancel");
    tourist.Wait(0.5f);
    tourist.Look("ExpeditionPayment");
    tourist.Tap("Payment/Canvas/Window/Cancel");
    tourist.Tap("はい");
    tourist.Tap("Back/Result");
    tourist.WaitFor("仲間の成長");
    tourist.Wait(1.5f);
    tourist.Look("ExpeditionGrowth");
    tourist.Tap("Growth/Touch");
    tourist.WaitFor("見つけたもの");
    tourist.Wait(1.8f);
    tourist.Look("ExpeditionRewards");
    tourist.Tap("Rewards/Touch");
    tourist.WaitFor("もう一度探索");
    tourist.Tap("もう一度探索");
    tourist.WaitFor("すぐに完了");
    tourist.Tap("Header/Return");
    tourist.WaitFor("まとめて受取");

    Leave(tourist);
    const auto beach = Core::Library<CoreManager::Expedition::ExpeditionManager>()->GetUserExpedition(1);
    Engine::Clock::SetDeviceMilliseconds(Engine::Clock::DeviceMilliseconds() +
                                         beach->MainMaster->NeedTime * 1000);
    Open(tourist);
    tourist.Tap("まとめて受取");
    tourist.Tap("はい");
    tourist.WaitFor("Collected/Tap", 60);
    tourist.Wait(0.5f);
    tourist.Look("ExpeditionCollected");
    tourist.Tap("Collected/Touch");
    tourist.WaitUntilGone("Collected/Window");
    Leave(tourist);
});

} // namespace
} // namespace Play
