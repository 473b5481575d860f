#include "features/playerBattle/screens/PvpContext.h"
#include "scenes/LoadSceneConst.h"
#include "tests/features/playerBattle/ContestTime.h"
#include "tests/play/Tour.h"

namespace Play {
namespace {

using CoreManager::PlayerBattle::PlayerBattleRuleType;

void Enter(Tourist& tourist, PlayerBattleRuleType rule) {
    GoToContest(rule);
    Gui::Pvp::PvpContext::Open(Gui::MoveScenePoint::Home); // nobody has an arena so early
    tourist.WaitFor("Viewer/Window/Close", 60);
    tourist.Wait(1);
    tourist.Tap("Viewer/Window/Close");
    tourist.WaitUntilGone("Viewer/Window");
}

void LookAndReturn(Tourist& tourist, const std::string& button, const std::string& seen,
                   const std::string& picture) {
    tourist.Tap(button);
    tourist.WaitFor(seen);
    tourist.Wait(1);
    tourist.Look(picture);
    tourist.Tap("Header/Return");
    tourist.WaitFor("Top/Right/Battle");
}

// A contest, as somebody sees it who has just come.
const TourStop arena([](Tourist& tourist) {
    Enter(tourist, PlayerBattleRuleType::NORMAL_BATTLE);
    tourist.Wait(0.5f);
    tourist.Look("Pvp");
    LookAndReturn(tourist, "トレンド", "Trend/Rows", "PvpTrend");
    LookAndReturn(tourist, "Buttons/Reward", "Reward/List", "PvpReward");
    tourist.Tap("ランキング");
    tourist.WaitFor("Lists/List");
    tourist.Wait(1);
    tourist.Look("PvpRanking");
    tourist.Tap("Other/Deck");
    tourist.WaitFor("SimpleDeck/Window");
    tourist.Wait(0.5f);
    tourist.Look("PvpRankingDeck");
    tourist.Tap("Window/Close");
    tourist.WaitUntilGone("SimpleDeck/Window");
    tourist.Tap("Tabs/Friends");
    tourist.Tap("カナデ");
    tourist.WaitFor("部隊を見る");
    tourist.Wait(0.5f);
    tourist.Look("PvpRankingFriends");
    tourist.Tap("Header/Return");
    tourist.WaitFor("Top/Right/Battle");

    tourist.Tap("Right/Battle");
    tourist.WaitFor("部隊反映");
    tourist.Wait(0.5f);
    tourist.Look("PvpNoDeck");
    tourist.Tap("おすすめ編成");
    tourist.Tap("編成する");
    tourist.WaitFor("部隊更新");
    tourist.Wait(1);
    tourist.Look("PvpDeck");
    tourist.Tap("Header/Return");
    tourist.WaitFor("Top/Right/Battle");
    tourist.Wait(0.5f);
    tourist.Tap("Header/Return");
    tourist.ArriveHome();
});

const TourStop otherContests([](Tourist& tourist) {
    Enter(tourist, PlayerBattleRuleType::RANK_BATTLE);
    tourist.Wait(0.5f);
    tourist.Look("PvpRanks");
    LookAndReturn(tourist, "Buttons/Reward", "Reward/List", "PvpRankReward");
    tourist.Tap("Header/Return");
    tourist.ArriveHome();
});

} // namespace
} // namespace Play
