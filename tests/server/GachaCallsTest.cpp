#include "server/master/MasterData.h"
#include "server/players/Lineup.h"
#include "tests/server/PlayerCalls.h"

#include <cmath>
#include <map>

namespace {

// Draws: their results, their prices, and when they are refused.
class GachaCallsTest : public PlayerCallsTest {
protected:
    Json::Value Play(int gachaId, int buttonId, int count = 1) {
        return Call("gacha/play", {{"gachaId", std::to_string(gachaId)},
                                   {"buttonId", std::to_string(buttonId)},
                                   {"count", std::to_string(count)}});
    }
    // Returns the buttons of a gacha, by id, as the game would show them.
    std::map<int, Json::Value> Buttons(int gachaId) {
        std::map<int, Json::Value> buttons;
        const Json::Value list = Call("gacha/getList");
        for (const Json::Value& button : list["buttons"])
            if (button["gachaId"] == gachaId) buttons[button["buttonId"].asInt()] = button;
        return buttons;
    }
    int Own(const char* purse) { return Call("user/getUserData")["user"][purse].asInt(); }
};

constexpr int Welcome = 107, Starwind = 101, Points = 103, Tickets = 104, Medals = 105, Videos = 106;

TEST_F(GachaCallsTest, DrawCostsGemsAndMarksNewAndOwnedCharacters) {
    const int before = Own("freeGem");
    std::map<std::string, int> owned;
    const Json::Value team = Call("character/getUserData");
    for (const Json::Value& character : team["characters"])
        owned[character["objectCd"].asString()] = character["exceedLimitCount"].asInt();
    const Json::Value reply = Play(Starwind, 2);
    ASSERT_EQ(reply["status"], 1000);
    EXPECT_EQ(reply["user"]["freeGem"], before - 1200);
    ASSERT_EQ(reply["cards"].size(), 10u);
    EXPECT_FALSE(reply.isMember("characters"));
    Json::ArrayIndex newcomers = 0;
    for (const Json::Value& card : reply["cards"]) {
        const std::string code = card["objectCd"].asString();
        EXPECT_EQ(card["status"], owned.contains(code) ? 2 : 1) << card;
        newcomers += card["status"] == 1 ? 1 : 0;
        owned.try_emplace(code, 0);
    }
    EXPECT_EQ(reply["addCharacters"].size(), newcomers);
    for (const Json::Value& character : reply["updateCharacters"])
        EXPECT_GT(character["exceedLimitCount"].asInt(), owned.at(character["objectCd"].asString()));
    EXPECT_EQ(Buttons(Starwind).at(2)["discountCostItemCount"], 1500); // only the first draw is cheaper
}

TEST_F(GachaCallsTest, RefusesInvalidAndUnaffordableDraws) {
    struct Case {
        int Gacha, Button, Count, Status;
    };
    for (const auto& [gacha, button, count, status] : {Case{Points, 1, 1, 10023},
                                                       {Medals, 1, 1, 10023},
                                                       {Starwind, 3, 1, 10024},  // paid crystals only
                                                       {Starwind, 12, 1, 10003}, // without the first step
                                                       {Starwind, 1, 2, 10001},
                                                       {Tickets, 1, 11, 10001},
                                                       {Tickets, 1, 4, 10023},
                                                       {Tickets, 1, 0, 10001},
                                                       {Tickets, 1, -3, 10001},
                                                       {Starwind, 99, 1, 10001},
                                                       {999, 1, 1, 10001}})
        EXPECT_EQ(Play(gacha, button, count)["status"], status) << gacha << ' ' << button << ' ' << count;
    EXPECT_EQ(Own("freeGem"), 1500);
    EXPECT_EQ(Play(Tickets, 1, 3)["cards"].size(), 3u);
}

TEST_F(GachaCallsTest, ButtonsChangeAfterDraws) {
    // Once a day
    EXPECT_EQ(Buttons(Videos).at(1)["enable"], 1);
    EXPECT_EQ(Play(Videos, 1)["status"], 1000);
    EXPECT_EQ(Buttons(Videos).at(1)["enable"], 0);
    EXPECT_EQ(Play(Videos, 1)["status"], 10003);
    server.Clock().Advance(24 * 3600);
    EXPECT_EQ(Buttons(Videos).at(1)["enable"], 1);
    // Step by step
    EXPECT_TRUE(Buttons(Starwind).contains(11));
    EXPECT_EQ(Play(Starwind, 11)["cards"].size(), 3u);
    EXPECT_FALSE(Buttons(Starwind).contains(11));
    EXPECT_TRUE(Buttons(Starwind).contains(12));
    // Only once
    EXPECT_EQ(Play(Welcome, 1)["status"], 1000);
    EXPECT_TRUE(Buttons(Welcome).empty());
    EXPECT_EQ(Play(Welcome, 1)["status"], 10003);
}

TEST_F(GachaCallsTest, WelcomeGachaLastsThreeDaysFromTheFirstView) {
    server.Clock().Advance(100 * 3600);
    EXPECT_FALSE(Buttons(Welcome).empty());
    server.Clock().Advance(71 * 3600);
    EXPECT_FALSE(Buttons(Welcome).empty());
    server.Clock().Advance(2 * 3600);
    EXPECT_TRUE(Buttons(Welcome).empty());
    EXPECT_EQ(Play(Welcome, 1)["status"], 10003);
}

TEST_F(GachaCallsTest, DrawsMatchThePublishedRates) {
    constexpr int Draws = 100'000;
    Server::MasterData master(VELMORA_SOURCE_DIR "/content/master");
    for (const Json::Value& gacha : master.Table("gacha", "GachaMain")) {
        const Json::Value told =
            Call("gacha/getLineup", {{"gachaId", gacha["gachaId"].asString()}, {"buttonId", "0"}});
        ASSERT_EQ(told["status"], 1000);
        std::map<std::pair<int, int>, int> drawn;
        std::map<int, int> stars;
        const Server::Lineup lineup(master, gacha["lineupId"].asInt());
        for (int draw = 0; draw < Draws; ++draw) {
            const Server::Lineup::Prize& prize = lineup.Draw();
            ++drawn[{prize.Kind, prize.Id}];
            ++stars[prize.Rarity / 10];
        }
        // Allows five standard deviations.
        const auto expectRate = [&](int count, double rate, const std::string& what) {
            EXPECT_NEAR(count, Draws * rate, 5 * std::sqrt(Draws * rate * (1 - rate)) + 1) << what;
        };
        for (int star = 1; star <= 6; ++star)
            expectRate(stars[star], told["rate" + std::to_string(star)].asInt() / 1000.0,
                       "stars " + std::to_string(star));
        double sum = 0;
        for (const Json::Value& thing : told["lineup"]) {
            const double rate = std::stod(thing["lineupRate"].asString()) / 100;
            expectRate(drawn[{thing["itemKind"].asInt(), thing["itemId"].asInt()}], rate,
                       thing["itemId"].asString());
            sum += rate;
        }
        EXPECT_NEAR(sum, 1, 0.001);
        for (int draw = 0; draw < 1000; ++draw) ASSERT_GE(lineup.Draw(40).Rarity, 40);
    }
}

} // namespace
