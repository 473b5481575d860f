#include "battle/session/BattleManager.h"
#include "engine/stage/SceneObject.h"
#include "features/deck/DeckManager.h"
#include "features/quest/QuestManager.h"
#include "features/quest/screens/QuestContext.h"
#include "features/quest/screens/QuestView.h"
#include "features/quest/screens/special/DailyQuestView.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "tests/play/Tour.h"

namespace Play {
namespace {

void GoHomeFromTop(Tourist& tourist) {
    tourist.WaitFor("Window/Main");
    tourist.Tap("Header/Return");
    tourist.WaitFor("Home/Player");
    tourist.Wait(1);
}

void GoHome(Tourist& tourist) {
    tourist.Tap("Header/Return");
    GoHomeFromTop(tourist);
}

// Goes from home through the map to the last window before a battle, and back the same way.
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

    tourist.Tap("Window/Edit");
    tourist.WaitFor("DeckSetting/Left");
    tourist.Wait(0.5f);
    tourist.Tap("Content/0/3");
    tourist.Wait(0.5f);
    tourist.Look("DeckSetting");
    tourist.Tap("絞り込み");
    tourist.Wait(0.5f);
    tourist.Look("DeckSettingFilter");
    tourist.Tap("Decks/1/1"); // shows the character instead of the filter
    tourist.WaitUntilGone("リセット");
    tourist.Tap("Header/Return");
    tourist.WaitFor("出撃");
    tourist.Wait(0.5f);

    tourist.Tap("Header/Return");
    tourist.WaitFor("部隊を選ぶ");
    tourist.Tap("Header/Return");
    tourist.WaitUntilGone("部隊を選ぶ");
    GoHome(tourist);
});

// Clears a quest without a fight: starts its battle and reports a win at once.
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

// Quests that are only open at certain times, and everything about an event and its boss.
const TourStop specialQuests([](Tourist& tourist) {
    const auto look = [&](const std::string& wait, const std::string& name) {
        tourist.WaitFor(wait);
        tourist.Wait(1);
        tourist.Look(name);
    };
    tourist.Tap("Content/Quest");
    tourist.Tap("Window/Weekday");
    look("Special/Next", "SpecialWeekday");
    tourist.Tap("Header/Return");
    tourist.Tap("Window/Event");
    look("見に行く", "SpecialEvents");
    tourist.Tap("見に行く");
    look("Special/Next", "SpecialEvent");
    tourist.Tap("Panel/Boost");
    look("DropBonus/Window/Close", "SpecialBonus");
    tourist.Tap("Characters/Character");
    look("CharacterDetail/Window", "SpecialCharacter");
    tourist.Tap("CharacterDetail/Window/Close");
    tourist.Tap("DropBonus/Window/Close");
    tourist.Tap("Header/Return");
    tourist.Tap("Window/Event");
    tourist.Tap("嵐のねぐら");
    tourist.Tap("見に行く");
    look("Status/Info", "SpecialBoss");
    tourist.Tap("Status/Info");
    look("BossDetail/Window/Close", "SpecialBossDetail");
    tourist.Tap("BossDetail/Window/Close");
    tourist.Tap("ランキング");
    look("Ranking/Time", "SpecialRanking");
    tourist.Tap("Other/Deck");
    look("SimpleDeck/Window/Close", "SpecialDeck");
    tourist.Tap("Members/4");
    look("MemberDetail/Right/Window/Next", "SpecialDeckMember");
    tourist.Tap("MemberDetail/Right/Window/Next");
    tourist.Wait(0.5f);
    tourist.Look("SpecialDeckSkills");
    tourist.Tap("MemberDetail/Right/Window/Next");
    tourist.Tap("Places/1");
    tourist.Wait(0.5f);
    tourist.Look("SpecialDeckEquipment");
    tourist.Tap("MemberDetail/Right/Window/Close");
    tourist.WaitUntilGone("MemberDetail/Right/Window");
    tourist.Tap("SimpleDeck/Window/Close");
    tourist.WaitUntilGone("SimpleDeck/Window");
    tourist.Tap("Header/Return");
    tourist.Tap("トレンド");
    look("Trend/Rows", "SpecialTrend");
    tourist.Tap("Header/Return");
    tourist.WaitFor("Special/Next");
    Gui::Quest::QuestContext::View().SpecialList().Host().SetActive(false);
    Gui::Quest::QuestContext::View().OpenMultiDeckFormation( // not by its button: there aren't enough medals
        Core::Library<CoreManager::Quest::QuestManager>()->GetUserQuestData(500201));
    look("BossDecks/Battle", "SpecialBossDecks");
    tourist.Tap("BossDecks/Buttons/Edit");
    look("BossDeckSetting/Left", "DeckSettingBoss");
    tourist.Tap("Slide/Switch");
    tourist.Wait(0.5f);
    tourist.Tap("Header/Home"); // nothing is chosen yet: leave through the menu
    tourist.Tap("ToHome");
    tourist.ArriveHome();
    tourist.Wait(1);
});

} // namespace
} // namespace Play
