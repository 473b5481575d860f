#include "battle/session/BattleManager.h"
#include "features/deck/DeckManager.h"
#include "framework/LibraryManager.h"
#include "network/player/UserManager.h"
#include "tests/play/Tour.h"

namespace Play {
namespace {

void GoHome(Tourist& tourist) {
    tourist.Tap("Header/Return");
    tourist.WaitFor("Window/Main");
    tourist.Tap("Header/Return");
    tourist.WaitFor("Home/Player");
    tourist.Wait(1);
}

// From home over the map to the last window before a battle, and back the same way.
const TourStop quests([](Tourist& tourist) {
    tourist.Tap("Content/Quest");
    tourist.WaitFor("Window/Main");
    tourist.Wait(1);
    tourist.Look("QuestTop");
    tourist.Tap("Window/Main");
    tourist.WaitFor("1/Touch");
    tourist.Wait(1);
    tourist.Look("QuestMap");

    tourist.Tap("1/Touch");
    tourist.Wait(0.4f);
    tourist.Look("QuestWalk");
    tourist.WaitFor("部隊を選ぶ");
    tourist.Wait(0.5f);
    tourist.Look("QuestConfirm");
    tourist.Tap("Rewards/1");
    tourist.WaitFor("閉じる");
    tourist.Wait(0.5f);
    tourist.Look("QuestReward");
    tourist.Tap("閉じる");

    tourist.Tap("部隊を選ぶ");
    tourist.WaitFor("出撃");
    tourist.Wait(0.5f);
    tourist.Look("QuestDeck");
    tourist.Tap("おすすめ");
    tourist.Wait(0.5f);
    tourist.Look("QuestRecommend");
    tourist.Tap("Recommend/Window/Back");
    tourist.WaitUntilGone("編成する");

    tourist.Tap("Header/Return");
    tourist.WaitFor("部隊を選ぶ");
    tourist.Tap("Header/Return");
    tourist.WaitUntilGone("部隊を選ぶ");
    GoHome(tourist);
});

// The battles themselves are left out: each is started, and its end is told at once.
void Clear(Tourist& tourist, int quest) {
    const auto& libraries = Core::LibraryManager::Instance();
    const auto wait = [&](auto ask) {
        bool isAnswered = false;
        ask([&](auto&&...) { isAnswered = true; });
        tourist.WaitUntil("the server has answered", [&] { return isAnswered; });
    };
    auto& users = *libraries.GetLibrary<CoreManager::User::UserManager>();
    if (users.GetPlayer().UserInfo->Stamina() < 10)
        wait([&](auto answered) { users.RecoveryStamina(answered); });
    auto& battles = *libraries.GetLibrary<CoreManager::Battle::BattleManager>();
    const auto deck = libraries.GetLibrary<CoreManager::Deck::DeckManager>()->GetMainDeck()->CharacterCds();
    wait([&](auto answered) { battles.StartBattle(quest, 1, {}, answered); });
    wait([&](auto answered) { battles.BattleEnd(Core::BattleResultStatus::WIN, false, deck, {}, answered); });
}

// With the first area cleared there is a choice of areas and difficulties.
const TourStop laterQuests([](Tourist& tourist) {
    for (int quest = 100101; quest <= 100108; ++quest) Clear(tourist, quest);
    tourist.Tap("Content/Quest");
    tourist.Tap("Window/Main");
    tourist.WaitFor("1/Touch");
    tourist.Wait(1);
    tourist.Look("QuestNextArea");
    tourist.Tap("Map/Left");
    tourist.Wait(2);
    tourist.Look("QuestCleared");

    tourist.Tap("Map/Area");
    tourist.Wait(0.5f);
    tourist.Look("QuestAreas");
    tourist.Tap("AreaList/Window/Close");
    tourist.WaitUntilGone("AreaList/Window");
    tourist.Tap("Map/Difficulty");
    tourist.Wait(0.5f);
    tourist.Look("QuestDifficulties");
    tourist.Tap("Difficulties/Window/Hard");
    tourist.WaitUntilGone("Difficulties/Window");
    tourist.Wait(1);
    tourist.Look("QuestHard");
    GoHome(tourist);
});

} // namespace
} // namespace Play
