#include "battle/records/BattleReinforcementUserModel.h"
#include "battle/records/BattleResultModel.h"
#include "battle/records/BossBattleRecords.h"
#include "battle/session/BattleManager.h"
#include "battle/session/PlayManageSingleton.h"
#include "features/deck/DeckManager.h"
#include "features/dungeon/DungeonManager.h"
#include "features/dungeon/records/DungeonRecords.h"
#include "features/quest/QuestManager.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadSceneHelper.h"
#include "tests/battle/flow/Battles.h"
#include "tests/battle/result/Outcomes.h"
#include "tests/play/Tour.h"

namespace Play {
namespace {

using namespace Gui;
using Core::BattleResultStatus;

// Other stops of the tour may already have won the first quests.
int32_t FirstNewQuest() {
    const auto quests = Core::Library<CoreManager::Quest::QuestManager>()->GetUserQuestDataListByCategory(
        Core::QuestCategory::Normal, Core::QuestDifficulty::Normal);
    return (*std::ranges::find_if(quests, [](const auto& quest) { return quest->IsNew(); }))->QuestId;
}

void GoHome(Tourist& tourist) {
    tourist.WaitForScene(LoadSceneConst::QUEST);
    tourist.WaitFor("Header/Return");
    tourist.Tap("Header/Return");
    tourist.ArriveHome();
}

// Closes the hints that a screen shows on the first visit, if there are any. They only appear after the
// loading picture, which has a hint of its own.
void CloseHints(Tourist& tourist) {
    for (int i = 0; i < 8 && !tourist.Sees("Viewer/Window/Close"); ++i) tourist.Wait(1);
    if (!tourist.Sees("Viewer/Window/Close")) return;
    tourist.Tap("Viewer/Window/Close");
    tourist.WaitUntilGone("Viewer/Window");
}

void SavePictureAndConfirm(Tourist& tourist, const std::string& popup, const std::string& picture) {
    tourist.WaitFor(popup + "/Frame/Confirm");
    tourist.Wait(2);
    tourist.Look(picture);
    tourist.Tap(popup + "/Frame/Confirm");
}

// Pretends that the player was one level lower before, so that the result always shows a new level.
const TourStop victory([](Tourist& tourist) {
    StartAndEndQuest(tourist, BattleResultStatus::WIN);
    StartAndEndQuest(tourist, BattleResultStatus::WIN, FirstNewQuest());
    auto& user =
        *Core::LibraryManager::Instance().GetLibrary<CoreManager::User::UserManager>()->GetPlayer().UserInfo;
    --user.Level;
    Battle::PlayManageSingleton::Instance().GetBattlePlayerInfo(true);
    ++user.Level;

    ShowResult(tourist);
    tourist.WaitFor("FacilityPopup/Frame/Confirm");
    tourist.Wait(2.2f);
    tourist.Look("ResultNewLevel");
    tourist.Wait(4);
    SavePictureAndConfirm(tourist, "FacilityPopup", "ResultPlayer");
    tourist.WaitFor("FristClearItemPopup/Frame/Confirm");
    tourist.Wait(0.5f);
    tourist.Look("ResultStarsClosed");
    SavePictureAndConfirm(tourist, "FristClearItemPopup", "ResultStars");
    tourist.Wait(1);
    if (tourist.Sees("ItemListPopup/Frame/Confirm")) {
        tourist.Look("ResultDropsClosed");
        SavePictureAndConfirm(tourist, "ItemListPopup", "ResultDrops");
    }
    SavePictureAndConfirm(tourist, "CharaLevelPopupList", "ResultCharacters");
    SavePictureAndConfirm(tourist, "FrendApplyPopup", "ResultFriends");
    GoHome(tourist);
});

const TourStop defeat([](Tourist& tourist) {
    StartAndEndQuest(tourist, BattleResultStatus::LOSE);
    ShowResult(tourist);
    SavePictureAndConfirm(tourist, "LosePopup", "ResultLose");
    GoHome(tourist);
});

const TourStop playerBattle([](Tourist& tourist) {
    WinAgainstAnotherPlayer(tourist, CoreManager::PlayerBattle::PlayerBattleRuleType::NORMAL_BATTLE);
    ShowResult(tourist);
    SavePictureAndConfirm(tourist, "TitlePopup", "ResultPvp");
    SavePictureAndConfirm(tourist, "PointPopup", "ResultPvpPoints");
    SavePictureAndConfirm(tourist, "DeckPopup", "ResultPvpDeck");
    tourist.WaitForScene(LoadSceneConst::PVP);
    CloseHints(tourist);
    tourist.Tap("Header/Return");
    tourist.ArriveHome();
});

const TourStop boss([](Tourist& tourist) {
    StartAndEndQuest(tourist, BattleResultStatus::LOSE);
    Battle::PlayManageSingleton& battle = Battle::PlayManageSingleton::Instance();
    const auto result = Engine::MakePtr<CoreManager::BossBattle::BossBattleResultModel>();
    result->BattleResult = battle.BattleResultInfo;
    result->BattleResult->BattleType = battle.BattleDataModelInfo->BattleType =
        Core::BattleTypeState::BossBattle;
    result->GivenDamage = "18446744073709551615";
    result->DamagePoint = 1200;
    result->TotalPoint = 34500;
    battle.SetBossBattleResultInfo(result);
    ShowResult(tourist);
    tourist.WaitFor("LosePopup/Frame/Confirm");
    tourist.Tap("LosePopup/Frame/Confirm");
    SavePictureAndConfirm(tourist, "PointPopup", "ResultBoss");
    GoHome(tourist);
});

const TourStop labyrinth([](Tourist& tourist) {
    auto& dungeons =
        *Core::LibraryManager::Instance().GetLibrary<CoreManager::BattleContents::DungeonManager>();
    const auto deck =
        Core::LibraryManager::Instance().GetLibrary<CoreManager::Deck::DeckManager>()->GetMainDeck();
    Battle::PlayManageSingleton& battle = Battle::PlayManageSingleton::Instance();
    bool isReady = false;
    const int32_t square = Play::Battles(tourist).StepIntoLabyrinth();
    dungeons.StartBattle(1, square, deck, [&](int32_t) { isReady = true; });
    tourist.WaitUntil("the battle is ready", [&] { return isReady; });
    battle.BattleResultStatus = BattleResultStatus::WIN;
    isReady = false;
    dungeons.EndBattle(1, square, BattleResultStatus::WIN, deck->CharacterCds(), {0.1f, 0.9f, 0.5f, 0, 1},
                       {"1:1:0"}, [&](int32_t, const auto& result) {
                           battle.DungeonBattleResultInfo = result;
                           isReady = true;
                       });
    tourist.WaitUntil("the result has arrived", [&] { return isReady; });
    ShowResult(tourist);
    SavePictureAndConfirm(tourist, "ItemListPopup", "ResultDungeonItems");
    SavePictureAndConfirm(tourist, "CharacterListPopup", "ResultDungeon");
    tourist.WaitForScene(LoadSceneConst::DUNGEON);
    CloseHints(tourist);
    tourist.Tap("Header/Return");
    tourist.ArriveHome();
});

} // namespace
} // namespace Play
