#include "scenes/LoadSceneHelper.h"
#include "tests/battle/flow/Battles.h"
#include "tests/play/Tour.h"

namespace Play {
namespace {

using CoreManager::PlayerBattle::PlayerBattleRuleType;
using Gui::Battle::BattlePlayBaseView;
using Gui::Battle::BattleState;

void WaitForFight(Tourist& tourist) {
    tourist.WaitUntil("the fight has begun",
                      [] { return BattlePlayBaseView::BattlePlayStatus == BattleState::InBattle; });
}

// Goes home by way of the title, because the menus that lead to these battles aren't open yet.
void GoHome(Tourist& tourist) {
    Gui::LoadSceneHelper::ReturnToTitle();
    tourist.ComeHome();
    tourist.Wait(15); // the game limits how often it logs in within a minute
}

// Fights until the player has won, with a picture of the fight and one of the victory.
void FightToTheEnd(Tourist& tourist, Battles& fights, const std::string& name) {
    WaitForFight(tourist);
    tourist.Wait(2.5f);
    tourist.Look(name);
    for (int i = 0; i < 120 && BattlePlayBaseView::BattlePlayStatus != BattleState::Win; ++i) {
        if (BattlePlayBaseView::BattlePlayStatus == BattleState::InBattle) fights.WeakenEnemies();
        tourist.Wait(1);
    }
    tourist.Wait(3);
    tourist.Look(name + "Won");
}

const TourStop battles([](Tourist& tourist) {
    Battles fights(tourist);

    fights.StartQuest(100101);
    tourist.Wait(2);
    tourist.Look("BattleStart");
    WaitForFight(tourist);
    tourist.Wait(1);
    tourist.Tap("Buttons/Pause/Button");
    tourist.Wait(0.5f);
    tourist.Look("BattlePause");
    tourist.Tap("Menu/Window/Resume");
    tourist.Tap("Buttons/Auto");
    FightToTheEnd(tourist, fights, "BattleQuest");
    tourist.WaitForScene("BattleResult");
    GoHome(tourist);

    fights.StartEventBoss();
    tourist.Wait(4);
    tourist.Look("BattleBoss");
    FightToTheEnd(tourist, fights, "BattleEventBoss");
    GoHome(tourist);

    fights.StartPlayerBattle(PlayerBattleRuleType::RANK_BATTLE, 5);
    FightToTheEnd(tourist, fights, "BattlePlayers");
    GoHome(tourist);

    fights.StartPlayerBattle(PlayerBattleRuleType::ROUND_BATTLE, 13);
    FightToTheEnd(tourist, fights, "BattleRounds");
    GoHome(tourist);

    Server::GameServer& server = tourist.Server; // the contests have moved the clock by weeks
    server.Raids().Hold(Server::RaidType::Alone, Server::RaidMoment::Battle, server.Clock().Now());
    fights.StartRaid();
    WaitForFight(tourist);
    tourist.Wait(2.5f);
    tourist.Look("BattleRaid");
    GoHome(tourist); // leaves the boss alive for the tour's stop at the raid

    fights.StartDungeon();
    FightToTheEnd(tourist, fights, "BattleDungeon");
    GoHome(tourist);
});

} // namespace
} // namespace Play
