#include "Places.h"
#include "server/GameServer.h"
#include "server/players/RaidRanking.h"
#include "server/storage/Database.h"
#include "server/storage/JsonText.h"
#include "tests/TestDay.h"
#include "tests/server/Caller.h"

#include <gtest/gtest.h>

namespace {

using Server::Hour;
using Server::RaidMoment;
using Server::RaidType;

// The raid that all players share, from the state of the boss to the rewards for places.
class RaidCallsTest : public testing::Test {
protected:
    void SetUp() override { Hold(RaidType::Alone, RaidMoment::Battle); }
    static std::filesystem::path NewFolder() {
        const auto folder = std::filesystem::path(testing::TempDir()) / "raid-calls";
        std::filesystem::remove_all(folder);
        std::filesystem::create_directories(folder);
        return folder;
    }

    void Hold(RaidType type, RaidMoment moment) { server.Raids().Hold(type, moment, server.Clock().Now()); }
    Json::Value Call(const std::string& route, const Caller::Fields& fields = {{"dummy", "dummy"}}) {
        return caller.PostSigned(player, "raid/" + route, fields).Json();
    }
    Json::Value Context() { return Call("getRaidContext", {{"fetchRaidMasterData", "0"}}); }
    static Caller::Fields Named(const Json::Value& boss, Caller::Fields more) {
        for (const char* word : {"raidId", "stage", "bossLevel", "loop"})
            more.emplace_back(word, boss[word].asString());
        return more;
    }
    Json::Value Start(const Json::Value& boss) { return Call("startBattle", Named(boss, {{"deckId", "1"}})); }
    Json::Value End(const Json::Value& boss, const std::string& damage) {
        return Call("endBattle", Named(boss, {{"givenDamage", damage}}));
    }
    size_t Presents() { return caller.PostSigned(player, "user/login").Json()["presents"].size(); }

    std::filesystem::path folder = NewFolder();
    Server::GameServer server{{.Data = folder,
                               .Content = VELMORA_SOURCE_DIR "/content",
                               .Consumers = {{"ck", "c&s"}},
                               .AccessLifetime = 1'000'000'000,
                               .Now = TestDay}};
    Caller caller{server.Port()};
    Credentials player = caller.LogIn(caller.Register());
};

TEST_F(RaidCallsTest, FightingEarnsAPlaceAndItsRewardOnce) {
    const Json::Value boss = Context()["raidStatusList"][0];
    EXPECT_EQ(boss["bossChallengedCount"], 0);
    EXPECT_EQ(Start(boss)["status"], 1000);
    EXPECT_GT(End(boss, "18446744073709551615")["dropRewards"].size(), 0u); // capped at the boss's HP
    const Json::Value after = Context();
    EXPECT_EQ(after["raidStatusList"][1]["bossHp"], 0);
    EXPECT_EQ(after["raidStatusList"][1]["bossChallengedCount"], 1);
    EXPECT_GT(after["rewards"].size(), 0u);
    EXPECT_FALSE(Context().isMember("rewards"));

    for (const char* from : {"0", "2147483647"}) {
        const Json::Value ranking = Call(
            "getRaidRankingBy", Named(boss, {{"startFrom", from}, {"count", "2147483647"}, {"isMean", "1"}}));
        EXPECT_EQ(ranking["myRanking"]["ranking"], 0);
        EXPECT_EQ(ranking["rankingSet"].empty(), *from != '0');
    }
}

TEST_F(RaidCallsTest, FightCountsEvenIfOthersDefeatTheBossMeanwhile) {
    const Json::Value boss = Context()["raidStatusList"][0];
    Start(boss);
    Json::Value other = boss;
    while (other == boss) { // until others have defeated it; any player's request updates the raid
        server.Clock().Advance(Hour);
        const Credentials friendly = caller.LogIn(caller.Register());
        other = caller.PostSigned(friendly, "raid/getRaidContext", {{"fetchRaidMasterData", "0"}})
                    .Json()["raidStatusList"][0];
        for (const char* wound : {"bossHp", "cumulativeDamage", "activeUsersCount"})
            other[wound] = boss[wound];
    }
    EXPECT_NE(End(boss, "5000")["raidDamagePoint"], "0");
    EXPECT_GT(Context()["rewards"].size(), 0u);
    EXPECT_EQ(Start(boss)["status"], 11001);
}

TEST_F(RaidCallsTest, PastRaidRewardsArriveWithTheNextDailyLogin) {
    Hold(RaidType::InTeams, RaidMoment::Battle);
    const Json::Value boss = Context()["raidStatusList"][0];
    Start(boss);
    End(boss, "999999999"); // the boss is defeated
    caller.PostSigned(player, "loginBonus/getLoginBonus");
    const size_t before = Presents();
    Hold(RaidType::Alone, RaidMoment::Battle);
    caller.PostSigned(player, "loginBonus/getLoginBonus"); // each day's first call
    EXPECT_EQ(Presents(), before + 3 + 2) << "three rewards for the place and two for the team";
    EXPECT_FALSE(Context().isMember("rewards"));
    EXPECT_EQ(Presents(), before + 3 + 2);
    EXPECT_EQ(Call("getRaidTeamLastRank", {{"raidId", boss["raidId"].asString()}})["status"], 10003);
}

TEST_F(RaidCallsTest, PastRaidRewardsArriveDuringTheNextEntryPeriod) {
    const Json::Value boss = Context()["raidStatusList"][0];
    Start(boss);
    End(boss, "999999999");
    const size_t before = Presents();
    Hold(RaidType::InTeams, RaidMoment::Entry);
    for (int looks = 0; looks < 2; ++looks) Call("getRaidTeamData");
    EXPECT_EQ(Presents(), before + 3);
}

TEST_F(RaidCallsTest, TeamRewardCountsTheWholeWeek) {
    server.Raids().Release();
    while (server.Raids().At(server.Clock().Now()).Type != RaidType::InTeams) server.Clock().Advance(Day);
    server.Clock().Advance(2 * Day + 12 * Hour);
    EXPECT_EQ(Start(Context()["raidStatusList"][0])["status"], 1000);
    const size_t before = Presents();
    server.Clock().Advance(7 * Day);
    Call("getRaidTeamData");
    const Json::Value presents = caller.PostSigned(player, "user/login").Json()["presents"];
    ASSERT_GT(presents.size(), before);
    EXPECT_EQ(presents[Json::ArrayIndex(before)]["itemKind"], 100)
        << "the reward must be crystals, not the consolation prize";
}

TEST_F(RaidCallsTest, FightIsPaidEvenIfTheRaidEndsMeanwhile) {
    const Json::Value boss = Context()["raidStatusList"][0];
    Start(boss);
    Hold(RaidType::InTeams, RaidMoment::Entry);
    const Json::Value end = End(boss, "5000");
    EXPECT_EQ(end["raidDamagePoint"], "0");
    EXPECT_EQ(end["dropRewards"].size(), 2u) << "the fight must still bring its rewards";
    EXPECT_EQ(End(boss, "5000")["status"], 11003) << "a fight can only end once";
    EXPECT_EQ(Start(boss)["status"], 11002);
}

TEST_F(RaidCallsTest, LateFightIsPaidButDoesNotCountForTheTeam) {
    const auto defeats = [&] {
        int sum = 0;
        const Json::Value teams = Call("getRaidTeamData")["raidTeamStatuses"];
        for (const Json::Value& team : teams) sum += team["count"].asInt();
        return sum;
    };
    const auto endLate = [&](int64_t seconds) {
        Hold(RaidType::InTeams, RaidMoment::Battle);
        const Json::Value boss = Context()["raidStatusList"][0];
        EXPECT_EQ(Start(boss)["status"], 1000);
        server.Clock().SetNow(server.Raids().At(0).To + seconds);
        const int before = defeats();
        const Json::Value end = End(boss, "999999999");
        EXPECT_GT(end["dropRewards"].size(), 0u) << "a late fight must still bring its rewards";
        return std::pair(end["raidDamagePoint"] != "0", defeats() - before);
    };
    EXPECT_TRUE(endLate(3 * Hour).first) << "fights still count while the results are being counted";
    EXPECT_EQ(endLate(3 * Hour + 1), std::pair(false, 0));
}

TEST_F(RaidCallsTest, ViewingARaidDoesNotJoinATeam) {
    const auto team = [&] { return Call("getRaidTeamData")["raidTeamUser"]["teamId"].asInt(); };
    Hold(RaidType::InTeams, RaidMoment::Entry);
    Context();
    EXPECT_EQ(team(), 0);
    const std::string raid = std::to_string(server.Raids().At(server.Clock().Now()).Id);
    EXPECT_EQ(Call("entryRaidTeam", {{"raidId", raid}, {"teamId", "3"}})["status"], 1000);
    EXPECT_EQ(team(), 3);

    Hold(RaidType::InTeams, RaidMoment::End);
    Context();
    EXPECT_EQ(team(), 0);
    Hold(RaidType::InTeams, RaidMoment::Battle);
    Context();
    EXPECT_EQ(Call("getRaidTeamData")["isForcedSetTeamId"], 1);
    EXPECT_GT(team(), 0);
}

TEST_F(RaidCallsTest, JoiningATeamListsItsMembers) {
    Hold(RaidType::InTeams, RaidMoment::Entry);
    const Caller::Fields team{{"raidId", std::to_string(server.Raids().At(server.Clock().Now()).Id)},
                              {"teamId", "3"}};
    Call("entryRaidTeam", team);
    const Credentials other = caller.LogIn(caller.Register()), last = caller.LogIn(caller.Register());
    caller.PostSigned(other, "friend/apply", {{"userCds", last.UserId}});
    caller.PostSigned(last, "friend/approve", {{"userCds", other.UserId}});
    caller.PostSigned(other, "raid/entryRaidTeam", team);
    const Json::Value members =
        caller.PostSigned(last, "raid/entryRaidTeam", team).Json()["raidTeamProfiles"];
    EXPECT_EQ(members[0]["userCd"], last.UserId);
    EXPECT_EQ(members[1]["userCd"], other.UserId) << "friends come before other members";
    EXPECT_EQ(members[2]["userCd"], player.UserId);
}

TEST_F(RaidCallsTest, ProfileShowsTheRaidDeck) {
    const std::string me = player.UserId;
    const auto members = [&] {
        return Call("getUserProfile", {{"userCd", me}})["userProfile"]["decks"].size();
    };
    const size_t main = members();
    const std::string one =
        caller.PostSigned(player, "user/login").Json()["characters"][0]["objectCd"].asString();
    const Caller::Fields deck{{"deckType", "1"}, {"deckId", "2"}, {"characterCds", one}};
    EXPECT_EQ(caller.PostSigned(player, "deck/update", deck).Json()["status"], 1000);
    EXPECT_EQ(members(), main);
    EXPECT_EQ(Call("updateRaidUserDeck", deck)["status"], 1000);
    EXPECT_EQ(members(), 1u);
}

// Older versions stored the whole raid in one record.
TEST_F(RaidCallsTest, ReadsDatabasesOfOlderVersions) {
    const std::string raid = std::to_string(server.Raids().At(server.Clock().Now()).Id);
    const std::string me = player.UserId;
    {
        Server::Database database(folder / "players.db");
        const std::string boss =
            R"("stage": 3, "loop": 0, "fighters": {")" + me +
            R"(": {"points": 700, "battles": 2}, "200000001": {"points": 900, "battles": 1}})";
        const std::pair<const char*, std::string> notes[] = {
            {"raid", R"({"id": )" + raid + R"(, "struck": )" + std::to_string(server.Clock().Now()) +
                         R"(, "teams": {"0": {"defeats": 1, "totals": {}, "current": {"level": 2, "hp": 500,
                         "damage": 40, )" +
                         boss + R"(}, "beaten": [{"level": 1, "hp": 0, "damage": 540, )" + boss + "}]}}}"},
            {"raidUnpaid", R"({")" + me + R"(": [{"group": 1, "place": 4}]})"}};
        for (const auto& [name, value] : notes)
            database.Execute("INSERT OR REPLACE INTO progress(user_id, name, value) VALUES (0, ?, ?)",
                             {name, value});
    }
    const size_t before = Presents();
    const Json::Value context = Context();
    EXPECT_EQ(context["raidStatusList"][0]["bossHp"], 500);
    EXPECT_EQ(context["raidStatusList"][0]["activeUsersCount"], 2);
    EXPECT_EQ(context["raidStatusList"][1]["bossChallengedCount"], 2);
    EXPECT_EQ(context["rewards"][0]["count"], 50) << "the reward for second place against the third boss";
    EXPECT_GT(Presents(), before);
    EXPECT_FALSE(Context().isMember("rewards"));
}

} // namespace
