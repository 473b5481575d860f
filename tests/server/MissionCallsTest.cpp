#include "server/storage/Database.h"
#include "tests/server/PlayerCalls.h"

#include <algorithm>
#include <filesystem>

namespace {

// What the player does counts for missions and the battle pass immediately.
class MissionCallsTest : public PlayerCallsTest {
protected:
    static constexpr int Levels = 501, Login = 110, Loyalty = 505, AllOthers = 900, Videos = 702;

    Json::Value Missions() { return Call("mission/getUserData")["missions"]; }

    // Returns the mission of a group that counts this action.
    Json::Value MissionOf(const Json::Value& missions, int group, int achieve) {
        for (const Json::Value& mission : missions)
            for (const char* table : {"MissionNormal", "MissionDaily", "MissionEvent"})
                for (const Json::Value& step : server.Master().Table("mission", table))
                    if (mission["missionBaseId"] == group && step["mission_base_id"] == group &&
                        step["mission_id"] == mission["missionId"] &&
                        step["mission_index"] == mission["missionIndex"] &&
                        step["mission_achieve"] == achieve)
                        return mission;
        return {};
    }

    // Raises a character by that many levels, which costs silver.
    Json::Value Raise(int levels) {
        const Json::Value characters = Call("character/getUserData")["characters"];
        return Call("character/fortify", {{"characterCd", characters[1]["objectCd"].asString()},
                                          {"count", std::to_string(levels)}});
    }

    static constexpr int Normal = 101, Daily = 201;
};

TEST_F(MissionCallsTest, MissionsCountProgressAndPayOnce) {
    EXPECT_EQ(MissionOf(Missions(), Normal, Levels)["clearCount"], 0);
    const Json::Value moved = MissionOf(Raise(3)["missions"], Normal, Levels);
    EXPECT_EQ(moved["clearCount"], 3);
    EXPECT_EQ(Call("mission/receive", {{"missionCds", moved["missionCd"].asString()}})["status"], 10003);

    const Json::Value done = MissionOf(Missions(), Daily, Levels); // today's mission needs three levels
    const std::string code = done["missionCd"].asString();
    // A mission that is listed twice is only paid once.
    const Json::Value reply = Call("mission/receive", {{"missionCds", code + "," + code + ",,"}});
    EXPECT_EQ(reply["status"], 1000);
    const Json::Value step = server.Master().Find("mission", "MissionDaily", "mission_achieve", Levels);
    for (const Json::Value& item : reply["items"])
        EXPECT_TRUE(item["masterId"] != 4600000 || item["count"] == 20 + step["mission_item_amount"].asInt())
            << item["count"];
    EXPECT_TRUE(MissionOf(reply["missions"], Daily, Levels).isNull());
    // A repeated request succeeds, but pays nothing.
    const Json::Value again = Call("mission/receive", {{"missionCds", code}});
    EXPECT_EQ(again["status"], 1000);
    EXPECT_FALSE(again.isMember("items"));
}

// Writes progress that would take weeks directly into the database.
class LongMissionsTest : public MissionCallsTest {
protected:
    static std::filesystem::path NewFolder() {
        const auto folder = std::filesystem::path(testing::TempDir()) / "mission-calls";
        std::filesystem::remove_all(folder);
        std::filesystem::create_directories(folder);
        return folder;
    }
    void Write(const char* name, const std::string& value) const {
        Server::Database(folder / "players.db")
            .Execute("INSERT OR REPLACE INTO progress(user_id, name, value) VALUES (?, ?, ?)",
                     {std::stoll(signer.UserId), name, value});
    }
    void SetCount(const char* code, int count) const {
        Json::Value missions = Ask("mission/getUserData")["missions"];
        for (Json::Value& mission : missions)
            if (mission["missionCd"] == code) mission["clearCount"] = count;
        Write("missions", missions.toStyledString());
    }
    Json::Value Ask(const char* route, const Caller::Fields& fields = {{"dummy", "dummy"}}) const {
        return veteran.PostSigned(signer, route, fields).Json();
    }

    const std::filesystem::path folder = NewFolder();
    Server::GameServer older{{.Data = folder,
                              .Content = VELMORA_SOURCE_DIR "/content",
                              .Consumers = {{"ck", "c&s"}},
                              .AccessLifetime = 1'000'000'000,
                              .Now = TestDay}};
    const Caller veteran{older.Port()};
    const Credentials signer = veteran.LogIn(veteran.Register());
};

TEST_F(LongMissionsTest, NewStepsContinueFromCompletedOnes) {
    Write("missionNotes", R"({"101": {"period": "", "done": {"4": 4}}})");
    const Json::Value missions = Ask("mission/getUserData")["missions"];
    EXPECT_EQ(MissionOf(missions, Normal, Levels)["clearCount"], 1000); // of 2000
}

TEST_F(LongMissionsTest, CompletedStepsStayCountedAfterTheirReward) {
    constexpr int storm = 302;
    SetCount("302-1-1", 10); // completes the second step, too
    SetCount("302-2-1", 1000);
    EXPECT_EQ(MissionOf(Ask("mission/getUserData")["missions"], storm, AllOthers)["clearCount"], 3);
    const Json::Value reply = Ask("mission/receive", {{"missionCds", "302-1-1"}});
    EXPECT_EQ(MissionOf(reply["missions"], storm, AllOthers)["clearCount"], 3);
}

TEST_F(LongMissionsTest, CharactersOnceAtMaximumLoyaltyStayCounted) {
    const auto count = [&](const Json::Value& reply) {
        return MissionOf(reply["missions"], Normal, Loyalty)["clearCount"].asInt();
    };
    Json::Value heroes = Ask("character/getUserData")["characters"];
    const std::string first = heroes[0]["objectCd"].asString();
    EXPECT_EQ(
        count(Ask("character/useItem", {{"characterCd", first}, {"itemId", "4310000"}, {"count", "2"}})), 1);
    heroes[0]["awakeningCount"] = 1; // raises the maximum, not the loyalty itself
    heroes[1]["loyalty"] = 99;
    Write("characters", heroes.toStyledString());
    const std::string second = heroes[1]["objectCd"].asString();
    Write("townUnits", R"([{"characterCd": ")" + second + R"(", "action": 1}])");
    EXPECT_EQ(count(Ask("town/collect", {{"townUnitCds", second}})), 2);
}

TEST_F(LongMissionsTest, UnclaimedRewardsMoveToThePresentBox) {
    const auto presentsFor = [&](const char* mission) {
        Ask("mission/getUserData");
        const Json::Value presents = Ask("present/getUserData")["presents"];
        return std::ranges::count_if(presents, [&](const Json::Value& present) {
            const std::string reason = present["messageParameter"].asString();
            EXPECT_EQ(reason.find('\n'), reason.npos) << "the present box has room for a single line";
            return reason.starts_with(mission);
        });
    };
    SetCount("213-1-1", 3);
    SetCount("301-1-1", 30);
    older.Clock().Advance(Day);
    EXPECT_EQ(presentsFor("水曜の潮だまり"), 1);
    EXPECT_EQ(presentsFor("港まつりのクエストに"), 0);
    older.Clock().Advance(30 * Day);
    EXPECT_EQ(presentsFor("港まつりのクエストに"), 3);
}

TEST_F(MissionCallsTest, AVideoCountsWhereverItIsWatched) {
    const auto count = [&] { return MissionOf(Missions(), Normal, Videos)["clearCount"].asInt(); };
    Call("advertising/getWatchReward", {{"masterId", "1"}});
    EXPECT_EQ(count(), 1);
    Call("shop/exchange", {{"shopId", "8001"}, {"shopListId", "806"}, {"count", "1"}});
    EXPECT_EQ(count(), 2);
    Call("gacha/play", {{"gachaId", "106"}, {"buttonId", "1"}, {"count", "1"}});
    EXPECT_EQ(count(), 3);
    Call("mission/achieveAdvertisingMission", {{"missionBaseId", "201"}, {"missionId", "6"}}); // a daily one
    EXPECT_EQ(count(), 4);
}

TEST_F(MissionCallsTest, DailyMissionsResetAndPayUnclaimedRewards) {
    Raise(3);
    EXPECT_EQ(MissionOf(Missions(), Daily, AllOthers)["clearCount"], 2); // raising levels and logging in
    const size_t presents = Call("present/getUserData")["presents"].size();
    const std::string done = MissionOf(Missions(), Daily, Levels)["missionCd"].asString();
    server.Clock().Advance(Day);
    // Players who still have yesterday's list open can take this reward there, and find the other in the
    // present box.
    EXPECT_EQ(Call("mission/receive", {{"missionCds", done}})["status"], 1000);
    const Json::Value missions = Missions();
    EXPECT_EQ(MissionOf(missions, Daily, Levels)["clearCount"], 0);
    EXPECT_EQ(MissionOf(missions, Daily, Login)["clearCount"], 1);
    EXPECT_EQ(MissionOf(missions, Normal, Login)["clearCount"], 2);
    EXPECT_EQ(MissionOf(missions, Normal, Levels)["clearCount"], 3);
    EXPECT_EQ(Call("present/getUserData")["presents"].size(), presents + 1);
}

TEST_F(MissionCallsTest, EventMissionsEndWithTheirEvent) {
    const auto has = [&](int group) {
        const Json::Value missions = Missions();
        return std::ranges::any_of(missions,
                                   [&](const auto& mission) { return mission["missionBaseId"] == group; });
    };
    EXPECT_TRUE(has(301));
    server.Clock().SetNow(Server::ServerClock::ReadDate("20270115120000"));
    EXPECT_FALSE(has(304)); // only in the second half of the month
    server.Clock().SetNow(Server::ServerClock::ReadDate("20270120120000"));
    EXPECT_TRUE(has(304));
}

TEST_F(MissionCallsTest, BattlePassPaysEachRankOnce) {
    const auto pass = [&](const char* function) {
        const Json::Value open = server.Master().Table("battlePass", "BattlePassMain")[0];
        return Call(std::string("battlePass/") + function,
                    {{"battlePassId", open["battle_pass_id"].asString()}, {"currentPassRank", "1"}});
    };
    Missions();
    EXPECT_EQ(pass("getBattlePassData")["battlePass"]["totalPoint"], 10); // for the login
    for (int day = 0; day < 9; ++day) {
        server.Clock().Advance(Day);
        Missions();
    }
    const Json::Value ranked = pass("getBattlePassData");
    EXPECT_EQ(ranked["battlePass"]["totalPoint"], 100);
    EXPECT_EQ(ranked["addPresents"].size(), 1u);
    EXPECT_EQ(pass("getBattlePassData")["addPresents"].size(), 0u);

    EXPECT_EQ(pass("upgrade")["status"], 10024); // needs paid crystals
    server.Clock().SetNow(Server::ServerClock::ReadDate("20270601000001"));
    Missions();
    EXPECT_EQ(pass("getBattlePassData")["battlePass"]["totalPoint"], 10); // the next battle pass
    server.Clock().SetNow(TestDay + 9 * Day); // the clock was ahead and is corrected
    Missions();
    EXPECT_EQ(pass("getBattlePassData")["battlePass"]["totalPoint"], 100);
}

TEST_F(MissionCallsTest, VotingCostsTickets) {
    const auto vote = [&](int count, int character) {
        return Call("vote/performVote", {{"masterId", "1"},
                                         {"characterId", std::to_string(character)},
                                         {"count", std::to_string(count)}});
    };
    const auto votesFor = [](const Json::Value& reply, int character) {
        for (const Json::Value& entry : reply["summary"])
            if (entry["characterId"] == character) return entry["count"].asInt();
        return -1;
    };
    EXPECT_EQ(vote(1, 134)["status"], 10023);
    Call("loginBonus/getLoginBonus"); // this month's gift: tickets
    std::string tickets;
    const Json::Value presents = Call("present/getUserData")["presents"];
    for (const Json::Value& present : presents)
        if (present["masterId"] == 7000003) tickets = present["objectCd"].asString();
    Call("present/receive", {{"presentCds", tickets}});
    const int before = votesFor(Call("vote/getVoteData", {{"masterId", "1"}}), 134);
    EXPECT_EQ(votesFor(vote(3, 134), 134), before + 3);
    const Credentials voter = std::exchange(player, caller.LogIn(caller.Register()));
    EXPECT_EQ(votesFor(Call("vote/getVoteData", {{"masterId", "1"}}), 134), before + 3)
        << "every player must see the same count";
    player = voter;
    EXPECT_EQ(vote(1, 101)["status"], 10001); // not a candidate
    const auto statusAt = [&](const char* date) {
        server.Clock().SetNow(Server::ServerClock::ReadDate(date));
        return vote(1, 134)["status"].asInt();
    };
    EXPECT_EQ(statusAt("20270531200100"), 16001);
    EXPECT_EQ(Call("vote/getVoteData", {{"masterId", "1"}})["status"], 16003); // the votes are being counted
    EXPECT_EQ(statusAt("20270531210000"), 16001);
    EXPECT_EQ(statusAt("20270601000000"), 16002);
}

} // namespace
