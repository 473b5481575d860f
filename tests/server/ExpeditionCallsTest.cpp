#include "tests/server/PlayerCalls.h"

#include <map>

namespace {

class ExpeditionCallsTest : public PlayerCallsTest {
protected:
    ExpeditionCallsTest() {
        Call("quest/getUserData");
        Call("battle/start", {{"questId", "100101"}, {"deckId", "1"}});
        const std::string turtle = Code(136);
        Call("battle/end", {{"status", "1"}, {"aliveCharacterCds", turtle}});
        for (const int free : {111, 124, 132, 122, 129}) party += (party.empty() ? "" : ",") + Code(free);
    }

    Json::Value Ask(const std::string& function, int expedition = 1) {
        return Call("expedition/" + function, {{"expeditionId", std::to_string(expedition)}});
    }
    Json::Value Start(const std::string& codes, int expedition = 1) {
        return Call("expedition/start",
                    {{"expeditionId", std::to_string(expedition)}, {"characterCds", codes}});
    }
    std::string Code(int master) {
        const Json::Value reply = Call("character/getUserData");
        for (const Json::Value& owned : reply["characters"])
            if (owned["masterId"] == master) return owned["objectCd"].asString();
        return {};
    }
    int Experience() {
        int sum = 0;
        const Json::Value reply = Call("character/getUserData");
        for (const Json::Value& owned : reply["characters"]) sum += owned["exp"].asInt();
        return sum;
    }

    const Json::Value beach = server.Master().Find("expedition", "ExpeditionMain", "expedition_id", 1);
    std::string party; // five characters that are in no deck
};

TEST_F(ExpeditionCallsTest, PartyReturnsWithRewardsAndExperience) {
    const Json::Value before = Call("user/getUserData")["user"];
    const int experience = Experience();
    const Json::Value started = Start(party);
    ASSERT_EQ(started["status"], 1000);
    const int price = (beach["cost_gold"].asInt() * 4 + 4) / 5; // a fifth less on Wednesdays
    EXPECT_EQ(started["user"]["gold"], before["gold"].asInt() - price);
    EXPECT_EQ(started["expeditions"].size(), server.Master().Table("expedition", "ExpeditionMain").size());
    EXPECT_EQ(started["expeditions"][0]["deckCharacterCds"].size(), 5u);

    EXPECT_EQ(Start(party)["status"], 14001);
    EXPECT_EQ(Ask("end")["status"], 14004);
    EXPECT_EQ(Ask("collectEnd")["status"], 14005);
    server.Clock().Advance(beach["need_time"].asInt());
    EXPECT_EQ(Ask("immediateComplete")["status"], 14003);
    EXPECT_EQ(Ask("cancel")["status"], 14003); // otherwise their finds would be lost
    const Json::Value ended = Ask("end");
    ASSERT_EQ(ended["status"], 1000);
    EXPECT_EQ(ended["rewards"][0]["masterId"], 5110001);
    EXPECT_EQ(ended["addPresents"].size(), ended["rewards"].size());
    EXPECT_EQ(ended["expeditions"][0]["endDate"], "");
    EXPECT_EQ(Experience(), experience + 5 * 12);
    EXPECT_EQ(Ask("end")["status"], 14003);
}

TEST_F(ExpeditionCallsTest, GemsFinishExpeditionsAndAllAreCollectedAtOnce) {
    const int gems = Call("user/getUserData")["user"]["freeGem"].asInt();
    Start(party);
    server.Clock().Advance(beach["need_time"].asInt() - 61);
    EXPECT_EQ(Ask("immediateComplete")["user"]["freeGem"], gems - 1); // for up to 600 seconds
    const Json::Value all = Call("expedition/collectEnd");
    ASSERT_EQ(all["collectRewards"].size(), 1u);
    EXPECT_EQ(all["collectRewards"][0]["expeditionId"], 1);
}

TEST_F(ExpeditionCallsTest, RefusesCharactersInUseElsewhere) {
    const auto without = [&](const std::string& other) { return party.substr(party.find(',') + 1) + other; };
    EXPECT_EQ(Start(party, 2)["status"], 10004); // its quest isn't cleared
    EXPECT_EQ(Start(without(""))["status"], 10001);
    EXPECT_EQ(Start(without(',' + party.substr(party.rfind(',') + 1)))["status"], 10001); // a duplicate
    EXPECT_EQ(Start(without(",x"))["status"], 10013);
    EXPECT_EQ(Start(without(',' + Code(136)))["status"], 10004); // in a deck
    EXPECT_EQ(Start(party)["status"], 1000);
    const auto putInDeck = [&](const char* type, const char* id) {
        return Call("deck/update", {{"deckType", type}, {"deckId", id}, {"characterCds", party}})["status"];
    };
    EXPECT_EQ(putInDeck("1", "2"), 14002); // on an expedition
    EXPECT_EQ(putInDeck("6", "5002"), 14002);
    EXPECT_EQ(Ask("cancel")["expeditions"][0]["deckCharacterCds"].size(), 0u);
    for (const char* type : {"3", "999"})
        EXPECT_EQ(putInDeck(type, "1"), 10001) << "characters could never leave this deck";
    EXPECT_EQ(Start(party)["status"], 1000);
}

} // namespace
