#include "battle/records/BattleReinforcementUserModel.h"
#include "battle/records/BattleResultModel.h"
#include "battle/records/BossBattleRecords.h"
#include "battle/session/BattleManager.h"
#include "battle/session/PlayManageSingleton.h"
#include "features/deck/DeckManager.h"
#include "framework/LibraryManager.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadSceneHelper.h"
#include "tests/play/Tour.h"

namespace Play {
namespace {

using namespace Gui;
using Core::BattleResultStatus;
using CoreManager::Battle::BattleManager;

BattleManager& Battles() {
    return *Core::LibraryManager::Instance().GetLibrary<BattleManager>();
}

// The battle itself is left out: it is started, and its end is told at once.
void Fight(Tourist& tourist, BattleResultStatus outcome) {
    bool isReady = false;
    Battles().StartBattle(100101, 1, {}, [&](const auto&) { isReady = true; });
    tourist.WaitUntil("the battle is ready", [&] { return isReady; });
    Battle::PlayManageSingleton& battle = Battle::PlayManageSingleton::Instance();
    battle.GetBattlePlayerInfo(true);
    battle.BattleResultStatus = outcome;
    isReady = false;
    const auto deck = Core::LibraryManager::Instance().GetLibrary<CoreManager::Deck::DeckManager>();
    Battles().BattleEnd(outcome, false, deck->GetMainDeck()->CharacterCds(), {},
                        [&](int32_t, const auto& result) {
                            battle.BattleResultInfo = result;
                            isReady = true;
                        });
    tourist.WaitUntil("the result is here", [&] { return isReady; });
    LoadSceneHelper::Instance()->LoadSceneWithLoading(LoadSceneConst::BATTLE_RESULT, SceneLoadType::LoadAsync,
                                                      SceneLoadModel::Single);
    tourist.WaitForScene(LoadSceneConst::BATTLE_RESULT);
}

void GoHome(Tourist& tourist) {
    tourist.WaitForScene(LoadSceneConst::QUEST);
    tourist.WaitFor("Header/Return");
    tourist.Tap("Header/Return");
    tourist.ArriveHome();
}

const TourStop result([](Tourist& tourist) {
    Fight(tourist, BattleResultStatus::WIN);
    tourist.WaitFor("FacilityPopup/Frame/Confirm");
    tourist.Wait(2.5f);
    tourist.Look("ResultPlayer");
    tourist.Tap("FacilityPopup/Frame/Confirm");
    tourist.WaitFor("FristClearItemPopup/Frame/Confirm");
    tourist.Wait(0.5f);
    tourist.Look("ResultStarsClosed");
    tourist.Wait(2);
    tourist.Look("ResultStars");
    tourist.Tap("FristClearItemPopup/Frame/Confirm");
    tourist.Wait(1);
    if (tourist.Sees("ItemListPopup/Frame/Confirm")) {
        tourist.Look("ResultDropsClosed");
        tourist.Wait(2);
        tourist.Look("ResultDrops");
        tourist.Tap("ItemListPopup/Frame/Confirm");
    }
    tourist.WaitFor("CharaLevelPopupList/Frame/Confirm");
    tourist.Wait(2);
    tourist.Look("ResultCharacters");
    tourist.Tap("CharaLevelPopupList/Frame/Confirm");
    tourist.WaitFor("FrendApplyPopup/Frame/Confirm");
    tourist.Wait(1);
    tourist.Look("ResultFriends");
    tourist.Tap("FrendApplyPopup/Frame/Confirm");
    GoHome(tourist);

    Fight(tourist, BattleResultStatus::LOSE);
    tourist.WaitFor("LosePopup/Frame/Confirm");
    tourist.Wait(1);
    tourist.Look("ResultLose");
    tourist.Tap("LosePopup/Frame/Confirm");
    GoHome(tourist);
});

} // namespace
} // namespace Play
