#include "tests/server/PlayerCalls.h"

#include <algorithm>

namespace {

// Contests in the arena, from entering one to its reward.
class PlayerBattleCallsTest : public PlayerCallsTest {
protected:
    PlayerBattleCallsTest() {
        // Monday morning of a contest with one deck. A contest with three decks and one with ranks follow.
        server.Clock().SetNow(Server::ServerClock::ReadDate("20270111100000"));
        while (Call("playerBattle/getOpenList")["playerBattles"][0]["type"] != 1)
            server.Clock().Advance(7 * Day);
        ChooseParty();
    }
    void ChooseParty() {
        party.clear();
        const Json::Value characters = Call("user/login")["characters"];
        for (const Json::Value& character : characters)
            if (party.size() < 5) party.push_back(character["objectCd"].asString());
    }
    Json::Value Ask(const std::string& function, Caller::Fields fields = {}) {
        fields.insert(fields.begin(),
                      {"playerBattleAreaId", std::to_string(Contest()["playerBattleAreaId"].asInt())});
        return Call("playerBattle/" + function, fields);
    }
    Json::Value Contest() { return Call("playerBattle/getOpenList")["playerBattles"][0]; }
    Json::Value Enter() {
        return Ask("updateDeck", {{"deckType", "3"}, {"deckId", "0"}, {"characterCds", Codes(5)}});
    }
    std::string Codes(size_t count) {
        std::string codes;
        for (size_t i = 0; i < count; ++i) codes += (i ? "," : "") + party[i];
        return codes;
    }
    Json::Value Fight(bool isWon) {
        const Json::Value start = Ask("start", {{"deckId", "0"}});
        if (start["status"] != 1000) return start;
        return Ask("end", {{"status", isWon ? "1" : "2"}, {"aliveCharacterCds", isWon ? Codes(3) : ""}});
    }

    std::vector<std::string> party;
};

TEST_F(PlayerBattleCallsTest, EntryNeedsADeckAndBattlesEarnPoints) {
    EXPECT_FALSE(Ask("getUserDeck", {{"deckType", "3"}, {"deckId", "0"}}).isMember("playerBattleUser"));
    EXPECT_EQ(Fight(true)["status"], 13001);
    const Json::Value entry = Enter()["playerBattleUser"];
    EXPECT_EQ(entry["characters"].size(), 5u);
    EXPECT_EQ(entry["decks"].size(), 5u);
    for (const Json::Value& art : entry["proficiencies"]) EXPECT_EQ(art["isMastered"], 1);

    const Json::Value won = Fight(true);
    EXPECT_EQ(won["stage"], 2);
    EXPECT_EQ(won["totalPoint"],
              won["getPoint"].asInt() + won["getAddPoint"].asInt() + won["getBoostAddPoint"].asInt());
    EXPECT_EQ(won["addPresents"][0]["masterId"], 7001900);
    EXPECT_EQ(Fight(false)["stage"], 1);
    EXPECT_EQ(Ask("end", {{"status", "1"}, {"aliveCharacterCds", ""}})["status"], 13006)
        << "a battle can only end once";
    Ask("start", {{"deckId", "0"}});
    EXPECT_EQ(Ask("end", {{"status", "1"}, {"aliveCharacterCds", "somebody"}})["status"], 10001);
    const int bonus = Fight(true)["getAddPoint"].asInt();
    EXPECT_GT(Fight(true)["getAddPoint"], bonus) << "the bonus must grow with each win in a row";
    EXPECT_EQ(Fight(true)["status"], 10027) << "five battles use up all points";
}

TEST_F(PlayerBattleCallsTest, RankingIncludesOtherActivePlayers) {
    Enter();
    const auto top = [&] {
        return Ask("getRanking", {{"type", "1"}, {"startRank", "1"}})["playerBattleUsers"];
    };
    server.Clock().Advance(Day);
    const Json::Value before = top();
    ASSERT_GE(before.size(), 30u);
    for (Json::ArrayIndex i = 1; i < before.size(); ++i) {
        EXPECT_GE(before[i - 1]["totalPoint"].asInt(), before[i]["totalPoint"].asInt());
        EXPECT_EQ(before[i]["characters"].size(), 5u);
    }
    Fight(true);
    const Json::Value mine = Ask("getRanking", {{"type", "2"}, {"startRank", "0"}})["playerBattleUsers"];
    EXPECT_TRUE(
        std::ranges::any_of(mine, [&](const Json::Value& user) { return user["userCd"] == player.UserId; }));
    server.Clock().Advance(Day);
    EXPECT_GT(top()[0]["totalPoint"].asInt(), before[0]["totalPoint"].asInt());

    // The other players' parties are sensible and fully equipped.
    const Json::Value strongest = Ask("getUserProfile", {{"userCd", before[0]["userCd"].asString()},
                                                         {"isDetailProfile", "1"}})["playerBattleUser"];
    EXPECT_GE(strongest["equipments"].size(), 5u);
    EXPECT_EQ(strongest["equipSkills"].size(), 5u);
    EXPECT_EQ(Ask("getUserProfile", {{"userCd", "90000099"}, {"isDetailProfile", "0"}})["status"], 10012);
    EXPECT_GT(Ask("getDeckSummary")["summary"].size(), 20u);
}

TEST_F(PlayerBattleCallsTest, PlayersHaveNoProfileBeforeTheirFirstFight) {
    const Caller::Fields kanade{{"userCd", "90000001"}, {"isDetailProfile", "0"}};
    server.Clock().SetNow(Server::ServerClock::ReadDate(Contest()["fromDate"].asString()));
    EXPECT_EQ(Ask("getUserProfile", kanade)["status"], 10012);
    server.Clock().Advance(Day);
    EXPECT_EQ(Ask("getUserProfile", kanade)["status"], 1000);
}

TEST_F(PlayerBattleCallsTest, EqualPointsShareAPlaceForEveryViewer) {
    Enter();
    Fight(true);
    const Credentials first = std::exchange(player, caller.LogIn(caller.Register()));
    ChooseParty();
    Enter();
    Fight(true);
    for (const Credentials& looks : {player, first}) {
        player = looks;
        std::vector<int> places;
        const Json::Value ranking = Ask("getRanking", {{"type", "2"}, {"startRank", "0"}});
        for (const Json::Value& user : ranking["playerBattleUsers"])
            if (user["userCd"].asString().starts_with("1000")) // not a simulated player
                places.push_back(user["ranking"].asInt());
        EXPECT_EQ(places, std::vector(2, places.at(0)));
    }
}

TEST_F(PlayerBattleCallsTest, RankingShowsANewNameAtOnce) {
    Enter();
    Fight(true);
    Call("user/updateConfig", {{"userName", "ソラ"},
                               {"message", ""},
                               {"isSoundMute", "0"},
                               {"autoSkill", "0"},
                               {"bgmVolume", "80"},
                               {"seVolume", "80"},
                               {"voiceVolume", "80"},
                               {"battleSpeed", "1"}});
    player = caller.LogIn(caller.Register());
    const Json::Value ranking = Ask("getRanking", {{"type", "1"}, {"startRank", "1"}});
    EXPECT_TRUE(std::ranges::any_of(ranking["playerBattleUsers"],
                                    [](const Json::Value& user) { return user["userName"] == "ソラ"; }));
}

TEST_F(PlayerBattleCallsTest, WinningEveryPossibleBattleEarnsFirstPlace) {
    Enter();
    const int64_t end = Server::ServerClock::ReadDate(Contest()["toDate"].asString());
    for (; server.Clock().Now() < end; server.Clock().Advance(Day / 5))
        for (int point = 0; point < 5; ++point) Fight(true);
    server.Clock().SetNow(end + 3601);
    EXPECT_EQ(Ask("getLastRanking")["rank"], 1);
}

TEST_F(PlayerBattleCallsTest, FinalPlaceIsRewardedOnceEvenIfClaimedLate) {
    const auto rewards = [&] {
        const Json::Value presents = Call("user/login")["presents"];
        return std::ranges::count(presents, Json::Value(9),
                                  [](const Json::Value& present) { return present["messageCd"]; });
    };
    Enter();
    Fight(true);
    EXPECT_EQ(Ask("getLastRanking")["status"], 13002);
    server.Clock().SetNow(Server::ServerClock::ReadDate(Contest()["toDate"].asString()) + 3601);
    Call("loginBonus/getLoginBonus"); // without opening the arena again
    const auto rewarded = rewards();
    EXPECT_EQ(Fight(true)["status"], 13005);
    const Json::Value list = Call("playerBattle/getOpenList");
    EXPECT_EQ(list["playerBattleUsers"][0]["isRewardReceivable"], 1);
    EXPECT_GT(rewarded, 1) << "there must be a reward besides the medals of the battle";
    EXPECT_GT(Ask("getLastRanking")["rank"].asInt(), 1);
    EXPECT_EQ(rewards(), rewarded);
    EXPECT_EQ(Ask("getReward")["status"], 13003);

    server.Clock().Advance(Day); // the next contest, with three decks
    EXPECT_EQ(Contest()["type"], 2);
    EXPECT_EQ(Ask("getLastRanking")["status"], 13001);
}

// Some results are only reported at the next login, when the next contest may have begun.
TEST_F(PlayerBattleCallsTest, LateResultsEarnMedalsButDoNotChangeTheRanking) {
    const auto endLate = [&] {
        const Json::Value end = Call("playerBattle/end", {{"status", "1"}, {"aliveCharacterCds", Codes(5)}});
        constexpr int fromArena = 9;
        EXPECT_EQ(std::ranges::count_if(end["addPresents"],
                                        [](const auto& sent) { return sent["messageCd"] == fromArena; }),
                  1);
        EXPECT_FALSE(end.isMember("getPoint"));
        return end["totalPoint"];
    };
    server.Clock().Advance(14 * Day); // the contest with ranks
    Enter();
    const int64_t end = Server::ServerClock::ReadDate(Contest()["toDate"].asString());
    server.Clock().SetNow(end - 60);
    const int points = Fight(true)["totalPoint"].asInt();
    Ask("start", {{"deckId", "0"}});
    server.Clock().SetNow(end + 3600);
    EXPECT_EQ(endLate(), points);
    EXPECT_EQ(Ask("getLastRanking")["totalPoint"], points);

    server.Clock().SetNow(end + Day);
    Enter();
    Ask("start", {{"deckId", "0"}});
    server.Clock().Advance(7 * Day);
    Enter();
    EXPECT_EQ(endLate(), 0) << "the late result must not count for the new contest";
}

TEST_F(PlayerBattleCallsTest, NightBonusEndsWithTheContest) {
    const auto end = [&] {
        return Call("playerBattle/getOpenList")["playerBattlePointBoosts"][0]["endTimeAt"].asString();
    };
    server.Clock().Advance(7 * Day); // the next contest, with three decks
    EXPECT_EQ(end(), "225959");
    server.Clock().Advance(6 * Day);
    EXPECT_EQ(end(), "200000");
}

TEST_F(PlayerBattleCallsTest, RankPointsCarryOverToTheNextContest) {
    server.Clock().Advance(14 * Day);
    ASSERT_EQ(Contest()["type"], 3);
    EXPECT_TRUE(Call("playerBattle/getOpenList")["playerRankBattlePreviousPoints"].empty());
    Enter();
    int points = 0, reached = 0;
    for (int day = 0; day < 5; ++day) {
        for (int battle = 0; battle < 5; ++battle) {
            const Json::Value won = Fight(true);
            points = won["totalPoint"].asInt();
            reached += won["achieveRankRewardCount"].asInt();
        }
        server.Clock().Advance(Day);
    }
    EXPECT_GE(points, 2000);
    EXPECT_EQ(reached, points >= 3200 ? 3 : 2);
    server.Clock().Advance(21 * Day);
    const Json::Value before = Call("playerBattle/getOpenList")["playerRankBattlePreviousPoints"][0];
    EXPECT_EQ(before["previousRankPoint"], points);
    EXPECT_EQ(before["totalPoint"], points / 2);
    EXPECT_EQ(Enter()["playerBattleUser"]["totalPoint"], points / 2);
    const Json::Value ranking = Ask("getRanking", {{"type", "2"}, {"startRank", "0"}})["playerBattleUsers"];
    EXPECT_TRUE(std::ranges::any_of(
        ranking, [&](const Json::Value& user) { return user["userCd"] == player.UserId; }));
}

} // namespace
