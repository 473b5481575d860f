#include "features/campaign/CampaignManager.h"

#include "engine/ProgramWide.h"
#include "engine/stage/SceneObject.h"
#include "framework/ServerTimer.h"

#include <gtest/gtest.h>

namespace CoreManager::Campaign {
namespace {

using Core::CampaignType;
using Core::QuestCategory;

class CampaignManagerTest : public testing::Test {
protected:
    CampaignManagerTest() { m_clock.SetServerTime("20261223120000"); } // a Wednesday
    ~CampaignManagerTest() override { Engine::EndProgram(); }

    // Adds a campaign with one boost.
    void Add(CampaignType type, int32_t value, QuestCategory only = {}, int32_t day = 9,
             std::string from = {}, std::string to = {}) {
        const auto id = static_cast<int32_t>(m_master->CampaignMainMasters.size() + 1);
        CampaignMainMasterModel& campaign = m_master->CampaignMainMasters.emplace_back();
        campaign.CampaignId = id;
        campaign.WeekType = day;
        campaign.FromDate = std::move(from);
        campaign.ToDate = std::move(to);
        m_master->CampaignConstantMasters.push_back({id, type, value, only});
        Campaigns.CampaignMaster = m_master;
    }

    CampaignManager Campaigns;

private:
    Engine::Ptr<CampaignMasterModel> m_master = Engine::MakePtr<CampaignMasterModel>();
    Core::ServerTimer& m_clock = Engine::SceneObject::Make("clock").AddComponent<Core::ServerTimer>();
};

TEST_F(CampaignManagerTest, CostsAreBoostedInSinglePrecisionAndRoundedUp) {
    EXPECT_EQ(Campaigns.GetExpeditionStartGold(16777217), 16777216); // no campaign is open
    Add(CampaignType::CHARACTER_LEVELUP_GOLD, 600);
    EXPECT_EQ(Campaigns.GetCharacterLevelUpGold(50), 31);
    EXPECT_EQ(Campaigns.GetCharacterLevelUpGold(25), 16);
    Add(CampaignType::EQUIPMENT_CREATE_TIME, 300);
    EXPECT_EQ(Campaigns.GetEquipmentCreateTime(100), 31);
    Add(CampaignType::EQUIPMENT_FORTIFY_GOLD, 500);
    Add(CampaignType::EQUIPMENT_FORTIFY_GOLD, 800);
    EXPECT_EQ(Campaigns.GetEquipmentFortifyGold(15), 6);
    Add(CampaignType::EXPEDITION_START_TIME, 1500);
    EXPECT_EQ(Campaigns.GetExpeditionStartTime(2000000000), 2147483647);
}

TEST_F(CampaignManagerTest, StaminaBoostCanApplyToOneQuestCategory) {
    Add(CampaignType::QUEST_STAMINA, 500, QuestCategory::Daily);
    EXPECT_EQ(Campaigns.GetStamina(10, QuestCategory::Normal), 10);
    EXPECT_EQ(Campaigns.GetStamina(10, QuestCategory::Daily), 5);
    EXPECT_EQ(Campaigns.GetCampaignRate(CampaignType::QUEST_STAMINA), 0.5f);
    EXPECT_TRUE(Campaigns.IsOpenCampaign(CampaignType::QUEST_STAMINA));
}

TEST_F(CampaignManagerTest, OnlyOpenCampaignsCount) {
    const CampaignType type = CampaignType::EQUIPMENT_CREATE_GOLD;
    Add(type, 10, {}, 4);                   // Thursdays
    Add(type, 10, {}, 9, "", "2026122312"); // invalid date: closed, without affecting other rows
    Add(type, 10, {}, 9, "20261223120001"); // opens a second later
    Add(type, 10, {}, 9, "", "20261223115959");
    EXPECT_FALSE(Campaigns.IsOpenCampaign(type));
    EXPECT_EQ(Campaigns.GetEquipmentCreateGold(100), 100);
    Add(type, 500, {}, 3, "20261223120000");
    EXPECT_EQ(Campaigns.GetEquipmentCreateGold(100), 50);
}

} // namespace
} // namespace CoreManager::Campaign
