#include "engine/stage/Stage.h"
#include "features/deck/DeckManager.h"
#include "features/playerBattle/PlayerBattleManager.h"
#include "features/playerBattle/screens/PvpContext.h"
#include "features/playerBattle/screens/PvpRewardGetView.h"
#include "features/playerBattle/screens/PvpView.h"
#include "framework/LibraryManager.h"
#include "scenes/LoadSceneConst.h"
#include "tests/features/playerBattle/ContestTime.h"
#include "tests/play/Tour.h"

namespace Play {
namespace {

using CoreManager::PlayerBattle::PlayerBattleRuleType;

void Enter(Tourist& tourist, PlayerBattleRuleType rule) {
    GoToContest(rule);
    Gui::Pvp::PvpContext::Open(Gui::MoveScenePoint::Home); // there is no arena to tap yet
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

// Wins without a fight: starts a battle and reports its end at once.
void Win(Tourist& tourist) {
    const auto arena = Core::Library<CoreManager::PlayerBattle::PlayerBattleManager>();
    const int32_t area = Gui::Pvp::PvpContext::View().AreaId();
    const auto party = Core::Library<CoreManager::Deck::DeckManager>()->GetPlayerBattleDeckList(area);
    bool isOver = false;
    arena->PlayerBattleStart(area, [&](int32_t, const auto&) {
        arena->PlayerBattleEnd(area, Core::BattleResultStatus::WIN, {party.at(0)->CharacterCd()},
                               [&](int32_t, const auto&) { isOver = true; });
    });
    tourist.WaitUntil("the server has answered", [&] { return isOver; });
}

void TakeRecommendation(Tourist& tourist) {
    tourist.Tap("おすすめ編成");
    tourist.Tap("編成する");
    tourist.WaitFor("部隊更新");
}

void GoHome(Tourist& tourist) {
    tourist.Tap("Header/Return");
    tourist.WaitFor("Top/Right/Battle");
    tourist.Wait(0.5f);
    tourist.Tap("Header/Return");
    tourist.ArriveHome();
}

void AdvanceTime(int64_t days, int64_t hours) {
    Engine::Clock::SetDeviceMilliseconds(Engine::Clock::DeviceMilliseconds() +
                                         (days * 24 + hours) * 3600 * 1000);
}

// A contest as newcomers see it.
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
    TakeRecommendation(tourist);
    tourist.Wait(1);
    tourist.Look("PvpDeck");
    Win(tourist);
    GoHome(tourist);

    Gui::Pvp::PvpContext::Open(Gui::MoveScenePoint::Home);
    tourist.Tap("ランキング");
    tourist.Tap("Tabs/Mine");
    tourist.WaitFor("ミナト2");
    tourist.Wait(1);
    tourist.Look("PvpRankingMine");
    tourist.Tap("Header/Return");
    tourist.Tap("Boost/Info");
    tourist.WaitFor("Boost/Window/Close");
    tourist.Wait(1);
    tourist.Look("PvpBoost");
    tourist.Tap("Boost/Window/Close");
    tourist.Tap("Header/Home");
    tourist.WaitFor("Notices/Window/Close");
    tourist.Wait(0.5f);
    tourist.Look("PvpNotices");
    tourist.Tap("Notices/Window/Close");
    tourist.WaitUntilGone("Notices/Window");

    AdvanceTime(5, 10); // until the final ranking is known
    tourist.Tap("Header/Return");
    tourist.ArriveHome();
    Gui::Pvp::PvpContext::Open(Gui::MoveScenePoint::Home);
    tourist.Tap("最終結果");
    tourist.WaitFor("RewardGet/Window/Confirm");
    tourist.Wait(1);
    tourist.Look("PvpLastPlace");
    tourist.Tap("RewardGet/Window/Confirm");
    tourist.WaitFor("Reward/List");
    tourist.Tap("Header/Return");
    tourist.WaitFor("Top/Right/Battle");
    tourist.Wait(0.5f);
    tourist.Look("PvpOver");
    tourist.Tap("Header/Return");
    tourist.ArriveHome();
});

const TourStop otherContests([](Tourist& tourist) {
    Enter(tourist, PlayerBattleRuleType::RANK_BATTLE);
    tourist.Wait(0.5f);
    tourist.Look("PvpRanks");
    LookAndReturn(tourist, "Buttons/Reward", "Reward/List", "PvpRankReward");

    const auto newRank =
        Engine::Stage::Current().FindComponent<Gui::Pvp::PvpRankBattleEntryRankConfirmView>();
    newRank->Initialize(3, 2);
    newRank->Open();
    tourist.Wait(1);
    tourist.Look("PvpNewRank");
    tourist.Tap("NewRank/Window/Close");
    tourist.WaitUntilGone("NewRank/Window");
    tourist.Tap("Header/Return");
    tourist.ArriveHome();
});

} // namespace
} // namespace Play
