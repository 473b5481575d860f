#include "features/raid/screens/group/RaidGroupContext.h"
#include "features/raid/screens/top/RaidTopContext.h"
#include "tests/battle/flow/Battles.h"
#include "tests/play/Tour.h"

namespace Play {
namespace {

using Gui::MoveScenePoint;
using Server::RaidMoment;
using Server::RaidType;

void LookAt(Tourist& tourist, const char* button, const char* window, const char* name) {
    tourist.Tap(button);
    tourist.WaitFor(std::string(window) + "/Close");
    tourist.Wait(0.8f);
    tourist.Look(name);
    tourist.Tap(std::string(window) + "/Close");
    tourist.WaitUntilGone(window);
}

void CloseTips(Tourist& tourist) {
    tourist.WaitFor("Viewer/Window/Close");
    tourist.Wait(0.5f);
    tourist.Tap("Viewer/Window/Close");
    tourist.WaitUntilGone("Viewer/Window");
}

// The raid without teams: all its windows, a battle, and the rewards.
const TourStop raid([](Tourist& tourist) {
    tourist.Server.Raids().Hold(RaidType::Alone, RaidMoment::Battle, tourist.Server.Clock().Now());
    Gui::RaidTop::RaidTopContext::Open(MoveScenePoint::Home);
    tourist.WaitForScene("RaidTop");
    CloseTips(tourist);
    tourist.Wait(1.5f);
    tourist.Look("RaidTop");
    LookAt(tourist, "Status/Info", "BossDetail/Window", "RaidBossDetail");
    LookAt(tourist, "Doors/Ranking", "Ranking/Window", "RaidRanking");
    LookAt(tourist, "Doors/Rewards", "Rewards/Window", "RaidRewards");
    LookAt(tourist, "Doors/Bonus", "BonusInfo/Window", "RaidBonus");
    LookAt(tourist, "Header/Home", "PushConfig/Window", "RaidPushConfig");
    tourist.Tap("Doors/TotalRanking");
    tourist.WaitFor("累計ランキング");
    tourist.Wait(1);
    tourist.Look("RaidTotalRanking");
    tourist.Tap("Content/0/Row/Other/Deck");
    tourist.WaitFor("OtherDeck/Window/Close");
    tourist.Wait(0.8f);
    tourist.Look("RaidOtherDeck");
    tourist.Tap("OtherDeck/Window/Close");
    tourist.WaitUntilGone("OtherDeck/Window");
    tourist.Tap("Header/Return");

    tourist.Tap("Top/Battle");
    tourist.WaitFor("Deck/Window/Battle");
    tourist.Wait(0.8f);
    tourist.Look("RaidDeck");
    tourist.Tap("Deck/Window/Battle");
    tourist.WaitForScene("BattlePlay");
    const Battles fights(tourist);
    tourist.WaitUntil("the fight has begun", [] {
        return Gui::Battle::BattlePlayBaseView::BattlePlayStatus == Gui::Battle::BattleState::InBattle;
    });
    tourist.Wait(25);
    for (int i = 0; i < 60 && !tourist.Sees("RaidBattleResult/Window/Next"); ++i) {
        if (Gui::Battle::BattlePlayBaseView::BattlePlayStatus == Gui::Battle::BattleState::InBattle)
            fights.WeakenEnemies();
        tourist.Wait(1);
    }
    tourist.WaitFor("RaidBattleResult/Window/Next");
    tourist.Wait(1);
    tourist.Look("RaidBattleResult");
    tourist.Tap("RaidBattleResult/Window/Next");
    tourist.WaitFor("Received/Battle/Close");
    tourist.Wait(0.8f);
    tourist.Look("RaidBattleRewards");
    tourist.Tap("Received/Battle/Close");
    tourist.WaitUntilGone("Received/Battle");

    tourist.Tap("Doors/Ranking");
    tourist.Tap("自分の順位");
    tourist.Wait(1);
    tourist.Look("RaidRankingMine");
    tourist.Tap("Ranking/Window/Close");
    tourist.WaitUntilGone("Ranking/Window");

    tourist.Tap("Points/Recover");
    tourist.WaitFor("全回復");
    tourist.Wait(0.5f);
    tourist.Look("RaidRecovery");
    tourist.Tap("CPを1回復");
    tourist.WaitFor("決定");
    tourist.Wait(0.5f);
    tourist.Look("RaidRecoveryPrice");
    tourist.Tap("決定");
    tourist.WaitFor("CPを回復しました\n4 → 5");
    tourist.Wait(0.5f);
    tourist.Tap("Alert/Canvas/Window/Close");
    tourist.Tap("Header/Return");
    tourist.WaitFor("Home/Player");
    tourist.Wait(1);
});

void LookAtTeams(Tourist& tourist, RaidMoment moment, const char* name) {
    tourist.Server.Raids().Hold(RaidType::InTeams, moment, tourist.Server.Clock().Now());
    Gui::RaidGroup::RaidGroupContext::Open(MoveScenePoint::Home);
    tourist.WaitForScene("RaidGroup");
    tourist.WaitFor("灯台の拠点");
    tourist.Wait(2);
    tourist.Look(name);
}
void GoHome(Tourist& tourist) {
    tourist.Tap("Header/Return");
    tourist.WaitFor("Home/Player");
    tourist.Wait(1);
}

// The raid in teams, from the entry to the reward.
const TourStop teams([](Tourist& tourist) {
    LookAtTeams(tourist, RaidMoment::Entry, "RaidGroupEntry");
    tourist.Tap("森の拠点");
    tourist.WaitFor("Team/Window/Join");
    tourist.Wait(0.8f);
    tourist.Look("RaidTeam");
    tourist.Tap("Team/Window/Join");
    tourist.WaitFor("森の拠点に参加しますか？");
    tourist.Tap("はい");
    tourist.WaitUntilGone("Team/Window");
    tourist.Wait(1);
    tourist.Look("RaidGroupEntered");
    LookAt(tourist, "RaidGroup/Reward", "Rewards/Window", "RaidTeamRewards");
    GoHome(tourist);

    LookAtTeams(tourist, RaidMoment::Wait, "RaidGroupWait");
    tourist.Tap("確認"); // the message that a team was chosen for the player
    GoHome(tourist);
    LookAtTeams(tourist, RaidMoment::Battle, "RaidGroupBattle");
    tourist.Tap("確認");
    tourist.Tap("RaidGroup/Battle");
    tourist.WaitForScene("RaidTop");
    tourist.WaitFor("Top/Battle");
    tourist.Wait(1);
    if (tourist.Sees("Viewer/Window/Close")) CloseTips(tourist);
    tourist.Wait(1.5f);
    tourist.Look("RaidTopTeam");
    tourist.Tap("Header/Return");
    tourist.WaitFor("灯台の拠点");
    tourist.Wait(1);
    GoHome(tourist);

    LookAtTeams(tourist, RaidMoment::Result, "RaidGroupResult");
    GoHome(tourist);
    tourist.Server.Raids().Hold(RaidType::Alone, RaidMoment::Battle, tourist.Server.Clock().Now());
});

} // namespace
} // namespace Play
