#include "engine/draw/Label.h"
#include "engine/widgets/Button.h"
#include "features/playerBattle/screens/PvpContext.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadSceneHelper.h"
#include "tests/battle/flow/Battles.h"
#include "tests/features/playerBattle/ContestTime.h"
#include "tests/play/NewPlayerChange.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {

using CoreManager::PlayerBattle::PlayerBattleRuleType;
using Gui::Battle::BattlePlayBaseView;
using Gui::Battle::BattleState;

namespace {

// Battles in rounds need fifteen characters.
std::filesystem::path ContentWithMoreCharacters() {
    const std::string maid = R"({"objectCd": "@maid", "masterId": 129,)";
    std::string more;
    for (const char* const name : {"@first", "@second"})
        more += std::string(R"({"objectCd": ")") + name +
                R"(", "masterId": 129, "level": 1, "exp": 0, "skillLevel": 1, "awakeningCount": 0, )"
                R"("exceedLimitCount": 0, "loyalty": 0, "loyaltyUpdateDate": "@now", "isProtect": 0, )"
                R"("registerDate": "@now"}, )";
    return ContentWith({{"characters.json", maid, more + maid}});
}

} // namespace

// Plays through a contest: a deck, a battle, its result, and back for the next battle.
class ArenaFlowTest : public testing::TestWithParam<PlayerBattleRuleType> {
protected:
    ArenaFlowTest() {
        Player.ComeHome();
        GoToContest(GetParam());
        Gui::Pvp::PvpContext::Open(Gui::MoveScenePoint::Home);
        CloseHints();
    }

    void CloseHints() {
        Player.WaitFor("Viewer/Window/Close", 60);
        Player.Wait(1);
        Player.Tap("Viewer/Window/Close");
        Player.WaitUntilGone("Viewer/Window");
    }

    void TakeRecommendation() {
        Player.Tap("おすすめ編成");
        Player.Tap("編成する");
    }

    void OpenDeckOfTheStrongest() {
        Player.Tap("Right/Battle");
        TakeRecommendation();
        Player.WaitFor("部隊更新");
        Player.Wait(1);
    }

    // Goes from a member's window to their equipment.
    void GoToEquipment() {
        for (int page = 0; page < 2; ++page) Player.Tap("MemberDetail/Right/Window/Next");
        Player.Tap("Equipment/Goto");
        Player.WaitForScene(Gui::LoadSceneConst::BARRACK);
        Player.Wait(2);
    }

    // Tapping a character twice adds them to the deck.
    void ChooseThreeDecks() {
        Player.Tap("編成");
        for (const std::string row : {"0", "1", "2"}) {
            for (int place = 1; place <= 5; ++place)
                for (int tap = 0; tap < 2; ++tap) Player.Tap("Content/" + row + "/" + std::to_string(place));
            Player.Tap("Left/Slide/Switch");
            Player.Wait(0.5f);
        }
        Player.Tap("Header/Return");
        Player.Tap("確認");
    }

    void Fight(const std::string& picture) {
        Player.WaitForScene(Gui::LoadSceneConst::PLAYER_BATTLE);
        Player.WaitUntil(
            "the fight has begun",
            [] { return BattlePlayBaseView::BattlePlayStatus == BattleState::InBattle; }, 60);
        const Battles fights(Player);
        for (int i = 0; i < 240 && !Player.Sees("TitlePopup/Frame/Confirm"); ++i) {
            if (BattlePlayBaseView::BattlePlayStatus == BattleState::InBattle) fights.WeakenEnemies();
            Player.Wait(1);
        }
        for (const std::string popup : {"TitlePopup", "PointPopup", "DeckPopup"}) {
            Player.WaitFor(popup + "/Frame/Confirm");
            Player.Wait(2);
            Player.Look(picture + popup);
            Player.Tap(popup + "/Frame/Confirm");
        }
        Player.WaitForScene(Gui::LoadSceneConst::PVP);
        Player.WaitFor("Top/Right/Battle", 60);
        Player.Wait(1.5f);
        Player.Look(picture + "After");
    }

    LocalServer Server{ContentWithMoreCharacters()};
    Tourist Player{Server, Engine::Window::Formats[std::getenv("LOOK") ? std::atoi(std::getenv("LOOK")) : 0]};
};

TEST_P(ArenaFlowTest, ReturnsForTheNextBattle) {
    const std::string name = "PvpRoad" + std::to_string(static_cast<int>(GetParam()));
    Player.Tap("Right/Battle");
    if (GetParam() == PlayerBattleRuleType::ROUND_BATTLE)
        ChooseThreeDecks();
    else
        TakeRecommendation();
    Player.WaitFor("部隊更新");
    Player.Wait(1);
    Player.Look(name + "Deck");
    Player.Tap("Battle");
    Fight(name);
    const Engine::Vector2 leftEdge = Player.PlaceOf("Right/Battle") - Engine::Vector2(140, 0);
    for (int tap = 0; tap < 3; ++tap) { // starts no fight
        Player.TapAt(leftEdge);
        Player.Wait(0.5f);
    }
    Player.WaitFor("部隊更新");
    Player.Wait(1);
    Player.Look(name + "DeckAgain");
    Player.Tap("Battle");
    Fight(name + "Again");
    Player.Tap("Header/Return");
    Player.ArriveHome();
}

INSTANTIATE_TEST_SUITE_P(Contests, ArenaFlowTest,
                         testing::Values(PlayerBattleRuleType::NORMAL_BATTLE,
                                         PlayerBattleRuleType::ROUND_BATTLE,
                                         PlayerBattleRuleType::RANK_BATTLE));

class ArenaScreenTest : public ArenaFlowTest {};

TEST_P(ArenaScreenTest, OtherScreensLeadBack) {
    for (const std::string door : {"交換所", "プレゼント"}) {
        Player.Tap(door);
        Player.WaitUntilGone("Top/Right/Battle");
        Player.WaitFor("Header/Return");
        Player.Wait(1.5f);
        Player.Look("PvpDoor" + door);
        Player.Tap("Header/Return");
        Player.WaitFor("Top/Right/Battle");
        Player.Wait(1);
    }
    OpenDeckOfTheStrongest();
    Player.Tap("Members/1");
    Player.Wait(1);
    Player.Look("PvpMember");
    GoToEquipment();
    Player.Look("PvpMemberBarrack");
    Player.Tap("Header/Return");
    Player.WaitFor("Equipment/Goto");
    Player.Wait(1);
    Player.Look("PvpMemberAgain");
    const Engine::Vector2 close = Player.PlaceOf("MemberDetail/Right/Window/Close") - Engine::Vector2(70, 0);
    for (int tap = 0; tap < 4; ++tap) { // starts no fight
        Player.TapAt(close);
        Player.Wait(0.5f);
    }
    Player.Tap("編成");
    Player.WaitForScene(Gui::LoadSceneConst::BARRACK);
    Player.WaitFor("Content/1/1");
    Player.Wait(1);
    for (int tap = 0; tap < 2; ++tap) Player.Tap("Content/1/1");
    Player.Wait(0.5f);
    Player.Tap("Header/Return");
    Player.Tap("確認");
    Player.WaitFor("Deck/Window/Battle");
    Player.Wait(1);
    Player.Look("PvpDeckEdited");
    Player.Tap("Header/Return");
    Player.WaitFor("Top/Right/Battle");
    Player.Wait(0.5f);
    Player.Tap("Header/Return");
    Player.ArriveHome();
}

TEST_P(ArenaScreenTest, RefusedRequestsCanBeRepeated) {
    const auto read = [&] {
        Player.WaitFor("Alert/Canvas/Window/Buttons/No");
        Player.Wait(0.5f);
        Player.Tap("Alert/Canvas/Window/Buttons/No");
        Player.WaitUntilGone("Alert/Canvas/Window");
        Player.Wait(0.5f);
    };
    const auto refuse = [&](const std::string& call, const std::string& button, const std::string& then) {
        for (const int32_t status : {13005, 18901}) {
            Server.Faults().Next("playerBattle/" + call, Server::Fault::Status(status));
            Player.Tap(button);
            read();
        }
        Player.Tap(button);
        Player.WaitFor(then);
        Player.Wait(1);
    };
    refuse("getDeckSummary", "トレンド", "Trend/Rows");
    Player.Tap("Header/Return");
    refuse("getRanking", "ランキング", "Lists/List");
    refuse("getUserProfile", "Other/Deck", "SimpleDeck/Window/Close");
    Player.Tap("SimpleDeck/Window/Close");
    Player.WaitUntilGone("SimpleDeck/Window");
    Player.Tap("Tabs/Friends");
    refuse("getUserProfile", "カナデ", "部隊を見る");
    Player.Tap("Header/Return");
    refuse("getUserDeck", "Right/Battle", "おすすめ編成");
    Server.Faults().Next("playerBattle/updateDeck", Server::Fault::Status(13005));
    TakeRecommendation();
    read();
    TakeRecommendation();
    Player.WaitFor("部隊更新");
    refuse("start", "Deck/Window/Battle", "BattleUI/Bottom");
}

// The contest ends during a battle. The battle still counts, and afterwards the next contest has begun.
TEST_P(ArenaScreenTest, BattleCountsWhenTheContestEndsMeanwhile) {
    OpenDeckOfTheStrongest();
    Player.Tap("Deck/Window/Battle");
    Player.WaitForScene(Gui::LoadSceneConst::PLAYER_BATTLE);
    Engine::Clock::SetDeviceMilliseconds(Engine::Clock::DeviceMilliseconds() + 7LL * 24 * 3600 * 1000);
    Fight("PvpOver");
    EXPECT_TRUE(Player.Sees("---Pt"));
}

// The server no longer accepts the deck. The player is told so, and can leave both the deck and the contest.
TEST_P(ArenaScreenTest, DeckIsRefusedWhenTheContestHasEnded) {
    OpenDeckOfTheStrongest();
    Player.Tap("編成");
    Player.WaitForScene(Gui::LoadSceneConst::BARRACK);
    Player.WaitFor("Content/1/1");
    Player.Wait(1);
    for (int tap = 0; tap < 2; ++tap) Player.Tap("Content/1/1");
    Engine::Clock::Pass(7 * 24 * 3600);
    Player.Tap("Header/Return");
    Player.Tap("確認");
    const auto read = [this] {
        Player.WaitFor("データの取得に失敗しました\n開催期間は終了しています");
        Player.Wait(0.5f);
        Player.Tap("閉じる");
    };
    read();
    Player.WaitFor("Deck/Window/Battle");
    TakeRecommendation();
    read();
    Player.WaitFor("Row/Arena"); // the next contest is reached from there
}

TEST_P(ArenaScreenTest, BattleIsDisabledWhenTheContestHasEnded) {
    OpenDeckOfTheStrongest();
    Player.Tap("Members/1");
    GoToEquipment();
    Engine::Clock::Pass(7 * 24 * 3600);
    Player.Tap("Header/Return");
    Player.WaitFor("データの取得に失敗しました\n開催期間は終了しています");
    EXPECT_FALSE(Player.Find("Deck/Window/Battle")->GetComponent<Engine::Button>()->IsInteractable());
}

INSTANTIATE_TEST_SUITE_P(Contests, ArenaScreenTest, testing::Values(PlayerBattleRuleType::NORMAL_BATTLE));

class ArenaRoundsTest : public ArenaFlowTest {};

// One member in each deck is enough here: such decks can't fight, but the server stores them.
TEST_P(ArenaRoundsTest, NewEquipmentOfAMemberIsShown) {
    Player.Tap("プレゼント");
    Player.Tap("Tabs/Units");
    Player.Tap("Content/1/Card/Receive");
    Player.Tap("確認");
    Player.Wait(0.5f);
    Player.Tap("Header/Return");
    Player.Tap("Right/Battle");
    Player.Tap("編成");
    for (const std::string deck : {"0", "1", "2"}) {
        for (int tap = 0; tap < 2; ++tap) Player.Tap("Content/" + deck + "/1");
        Player.Tap("Left/Slide/Switch");
        Player.Wait(0.5f);
    }
    Player.Tap("Header/Return");
    Player.Tap("確認");
    Player.Tap("Decks/1/Members/1");
    GoToEquipment();
    for (int tap = 0; tap < 2; ++tap) Player.Tap("List/View/Content/0/1");
    Player.Tap("設定を保存");
    Player.Tap("確認");
    Player.Tap("Header/Return");
    Player.WaitFor("Equipment/Goto");
    EXPECT_FALSE(Player.Sees("装備\nなし"));
}

// Players have fifteen members for three rounds. Five of them are shown, and only these are counted.
TEST_P(ArenaRoundsTest, OpponentsPowerCountsOnlyShownMembers) {
    Player.Tap("ランキング");
    Player.WaitFor("Lists/List");
    Player.Tap("Other/Deck");
    Player.WaitFor("SimpleDeck/Window");
    const auto number = [this](const std::string& label) {
        return std::stoi(
            Player.Find("SimpleDeck/Window/Deck/" + label)->GetComponent<Engine::Label>()->Text());
    };
    int power = 0;
    for (const char* const place : {"1", "2", "3", "4", "5"})
        power += number(std::string("Members/") + place + "/Power");
    EXPECT_EQ(number("Facts/Power"), power);
}

// The replies to the battle's requests arrive after it has been closed.
TEST_P(ArenaRoundsTest, CanReturnToTheTitleWhileTheBattleLoads) {
    Player.Tap("Right/Battle");
    ChooseThreeDecks();
    Player.Tap("Rounds/Battle");
    Player.WaitForScene(Gui::LoadSceneConst::PLAYER_BATTLE);
    Gui::LoadSceneHelper::ReturnToTitle();
    Player.ComeHome();
}

INSTANTIATE_TEST_SUITE_P(Contests, ArenaRoundsTest, testing::Values(PlayerBattleRuleType::ROUND_BATTLE));

} // namespace Play
