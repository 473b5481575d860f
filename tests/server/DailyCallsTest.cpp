#include "tests/server/PlayerCalls.h"

namespace {

// Rewards and deadlines that depend on the server's clock.
class DailyCallsTest : public PlayerCallsTest {};

TEST_F(DailyCallsTest, LoginBonusAdvancesOncePerDay) {
    server.Clock().SetNow(Server::ServerClock::ReadDate("20270110120000"));
    for (int day = 1; day <= 2; ++day) {
        const Json::Value reply = Call("loginBonus/getLoginBonus");
        EXPECT_EQ(reply["loginBonus"][0]["loginCount"], day);
        EXPECT_EQ(reply["loginBonus"][0]["isReceived"], 1);
        // New players also have a sheet for their first week, and once a month there is an extra gift.
        EXPECT_EQ(reply["addPresents"].size(), day == 1 ? 3u : 2u);
        const Json::Value again = Call("loginBonus/getLoginBonus");
        EXPECT_EQ(again["loginBonus"][0]["loginCount"], day);
        EXPECT_EQ(again["loginBonus"][0]["isReceived"], 0);
        EXPECT_FALSE(again.isMember("addPresents"));
        server.Clock().Advance(Day);
    }
    server.Clock().Advance(30 * Day); // the next month
    const Json::Value told = Call("loginBonus/getLoginBonus")["loginBonus"];
    EXPECT_EQ(told[0]["loginCount"], 1);
    EXPECT_EQ(told[2]["loginBonusId"], 3); // for players who return after two weeks
}

TEST_F(DailyCallsTest, LoginBonusSurvivesADayWithAWrongClock) {
    const auto days = [&] { return Call("loginBonus/getLoginBonus")["loginBonus"][0]["loginCount"].asInt(); };
    server.Clock().SetNow(Server::ServerClock::ReadDate("20270129120000"));
    days();
    server.Clock().Advance(Day);
    EXPECT_EQ(days(), 2);
    for (const int64_t wrong : {-400 * Day, 400 * Day}) {
        server.Clock().Advance(wrong);
        EXPECT_EQ(days(), 1);
        server.Clock().Advance(-wrong);
        EXPECT_EQ(days(), 2);
    }
    server.Clock().Advance(Day);
    EXPECT_EQ(days(), 3);
    server.Clock().Advance(Day); // the next month, with a gift of its own
    const Json::Value told = Call("loginBonus/getLoginBonus")["loginBonus"];
    EXPECT_TRUE(std::ranges::any_of(told, [](const auto& sheet) { return sheet["loginBonusId"] == 4; }));
}

TEST_F(DailyCallsTest, ExpiredPresentDoesNotBlockTheOthers) {
    const auto given = [&] {
        return Call("loginBonus/getLoginBonus")["addPresents"][0]["objectCd"].asString();
    };
    const auto take = [&](const std::string& codes) {
        return Call("present/receive", {{"presentCds", codes}})["status"].asInt();
    };
    const std::string old = given();
    server.Clock().Advance(61LL * 24 * 3600);
    const std::string fresh = given();
    const Json::Value left = Call("present/getUserData")["presents"];
    EXPECT_FALSE(left.empty());
    for (const Json::Value& present : left)
        EXPECT_NE(present["objectCd"], old); // expired presents disappear even without a new login
    EXPECT_EQ(take(old), 10003);
    EXPECT_EQ(take(old + ",unknown," + fresh), 1000);
    EXPECT_EQ(take(fresh), 10041);
}

TEST_F(DailyCallsTest, AVideoCanBeWatchedEveryFewHours) {
    const auto receivableDate = [&] {
        return Call("advertising/getHomeData")["advertisingData"]["receivableDate"].asString();
    };
    const auto watch = [&] { return Call("advertising/getWatchReward", {{"masterId", "1"}}); };
    EXPECT_EQ(receivableDate(), "");
    const Json::Value reply = watch();
    EXPECT_EQ(reply["status"], 1000);
    EXPECT_EQ(reply["addPresents"][0]["masterId"], reply["advertisingWatchReward"]["itemId"]);
    EXPECT_NE(receivableDate(), "");
    EXPECT_EQ(watch()["status"], 10056);
    server.Clock().Advance(4 * 3600);
    EXPECT_EQ(watch()["status"], 1000);
}

TEST_F(DailyCallsTest, SomebodyWritesInTheChatEveryDay) {
    const auto latest = [&] {
        const Json::Value chats =
            Call("chat/receive", {{"chatRoomName", "general_1"}, {"chatRoomType", "1"}})["chats"];
        return chats[chats.size() - 1]["registerDate"].asString();
    };
    const std::string before = latest();
    EXPECT_EQ(latest(), before);
    server.Clock().Advance(Day);
    EXPECT_GT(latest(), before);
}

TEST_F(DailyCallsTest, OthersGoOnFightingTheEventBoss) {
    const auto mostPoints = [&] {
        const Json::Value ranking =
            Call("bossBattle/getRanking", {{"areaId", "5002"}, {"type", "1"}, {"startRank", "1"}});
        return ranking["bossBattleUsers"][0]["totalPoint"].asInt();
    };
    const int before = mostPoints();
    server.Clock().Advance(Day);
    EXPECT_GT(mostPoints(), before);
}

// Otherwise, for a year, the smithy's only slot would stay occupied, an hour of double experience wouldn't
// end, characters in the arena's deck couldn't go exploring, stamina wouldn't recover, and neither the
// neighbours nor the player could send greetings.
TEST_F(DailyCallsTest, CorrectsDatesSetWhileTheClockWasAhead) {
    const auto greetings = [&] { return Call("friend/receiveGreet")["receiveCount"].asInt(); };
    server.Clock().Advance(400 * Day);
    const Json::Value craft = Call("equipment/create", {{"recipeId", "101"}})["creatingEquipments"][0];
    Call("friend/getFriendData");
    EXPECT_GT(greetings(), 0);
    const std::string friendCd = Call("friend/getFriendData")["friends"][0]["userCd"].asString();
    EXPECT_EQ(Call("friend/greet", {{"userCds", friendCd}})["status"], 1000);
    Call("shop/exchange", {{"shopId", "8001"}, {"shopListId", "805"}, {"count", "1"}});
    const Json::Value contest = Call("playerBattle/getOpenList")["playerBattles"][0]["playerBattleAreaId"];
    const std::string fighter = Call("user/login")["characters"][0]["objectCd"].asString();
    const Json::Value decks = Call("user/login")["decks"];
    Call("playerBattle/updateDeck", {{"playerBattleAreaId", contest.asString()}, {"characterCds", fighter}});
    EXPECT_EQ(Call("user/login")["decks"].size(), decks.size() + 1);
    Call("user/recoveryStamina");
    server.Clock().Advance(-400 * Day);
    EXPECT_EQ(Call("user/login")["decks"], decks);
    for (const char* date : {"recoveryDate", "playerBattleRecoveryDate", "playerRankBattleRecoveryDate"})
        EXPECT_LE(Call("user/login")["user"][date].asString(), server.Clock().DateText()) << date;
    EXPECT_LE(Call("friend/getFriendData")["friends"][0]["lastGreetDate"].asString(),
              server.Clock().DateText());
    const std::string boostEnd = Call("user/login")["boosts"][0]["endDate"].asString();
    EXPECT_GT(boostEnd, server.Clock().DateText());
    server.Clock().Advance(Day);
    EXPECT_LT(boostEnd, server.Clock().DateText());
    EXPECT_EQ(
        Call("equipment/createComplete", {{"creatingEquipmentCds", craft["objectCd"].asString()}})["status"],
        1000);
    Call("friend/getFriendData");
    EXPECT_GT(greetings(), 0);
}

} // namespace
