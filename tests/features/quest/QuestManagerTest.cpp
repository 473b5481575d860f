#include "features/quest/QuestManager.h"

#include "features/quest/QuestDropBoostTypeExtention.h"
#include "features/quest/QuestLimitUtils.h"
#include "framework/ServerTimer.h"

#include <gtest/gtest.h>

namespace CoreManager::Quest {
namespace {

using Core::QuestCategory;
using Core::QuestDifficulty;
using Core::WeekType;
using Engine::Json;
using Engine::MakePtr;

// Three areas: two of the story, and one that opens for an hour at noon.
class QuestManagerTest : public testing::Test {
protected:
    QuestManagerTest() {
        auto master = MakePtr<QuestMasterModel>();
        const auto area = [&](int32_t id, QuestCategory category, int32_t day) -> QuestAreaModel& {
            QuestAreaModel& row = master->QuestAreaMasters.emplace_back();
            row.AreaId = id;
            row.Category = category;
            row.Difficulty = QuestDifficulty::Normal;
            row.DayOfWeek = day;
            return row;
        };
        const auto quest = [&](int32_t id, int32_t areaId, int32_t order) {
            QuestDataModel& row = master->QuestMasters.emplace_back();
            row.QuestId = id;
            row.AreaId = areaId;
            row.QuestOrder = order;
        };
        area(2, QuestCategory::Normal, 9);
        area(1, QuestCategory::Normal, 9);
        QuestAreaModel& noon = area(3, QuestCategory::TimeLimit, 9);
        noon.StartTimeAt = "120000";
        noon.EndTimeAt = "130000";
        quest(102, 1, 2);
        quest(101, 1, 1);
        quest(201, 2, 1);
        quest(301, 3, 1);
        master->QuestEventAreaGroupMasters.emplace_back().EventAreaGroupId = 7;
        master->QuestEventAreaGroupMasters.back().AreaIds = "5, x,3";
        master->QuestAdvMasters = {{101, "before", 0, 1}, {101, "after", 1, 2}, {102, "after", 1, 3}};
        master->QuestDropBoostMasters = {{2, "", 9}};
        master->QuestDropBoostConditionGroupMasters = {
            {9, 1, "", "11,12", 0, 0}, {8, 4, "", "11", 0, 0}, {9, 2, "", "12,13,,12", 0, 0}};
        Quests.QuestMaster = master;
        m_clock.SetServerTime("20261223123000");
    }
    ~QuestManagerTest() override { Engine::EndProgram(); }

    static std::string Ids(const QuestManager::UserQuests& quests) {
        std::string ids;
        for (const auto& quest : quests) ids += (ids.empty() ? "" : " ") + std::to_string(quest->QuestId);
        return ids;
    }
    std::string AreaIds() const {
        std::string ids;
        for (const auto& area :
             Quests.GetUserQuestAreaModelList(QuestCategory::Normal, QuestDifficulty::Normal))
            ids += std::to_string(area->AreaId) + (area->IsClear ? "! " : " ");
        return ids;
    }

    QuestManager Quests;
    Core::ServerTimer& m_clock = Engine::SceneObject::Make("clock").AddComponent<Core::ServerTimer>();
};

TEST_F(QuestManagerTest, KnownQuestsKeepTheirObjectsAndOrder) {
    Quests.SetUserQuestModels(Json::Parse(
        R"([{"questId": 101, "playCount": 3}, {"questId": 102, "playCount": 1}, {"questId": 103}])"));
    const auto first = Quests.GetUserQuestData(101), second = Quests.GetUserQuestData(102);
    Quests.SetUserQuestModels(
        Json::Parse(R"([{"questId": 104}, {"questId": 102, "clearCount": 2}, {"questId": 101}])"));
    EXPECT_EQ(Ids(Quests.GetUserQuests()), "101 102 104");
    EXPECT_EQ(Quests.GetUserQuestData(101), first);
    EXPECT_EQ(Quests.GetUserQuestData(102), second);
    EXPECT_EQ(second->ClearCount, 2);
    EXPECT_EQ(second->PlayCount, 0);
    Quests.UpdateUserQuestModels(Json::Parse(R"([{"questId": 102, "clearCount": 3}, {"questId": 9}])"));
    Quests.AddUserQuests(Json::Parse(R"({"addQuests": [{"questId": 201}, {"questId": 102}]})"));
    EXPECT_EQ(Ids(Quests.GetUserQuests()), "101 102 104 201 102");
    EXPECT_EQ(Quests.GetUserQuestData(102)->ClearCount, 3);
}

TEST_F(QuestManagerTest, AreaIsClearedWhenAllItsQuestsAre) {
    Quests.SetUserQuestModels(Json::Parse(
        R"([{"questId": 201}, {"questId": 101, "clearCount": 1}, {"questId": 999, "clearCount": 1}])"));
    EXPECT_EQ(AreaIds(), "1 2 "); // 102 is still locked; 999 is in no table
    EXPECT_TRUE(Quests.CheckMinQuestClearStatus(1));
    EXPECT_FALSE(Quests.CheckMinQuestClearStatus(2));
    Quests.AddUserQuests(Json::Parse(R"({"addQuests": [{"questId": 102}]})"));
    EXPECT_EQ(AreaIds(), "1 2 ");
    Quests.UpdateUserQuestModels(Json::Parse(R"([{"questId": 102, "clearCount": 1}])"));
    EXPECT_EQ(AreaIds(), "1! 2 ");
    EXPECT_EQ(Ids(Quests.GetUserQuestDataListByCategory(QuestCategory::Normal, QuestDifficulty::Normal)),
              "101 102 201");
}

TEST_F(QuestManagerTest, AreasOpenAndClose) {
    Quests.SetUserQuestModels(Json::Parse(R"([{"questId": 301}])"));
    const auto open = [&](WeekType day) {
        return Ids(
            Quests.GetOpenQuestDataByWeek(day, QuestCategory::TimeLimit, true, QuestDifficulty::Normal));
    };
    const auto areas = Quests.GetOpenQuestAreaModelsByWeek(WeekType::ALL, QuestCategory::TimeLimit, false,
                                                           QuestDifficulty::Normal);
    EXPECT_EQ(open(WeekType::ALL), "301");
    EXPECT_EQ(open(WeekType::WEDNESDAY), "");
    EXPECT_TRUE(QuestLimitUtils::IsOpenTimeLimitQuest(areas));
    EXPECT_EQ(QuestLimitUtils::GetTimeLimitQuestString(areas), "あと30分");
    EXPECT_EQ(QuestLimitUtils::GetNextTimeLimitQuestString(areas), "");

    m_clock.SetServerTime("20261223080000");
    EXPECT_EQ(open(WeekType::ALL), "");
    EXPECT_FALSE(QuestLimitUtils::IsOpenTimeLimitQuest(areas));
    EXPECT_EQ(QuestLimitUtils::GetTimeLimitQuestString(areas), "");
    EXPECT_EQ(QuestLimitUtils::GetNextTimeLimitQuestString(areas), "開始まで4時間");
    EXPECT_FALSE(QuestLimitUtils::IsOpenEventQuest({}));

    EXPECT_EQ(Quests.GetOpenQuestEventAreaGroupId(301), 7);
    EXPECT_EQ(Quests.GetOpenQuestEventAreaGroupId(101), 0);
}

TEST_F(QuestManagerTest, PlayedStoriesCanBeReplayed) {
    Quests.UpdatePlayedUserQuestModels(Json::Parse(
        R"([{"questId": 102, "playCount": 2}, {"questId": 101, "playCount": 1, "clearCount": 1}])"));
    std::string stories;
    for (const auto& story : Quests.GetPlayableAdvList(QuestCategory::Normal))
        stories += std::to_string(story->AdventureId);
    EXPECT_EQ(stories, "12");
}

TEST_F(QuestManagerTest, CharactersBoostDrops) {
    using Boost = QuestDropBoostTypeExtention;
    using enum QuestDropBoostType;
    Quests.SetUserQuestModels(Json::Parse(R"([{"questId": 201}, {"questId": 101}])"));
    const auto boosted = Quests.GetUserQuestData(201);
    EXPECT_EQ(Boost::GetType(boosted, 11), DROP_RATE);
    EXPECT_EQ(Boost::GetType(boosted, 12), DROP_ITEM_AND_COUNT_RATE); // two kinds at once
    EXPECT_EQ(Boost::GetType(boosted, 13), DROP_ITEM_COUNT_RATE);
    EXPECT_EQ(Boost::GetType(boosted, 14), NONE);
    EXPECT_EQ(Boost::GetType(Quests.GetUserQuestData(101), 11), NONE);
    EXPECT_EQ(Boost::Combine(Boost::Combine(NONE, DROP_RATE), NONE), DROP_RATE);
}

TEST(UserQuestModelTest, AppliesDailyPlayAndSkipLimits) {
    const struct {
        int32_t MaxPlay, Cleared;
        bool CanPlay, IsNoLimit;
        int32_t Rest;
    } plays[] = {{0, 5, true, true, INT32_MAX},
                 {3, 1, true, false, 2},
                 {3, 3, false, false, 0},
                 {3, 4, false, false, -1},
                 {-1, 0, false, true, INT32_MAX}};
    auto row = MakePtr<QuestDataModel>();
    UserQuestModel quest;
    quest.Mst_QuestData = row;
    for (const auto& c : plays) {
        row->MaxPlayInDay = c.MaxPlay;
        quest.TodayClearCount = c.Cleared;
        EXPECT_EQ(quest.CanPlayMoreOfToday(), c.CanPlay) << c.MaxPlay;
        EXPECT_EQ(quest.IsNoLimitPlay(), c.IsNoLimit) << c.MaxPlay;
        EXPECT_EQ(quest.GetRestPlayCount(), c.Rest) << c.MaxPlay;
    }
    row->MaxSkipInDay = 5;
    quest.TodaySkipCount = 3;
    quest.FirstClearFlg = quest.DownClearFlg = 1;
    EXPECT_EQ(quest.GetRestSkipCount(), 0);
    quest.NoDownClearFlg = 1;
    EXPECT_EQ(quest.GetRestSkipCount(), 2);
    EXPECT_TRUE(quest.CheckSkipMoreOfToday(1));
    EXPECT_FALSE(quest.CheckSkipMoreOfToday(2));
    EXPECT_FALSE(quest.IsBossEvent());
}

} // namespace
} // namespace CoreManager::Quest
