#pragma once

#include "battle/records/BattleResultModel.h"
#include "battle/session/BattleManager.h"
#include "battle/session/PlayManageSingleton.h"
#include "features/deck/DeckManager.h"
#include "features/playerBattle/PlayerBattleManager.h"
#include "features/playerBattle/records/PlayerBattleStartModel.h"
#include "framework/LibraryManager.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadSceneHelper.h"
#include "tests/features/playerBattle/ContestTime.h"
#include "tests/play/Tour.h"

namespace Play {

// Starts a battle and reports its end immediately, without playing it.
inline void StartAndEndQuest(Tourist& tourist, Core::BattleResultStatus outcome, int32_t questId = 100101) {
    auto& battles = *Core::Library<CoreManager::Battle::BattleManager>();
    bool isReady = false;
    battles.StartBattle(questId, 1, {}, [&](const auto&) { isReady = true; });
    tourist.WaitUntil("the battle is ready", [&] { return std::exchange(isReady, false); });
    Gui::Battle::PlayManageSingleton& battle = Gui::Battle::PlayManageSingleton::Instance();
    battle.GetBattlePlayerInfo(true);
    battle.BattleResultStatus = outcome;
    const auto party = Core::Library<CoreManager::Deck::DeckManager>()->GetMainDeck()->CharacterCds();
    battles.BattleEnd(outcome, false, party, {}, [&](int32_t, const auto& result) {
        battle.BattleResultInfo = result;
        isReady = true;
    });
    tourist.WaitUntil("the result has arrived", [&] { return isReady; });
}

inline void ShowResult(Tourist& tourist) {
    Gui::LoadSceneHelper::Instance()->LoadSceneWithLoading(
        Gui::LoadSceneConst::BATTLE_RESULT, Gui::SceneLoadType::LoadAsync, Gui::SceneLoadModel::Single);
    tourist.WaitForScene(Gui::LoadSceneConst::BATTLE_RESULT);
}

// Moves on to the next contest of that kind, and wins a battle there.
inline void WinAgainstAnotherPlayer(Tourist& tourist, CoreManager::PlayerBattle::PlayerBattleRuleType rule) {
    GoToContest(rule);
    tourist.Wait(0.1f); // lets the server's clock follow
    const auto arena = Core::Library<CoreManager::PlayerBattle::PlayerBattleManager>();
    const auto party = Core::Library<CoreManager::Deck::DeckManager>()->GetMainDeck()->CharacterCds();
    Gui::Battle::PlayManageSingleton& battle = Gui::Battle::PlayManageSingleton::Instance();
    bool isReady = false;
    const auto wait = [&] {
        tourist.WaitUntil("the server has answered", [&] { return std::exchange(isReady, false); });
    };
    arena->GetOpenList([&](int32_t) { isReady = true; });
    wait();
    const int32_t area = arena->playerBattleList.at(0)->PlayerBattleAreaId;
    arena->UpdateDeck(area, party, [&](int32_t, const auto&) { isReady = true; });
    wait();
    arena->PlayerBattleStart(area, [&](int32_t, const auto&) { isReady = true; });
    wait();
    battle.BattleResultStatus = Core::BattleResultStatus::WIN;
    arena->PlayerBattleEnd(area, Core::BattleResultStatus::WIN, party, [&](int32_t, const auto& result) {
        battle.BattlePVPResultInfo = result;
        isReady = true;
    });
    wait();
}

} // namespace Play
