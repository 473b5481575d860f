#include "engine/draw/Label.h"
#include "engine/time/Clock.h"
#include "engine/widgets/Button.h"
#include "features/adventure/AdventureManager.h"
#include "features/home/widgets/MoveSceneHelper.h"
#include "features/raid/screens/group/RaidGroupContext.h"
#include "features/raid/screens/top/RaidTopContext.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "tests/battle/flow/Battles.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {

using Gui::MoveScenePoint;
using Server::Fault;
using Server::RaidMoment;
using Server::RaidType;

class RaidScreenTest : public testing::Test {
protected:
    void OpenRaid() {
        Gui::RaidTop::RaidTopContext::Open(MoveScenePoint::Home);
        Player.WaitFor("Viewer/Window/Close");
        Player.Wait(0.5f);
        Player.Tap("Viewer/Window/Close");
        Player.WaitUntilGone("Viewer/Window");
    }
    void StartBattle() {
        Player.Tap("Top/Battle");
        Player.Tap("Deck/Window/Battle");
    }
    void ExpectMessage(const std::string& words, const std::string& button) {
        Player.WaitFor(words);
        Player.Wait(0.5f);
        Player.Tap(button);
        Player.WaitUntilGone(words);
    }
    std::string TextOf(const std::string& label) {
        return Player.Find(label)->GetComponent<Engine::Label>()->Text();
    }
    bool CanFight() { return Player.Find("Top/Battle")->GetComponent<Engine::Button>()->IsInteractable(); }

    LocalServer Server;
    Tourist Player{Server, Engine::Window::Formats[0]};
};

TEST_F(RaidScreenTest, ExplainsWhyTheBossCannotBeFought) {
    Player.ComeHome();
    OpenRaid();
    const std::pair<int32_t, const char*> cases[] = {{10026, "CPが不足しています"}, // spent elsewhere
                                                     {11001, "対象のボスは討伐されました"},
                                                     {11002, "対象のボスは開催期間が終了しました"},
                                                     {11006, "現在集計中のため\n出撃できません"}};
    for (const auto& [status, words] : cases) {
        Server.Faults().Next("raid/startBattle", Fault::Status(status));
        StartBattle();
        ExpectMessage(words, "確認");
        Player.WaitUntilGone("Deck/Window");
        Player.WaitFor("Top/Battle");
    }
    StartBattle(); // others can also defeat the boss during the battle
    Player.WaitForScene("BattlePlay");
    const Battles fights(Player);
    Player.WaitUntil("the fight has begun", [] {
        return Gui::Battle::BattlePlayBaseView::BattlePlayStatus == Gui::Battle::BattleState::InBattle;
    });
    Server.Faults().Next("raid/endBattle", Fault::Status(11001));
    for (int i = 0; i < 60 && !Player.Sees("確認"); ++i) {
        if (Gui::Battle::BattlePlayBaseView::BattlePlayStatus == Gui::Battle::BattleState::InBattle)
            fights.WeakenEnemies();
        Player.Wait(1);
    }
    ExpectMessage("対象のボスは討伐されました", "確認");
    Player.WaitFor("Top/Battle", 60);
    EXPECT_EQ(Player.TakeErrors(), std::vector<std::string>{});
}

TEST_F(RaidScreenTest, TeamBattleLeadsBackToItsBase) {
    Player.ComeHome();
    Server.Raids().Hold(RaidType::InTeams, RaidMoment::Battle, Server.Clock().Now());
    CoreManager::User::Player().UserInfo->Level = 12;
    Gui::MoveSceneHelper::Instance()->OpenArenaTop(); // there is no arena to tap yet
    Player.Tap("Window/GroupRaid");
    ExpectMessage("エントリー期間が終了したため\n自動で拠点に参加しました", "確認");
    Player.Tap("RaidGroup/Battle");
    Player.WaitFor("Viewer/Window/Close");
    Player.Wait(0.5f);
    Player.Tap("Viewer/Window/Close");
    StartBattle();
    Player.WaitForScene("BattlePlay");
    Player.WaitFor("RaidBattleResult/Window/Next", 150);
    Player.Wait(1);
    Player.Tap("RaidBattleResult/Window/Next");
    Player.Tap("Received/Battle/Close");
    Player.WaitUntilGone("Received/Battle");
    Player.Tap("Header/Return");
    Player.WaitFor("灯台の拠点");
    Player.Wait(1);
    EXPECT_FALSE(Player.Sees("Top/Battle"));
    Player.Tap("Header/Return");
    Player.WaitFor("Home/Player");
    EXPECT_EQ(Player.TakeErrors(), std::vector<std::string>{});
}

TEST_F(RaidScreenTest, StoryPlaysBeforeTheFirstBoss) {
    Player.ComeHome();
    const auto adventures = Core::Library<CoreManager::Adventure::AdventureManager>();
    const auto unread = [&] {
        return adventures->GetNotReadAdditionalAdventureBy(
            CoreManager::Adventure::AdditianalAdventureType::RaidTop);
    };
    for (const auto& story : adventures->GetReadableAdditionalAdventuresList()) story->IsReadFlag = 0;
    ASSERT_TRUE(unread());
    Gui::RaidTop::RaidTopContext::Open(MoveScenePoint::Home);
    Player.Tap("Buttons/Skip");
    Player.Tap("はい");
    Player.WaitFor("Viewer/Window/Close");
    EXPECT_TRUE(Player.Sees("RaidTop/Top/Battle"));
    Player.Wait(1);
    EXPECT_FALSE(unread());
    EXPECT_EQ(Player.TakeErrors(), std::vector<std::string>{});
}

TEST_F(RaidScreenTest, MissionsOpenOnTheEventTab) {
    Player.ComeHome();
    OpenRaid();
    Player.Tap("Doors/Mission");
    Player.WaitFor("Side/Events"); // only event missions have this button
    Player.Wait(1);
    Player.Tap("Mission/Header/Return");
    Player.WaitFor("Top/Battle");
}

TEST_F(RaidScreenTest, CanBeLeftWhenRaidDataIsRefused) {
    Player.ComeHome();
    for (const auto& [call, open] :
         {std::pair("raid/getRaidContext", &Gui::RaidTop::RaidTopContext::Open),
          std::pair("raid/getRaidTeamData", &Gui::RaidGroup::RaidGroupContext::Open)}) {
        Server.Faults().Next(call, Fault::Status(18901));
        open(MoveScenePoint::Home, {});
        ExpectMessage("現在、この機能は利用できません", "Alert/Canvas/Window/Buttons/No");
        Player.Tap("Header/Return");
        Player.WaitFor("Home/Player");
        Player.Wait(1);
    }
}

TEST_F(RaidScreenTest, RefusedRequestsCanBeRepeated) {
    Player.ComeHome();
    OpenRaid();
    const auto refuse = [&](const char* call, const char* button) {
        Server.Faults().Next(call, Fault::Status(18901));
        Player.Tap(button);
        ExpectMessage("現在、この機能は利用できません", "Alert/Canvas/Window/Buttons/No");
        Player.Wait(0.5f);
        Player.Tap(button);
    };
    refuse("raid/getTotalRaidRanking", "Doors/TotalRanking");
    refuse("raid/getUserProfile", "Content/0/Row/Other/Deck");
    Player.Tap("OtherDeck/Window/Close");
    Player.WaitUntilGone("OtherDeck/Window");
    Player.Tap("Header/Return");
    Player.Tap("Doors/Ranking");
    Player.WaitFor("Ranking/Window/List/Scroll/View/Content/0");
    Server.Faults().Next("raid/getRaidRankingBy", Fault::Status(18901));
    Player.Tap("前回のボス");
    ExpectMessage("現在、この機能は利用できません", "Alert/Canvas/Window/Buttons/No");
    Player.WaitUntilGone("Ranking/Window");
    Player.Tap("Doors/Ranking");
    Player.Tap("前回のボス");
    Player.WaitFor("Ranking/Window/List/Scroll/View/Content/0");
    Player.Tap("Ranking/Window/Close");
    Player.WaitUntilGone("Ranking/Window");
    Player.Tap("Top/Battle");
    refuse("raid/updateRaidUserDeck", "Deck/Window/Battle");
    Player.WaitForScene("BattlePlay");
}

TEST_F(RaidScreenTest, ATeamCanBeJoinedAfterARefusal) {
    Player.ComeHome();
    Server.Raids().Hold(RaidType::InTeams, RaidMoment::Entry, Server.Clock().Now());
    Gui::RaidGroup::RaidGroupContext::Open(MoveScenePoint::Home);
    Player.WaitFor("拠点を選んで参加しよう");
    Player.Wait(1);
    const auto refuse = [&](const char* call, const std::function<void()>& act) {
        Server.Faults().Next(call, Fault::Status(18901));
        act();
        ExpectMessage("現在、この機能は利用できません", "Alert/Canvas/Window/Buttons/No");
        Player.Wait(0.5f);
        act();
    };
    refuse("raid/getRaidTeamProfile", [&] { Player.Tap("森の拠点"); });
    refuse("raid/entryRaidTeam", [&] {
        Player.Tap("Team/Window/Join");
        ExpectMessage("森の拠点に参加しますか？", "はい");
    });
    Player.WaitFor("締切までは拠点を変えられます");
    Player.Tap("Header/Return");
    Player.WaitFor("Home/Player");
}

TEST_F(RaidScreenTest, ExpiredRaidLeadsToTheNextRaidsTeams) {
    Player.ComeHome();
    OpenRaid();
    Player.Tap("Top/Battle");
    Player.WaitFor("Deck/Window/Battle");
    Server.Raids().Hold(RaidType::InTeams, RaidMoment::Entry, Server.Clock().Now());
    Player.Tap("Deck/Window/Battle");
    ExpectMessage("対象のボスは開催期間が終了しました", "確認");
    Player.WaitFor("拠点を選んで参加しよう");
    Player.Wait(1);
    Player.Tap("Header/Return");
    Player.WaitFor("Home/Player");
}

// The next raid has the same bases, but with other players.
TEST_F(RaidScreenTest, TeamMembersAreRequestedAgainForTheNextRaid) {
    Player.ComeHome();
    const auto beginTeams = [&] {
        Server.Raids().Hold(RaidType::InTeams, RaidMoment::Battle, Server.Clock().Now());
    };
    const auto readOfTeam = [&] {
        ExpectMessage("エントリー期間が終了したため\n自動で拠点に参加しました", "確認");
    };
    beginTeams();
    Gui::RaidGroup::RaidGroupContext::Open(MoveScenePoint::Home);
    readOfTeam();
    Player.Tap("森の拠点");
    Player.Tap("Team/Window/Close");
    Player.WaitUntilGone("Team/Window");
    Player.Tap("RaidGroup/Battle");
    Player.Tap("Viewer/Window/Close");
    Player.WaitUntilGone("Viewer/Window");
    beginTeams();
    Player.Tap("Header/Return");
    readOfTeam();
    Server.Faults().Next("raid/getRaidTeamProfile", Fault::Status(18901));
    Player.Tap("森の拠点");
    Player.WaitFor("現在、この機能は利用できません");
}

TEST_F(RaidScreenTest, TeamScreenReportsWhenTheRaidIsOver) {
    Player.ComeHome();
    Gui::RaidGroup::RaidGroupContext::Open(MoveScenePoint::Home); // the current raid is without teams
    ExpectMessage("今回の開催は終了しました", "確認");
    Player.WaitFor("Home/Player");
}

TEST_F(RaidScreenTest, ParticipantsAreRewardedWhenOthersBeatTheBoss) {
    Player.ComeHome();
    OpenRaid();
    const std::string beaten = TextOf("Top/Status/Name");
    StartBattle();
    Player.WaitFor("RaidBattleResult/Window/Next", 150);
    Player.Wait(1);
    Player.Tap("RaidBattleResult/Window/Next");
    Player.Tap("Received/Battle/Close");
    Player.WaitUntilGone("Received/Battle");
    Player.Tap("Header/Return");
    Player.WaitFor("Home/Player");
    Player.Wait(1);

    Engine::Clock::SetDeviceMilliseconds(Engine::Clock::DeviceMilliseconds() + 20LL * 3600 * 1000);
    Player.Wait(1);
    Server.Faults().Next("raid/getRaidRankingBy", Fault::Status(18901)); // must not lose the rewards
    Gui::RaidTop::RaidTopContext::Open(MoveScenePoint::Home);
    ExpectMessage("現在、この機能は利用できません", "Alert/Canvas/Window/Buttons/No");
    Player.WaitFor("タップして次へ");
    Player.Wait(4);
    Player.Look("RaidWin");
    Player.Tap("Win/Screen");
    Player.WaitFor("Received/Ranking/Close");
    Player.Wait(0.8f);
    Player.Look("RaidRankingRewards");
    Player.Tap("Received/Ranking/Close");
    Player.WaitUntilGone("Received/Ranking");
    EXPECT_NE(TextOf("Top/Status/Name"), beaten);
    EXPECT_FALSE(Player.Sees("Best/Loading")); // although the ranking was refused
}

TEST_F(RaidScreenTest, BossAppearsWhileTheScreenIsOpen) {
    Server.Raids().Release();
    int64_t time = Server::ServerClock::ReadDate("20261221095925");
    if (Server.Raids().At(time).Type != RaidType::Alone) time += 7 * 24 * 3600;
    Engine::Clock::SetDeviceMilliseconds((time - 60) * 1000); // getting there takes a while
    Player.ComeHome();
    Engine::Clock::SetDeviceMilliseconds(time * 1000);
    OpenRaid();
    EXPECT_EQ(TextOf("Clock/Status"), "解放まで:残り");
    EXPECT_EQ(TextOf("Clock/Time").substr(0, 7), "00:00:3");
    EXPECT_FALSE(CanFight());
    Player.Wait(40);
    EXPECT_EQ(TextOf("Clock/Status"), "戦闘時間:残り");
    EXPECT_EQ(TextOf("Clock/Time").substr(0, 5), "06:59");
    EXPECT_TRUE(CanFight());
}

TEST_F(RaidScreenTest, NoPointsAreSoldWhenTheRaidIsOver) {
    Player.ComeHome();
    Server.Raids().Hold(RaidType::Alone, RaidMoment::End, Server.Clock().Now());
    OpenRaid();
    CoreManager::User::Player().UserInfo->UserRaidPoint = 0;
    Player.Tap("Points/Recover");
    ExpectMessage("今回の開催は終了しました", "確認");
    EXPECT_FALSE(Player.Sees("全回復"));
}

TEST_F(RaidScreenTest, TeamRewardIsReceivedOnce) {
    Player.ComeHome();
    Server.Raids().Hold(RaidType::InTeams, RaidMoment::Battle, Server.Clock().Now());
    const auto open = [&] {
        Gui::RaidGroup::RaidGroupContext::Open(MoveScenePoint::Home);
        Player.WaitFor("灯台の拠点");
        Player.Wait(1);
    };
    open();
    ExpectMessage("エントリー期間が終了したため\n自動で拠点に参加しました", "確認");
    Player.Tap("Header/Return");
    Player.WaitFor("Home/Player");
    Engine::Clock::SetDeviceMilliseconds(Engine::Clock::DeviceMilliseconds() + 4LL * 24 * 3600 * 1000);
    Player.ReturnToTitle();
    Player.ComeHome();
    open();
    Player.Tap("RaidGroup/LastRank");
    Player.WaitFor("最終ランク");
    Player.Wait(0.5f);
    Player.Tap("Result/Window/Close");
    Player.WaitUntilGone("最終ランク");
    EXPECT_FALSE(Player.Sees("RaidGroup/LastRank"));
    EXPECT_TRUE(Player.Sees("RaidGroup/Reward"));
}

} // namespace Play
