#include "features/battleContents/BattleContentsManager.h"

#include "features/quest/records/QuestRows.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "tests/network/OnlineWorld.h"

#include <gtest/gtest.h>

namespace CoreManager::BattleContents {
namespace {

using enum BattleAreaType;

class BattleContentsManagerTest : public testing::Test {
protected:
    BattleContentsManagerTest() { World.StartGame(); }

    int32_t Ask(const std::string& answer = {}) {
        if (!answer.empty())
            World.Server.Faults().Next("battleContents/getList",
                                       {.Answer = Server::HttpReply{.Body = answer}});
        int32_t told = 0;
        Areas.GetBattleContents([&](int32_t status) { told = status; });
        World.WaitUntil([&] { return told != 0; });
        return told;
    }

    NetworkTests::OnlineWorld World;
    BattleContentsManager& Areas = *Core::LibraryManager::Instance().GetLibrary<BattleContentsManager>();
};

TEST_F(BattleContentsManagerTest, AreasOpenByLevelQuestAndTime) {
    EXPECT_TRUE(Areas.IsCommingSoonBattleArea(PLAYER_BATTLE)); // the list hasn't been requested yet
    EXPECT_EQ(Ask(R"({"status":1000,"battleArea":[
        {"battleAreaId":1,"battleAreaOpenType":1,"battleAreaOpenConditions":1,"battleAreaOpenDates":[
            {"fromDate":"20000101000000","toDateEnd":"20000102000000"},{"fromDate":"","toDateEnd":""}]},
        {"battleAreaId":"3","battleAreaOpenType":"1","battleAreaOpenConditions":"2","battleAreaOpenDateIds":7,"battleAreaOpenDates":[{}]},
        {"battleAreaId":4,"battleAreaOpenType":2,"battleAreaOpenConditions":100101,"battleAreaOpenDates":[{}]},
        {"battleAreaId":5,"battleAreaOpenType":0}]})"),
              1000);
    EXPECT_TRUE(Areas.IsOpenBattleArea(PLAYER_BATTLE));
    EXPECT_FALSE(Areas.IsOpenBattleArea(DUNGEON));    // the player is one level too low
    EXPECT_FALSE(Areas.IsOpenBattleArea(RAID));       // the quest is not cleared
    EXPECT_FALSE(Areas.IsOpenBattleArea(RAID_GROUP)); // never opens
    EXPECT_FALSE(Areas.IsCommingSoonBattleArea(RAID_GROUP));
    EXPECT_TRUE(Areas.IsCommingSoonBattleArea(PVP2));
    EXPECT_EQ(Areas.GetRaidOpenConditionQuest()->AreaId, 1001);

    EXPECT_EQ(Ask(R"({"status":1000})"), 1004); // the old list is kept
    EXPECT_TRUE(Areas.IsOpenBattleArea(PLAYER_BATTLE));
    EXPECT_TRUE(World.Failures->Shown.empty());
    EXPECT_EQ(Ask(), 1000);
    EXPECT_FALSE(Areas.IsOpenBattleArea(PLAYER_BATTLE)); // closed in the server's table
}

} // namespace
} // namespace CoreManager::BattleContents
