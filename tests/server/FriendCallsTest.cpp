#include "tests/server/PlayerCalls.h"

#include <set>

namespace {

enum Friendship { RequestSent = 1, RequestReceived = 2, Friends = 3 };

class FriendCallsTest : public PlayerCallsTest {
protected:
    Json::Value Ask(const Credentials& who, const std::string& function, const std::string& other = "") {
        return caller.PostSigned(who, "friend/" + function, {{"userCds", other}}).Json();
    }
    static Json::Value Find(const Json::Value& reply, const std::string& userCd) {
        for (const Json::Value& entry : reply["friends"])
            if (entry["userCd"] == userCd) return entry;
        return {};
    }
};

TEST_F(FriendCallsTest, RenewedFriendshipAllowsNoSecondGreetingThatDay) {
    const Credentials other = caller.LogIn(caller.Register());
    const auto befriend = [&] {
        Ask(player, "apply", other.UserId);
        return Ask(other, "approve", player.UserId)["status"];
    };
    EXPECT_EQ(befriend(), 1000);
    EXPECT_EQ(Ask(player, "greet", other.UserId)["status"], 1000);
    EXPECT_TRUE(Find(Ask(player, "remove", other.UserId), other.UserId).isNull());
    EXPECT_EQ(befriend(), 1000);
    EXPECT_EQ(Ask(player, "greet", other.UserId)["status"], 10004);
    server.Clock().Advance(Day);
    EXPECT_EQ(Ask(player, "greet", other.UserId)["status"], 1000);
}

TEST_F(FriendCallsTest, SearchAcceptsFullWidthDigits) {
    const auto found = [&](const char* typed) {
        return caller.PostSigned(player, "friend/search", {{"displayId", typed}}).Json()["profile"];
    };
    for (const char* typed : {"９００００００５", "90000005　"}) // as Japanese keyboards do
        EXPECT_EQ(found(typed)["userCd"], "90000005") << typed;
    for (const char* own : {"１０００００００１", " 100000001"}) EXPECT_TRUE(found(own).isNull()) << own;
}

// They own none, but their party wears some in battles.
TEST_F(FriendCallsTest, ProfilesCountTheEquipmentOfNeighbours) {
    const auto ask = [&](const std::string& function) {
        return caller.PostSigned(player, "friend/" + function, {{"userCd", "90000001"}}).Json();
    };
    const unsigned worn = ask("getFriendUserDeck")["equipments"].size();
    EXPECT_GT(worn, 0u);
    EXPECT_EQ(ask("getProfile")["profile"]["equipmentCount"].asUInt(), worn);
}

TEST_F(FriendCallsTest, NoCharacterWalksTwiceInATown) {
    for (const char* neighbour : {"90000001", "90000002", "90000003"}) {
        const Json::Value town =
            caller.PostSigned(player, "friend/getProfile", {{"userCd", neighbour}}).Json();
        std::set<int> walkers;
        for (const Json::Value& unit : town["townUnits"]) walkers.insert(unit["characterId"].asInt());
        EXPECT_GT(walkers.size(), 0u);
        EXPECT_EQ(walkers.size(), town["townUnits"].size()) << neighbour;
    }
}

// A name can be chosen later, or never: some only look at the title.
TEST_F(FriendCallsTest, PlayersWithoutNamesAreCalledTravellers) {
    const Credentials other = caller.LogIn(caller.Register());
    EXPECT_EQ(Find(Ask(player, "apply", other.UserId), other.UserId)["userName"], "旅人");
}

// The game reloads its lists only after this refusal. Without it, greeting all friends would keep failing.
TEST_F(FriendCallsTest, ClosedAccountsAreRefusedLikeEndedFriendships) {
    const Credentials other = caller.LogIn(caller.Register());
    Ask(player, "apply", other.UserId);
    Ask(other, "approve", player.UserId);
    caller.PostSigned(other, "user/requestAccountDeletion", {{"inputKeyWord", "word"}});
    for (const char* function : {"greet", "remove"})
        EXPECT_EQ(Ask(player, function, "90000001," + other.UserId)["status"], 10004) << function;
    EXPECT_EQ(Ask(player, "apply", other.UserId)["status"], 10016);
}

// The server's clock is this machine's, which may have been ahead for a while.
TEST_F(FriendCallsTest, LastLoginIsNeverAhead) {
    const Credentials other = caller.LogIn(caller.Register());
    Ask(player, "apply", other.UserId);
    server.Clock().Advance(Day);
    caller.PostSigned(other, "user/login");
    for (int message = 0; message < 20; ++message) // neighbours answer, and are online then
        Call("chat/send", {{"chatRoomName", "general_1"}, {"chatRoomType", "1"}, {"message", "hello"}});
    server.Clock().Advance(-Day);
    const Json::Value now = Ask(player, "getFriendData");
    for (const Json::Value& entry : now["friends"])
        EXPECT_LE(entry["lastLoginDate"].asString(), server.Clock().DateText()) << entry["userName"];
}

TEST_F(FriendCallsTest, NeighboursLogInGreetAndSendRequests) {
    const std::string kanade = "90000001", haruno = "90000005";
    EXPECT_EQ(Find(Ask(player, "apply", haruno), haruno)["status"], RequestSent);
    server.Clock().Advance(Day);
    EXPECT_NE(Find(Ask(player, "getFriendData"), haruno)["status"], RequestSent); // accepted or rejected

    int requests = 0, greetings = 0;
    std::string lastLogin;
    for (int day = 0; day < 30; ++day) {
        const Json::Value now = Ask(player, "getFriendData");
        for (const Json::Value& entry : now["friends"])
            if (entry["status"] == RequestReceived) {
                ++requests;
                Ask(player, requests % 2 == 0 ? "approve" : "reject", entry["userCd"].asString());
            }
        const std::string login = Find(now, kanade)["lastLoginDate"].asString();
        EXPECT_GT(login, lastLogin);
        EXPECT_LE(login, server.Clock().DateText());
        lastLogin = login;
        greetings += Find(now, kanade)["greetReceiveDate"].asString().empty() ? 0 : 1;
        Ask(player, "receiveGreet");
        EXPECT_TRUE(Find(Ask(player, "getFriendData"), kanade)["greetReceiveDate"].asString().empty());
        server.Clock().Advance(Day);
    }
    EXPECT_EQ(greetings, 30);
    EXPECT_GE(requests, 5); // two were there from the start
    EXPECT_LE(requests, 25);
}

TEST_F(FriendCallsTest, NeighboursAcceptAnyNumberOfFriends) {
    const std::string mio = "90000003";
    for (int friends = 0; friends <= 30; ++friends)
        ASSERT_EQ(Ask(caller.LogIn(caller.Register()), "approve", mio)["status"], 1000) << friends;
}

// The helper's character is as strong as the friends' list says, and has learned its own special skill.
TEST_F(FriendCallsTest, HelpersMatchTheirCurrentRank) {
    server.Clock().Advance(60 * Day);
    Call("quest/getUserData");
    for (int battle = 0; battle < 5; ++battle) {
        const Json::Value helper =
            Call("battle/start", {{"questId", "100101"}, {"deckId", "1"}})["reinforcementUsers"][0];
        ASSERT_EQ(helper["characters"].size(), 1u) << helper;
        const Json::Value& leader = helper["characters"][0];
        EXPECT_EQ(leader["masterId"], helper["leaderCharacterId"]);
        EXPECT_NEAR(leader["level"].asInt(), helper["userRank"].asInt(), 3);
        const Json::Value& row =
            server.Master().Find("character", "CharacterMain", "character_id", leader["masterId"]);
        EXPECT_EQ(helper["equipSkills"][0]["masterId"], row["special_skill_id"]) << leader;
    }
}

} // namespace
