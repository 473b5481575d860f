#pragma once

#include "battle/session/PlayManageSingleton.h"
#include "features/deck/DeckManager.h"
#include "features/playerBattle/PlayerBattleManager.h"
#include "features/playerBattle/records/PlayerBattleStartModel.h"
#include "framework/LibraryManager.h"
#include "tests/features/playerBattle/ContestTime.h"
#include "tests/play/Tour.h"

namespace Play {

// The battle itself is left out: the next contest of that kind comes, and the server hears of a victory.
inline void WinAgainstAnotherPlayer(Tourist& tourist, CoreManager::PlayerBattle::PlayerBattleRuleType rule) {
    GoToContest(rule);
    tourist.Wait(0.1f); // and the server with it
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
