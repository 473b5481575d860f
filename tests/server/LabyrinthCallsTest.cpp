#include "tests/server/PlayerCalls.h"

namespace {

class LabyrinthCallsTest : public PlayerCallsTest {
protected:
    Json::Value Ask(const std::string& function, const Caller::Fields& fields) {
        return Call("dungeon/" + function, fields);
    }
    Json::Value End(const char* status, const std::string& characters, const std::string& gauges) {
        return Ask("endBattle", {{"status", status},
                                 {"characterCds", characters},
                                 {"characterHpGauges", gauges},
                                 {"enemyHpGauges", "1:1:0.5,1:2:1"}});
    }
    Json::Value Lose(const std::string& characters, const std::string& gauges) {
        return End("2", characters, gauges);
    }
    void StepIn() {
        Ask("getDungeonData", {});
        const Json::Value square = Ask("enter", {{"floor", "1"}})["dungeonUser"]["selectableSquares"][0];
        Ask("selectSquare", {{"squareNum", "1"}, {"selectPosition", square["position"].asString()}});
    }

    const Json::Value heroes = Call("character/getUserData")["characters"];
    const std::string first = heroes[0]["objectCd"].asString(), second = heroes[1]["objectCd"].asString();
};

TEST_F(LabyrinthCallsTest, UpdatesHpOnlyOfCharactersThatFought) {
    StepIn();
    ASSERT_EQ(Ask("startBattle", {{"characterCds", first}})["status"], 1000);
    EXPECT_EQ(Lose(first, "0")["status"], 1000);
    EXPECT_EQ(Ask("startBattle", {{"characterCds", first}})["status"], 10004)
        << "a fallen character can't fight";

    const Json::Value again = Ask("startBattle", {{"characterCds", second}});
    EXPECT_EQ(again["enemies"][0]["hpGauge"], 0.5);
    EXPECT_EQ(Lose(second + "," + first, "1,1")["status"], 10001) << "a fallen character can't recover";
    for (const char* gauge : {"nan", "1.5", "-1", "0.5x"}) EXPECT_EQ(Lose(second, gauge)["status"], 10001);
    EXPECT_EQ(Lose(second, "0.25")["dungeonUser"]["dungeonCharacters"][1]["hpGauge"], 0.25);
}

TEST_F(LabyrinthCallsTest, WinReportedAfterTheWeekStillBringsItsDrops) {
    StepIn();
    ASSERT_EQ(Ask("startBattle", {{"characterCds", first}})["status"], 1000);
    server.Clock().Advance(7 * Day);
    const Json::Value won = End("1", first, "1");
    EXPECT_GT(won["dropRewards"].size(), 0u) << won;
    EXPECT_EQ(won["dungeonUser"]["floor"], 0) << "a new labyrinth has begun";
    EXPECT_EQ(End("1", first, "1")["status"], 15007);
}

} // namespace
