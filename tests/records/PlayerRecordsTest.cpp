#include "features/character/records/CharacterGrowthRows.h"
#include "features/character/records/UserProficiencyModel.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/quest/records/UserQuestModel.h"
#include "framework/JsonUtils.h"
#include "player/UserInfoModel.h"

#include <gtest/gtest.h>

using namespace CoreManager;

namespace {

TEST(PlayerRecordsTest, ReadsTheLoginReply) {
    const auto info = Core::JsonUtils::ParseJsonObject<User::UserInfoModel>(Core::JsonUtils::Parse(
        R"({"userName": "凪", "IsSoundMute": 1, "isSoundMute": 0, "stamina": 30, "raidPoint": 2,
                                   "raidPushConfig": {"dyingRaidBoss": 1}})"));
    EXPECT_EQ(info->UserName, "凪");
    EXPECT_EQ(info->IsSoundMute, 1); // the key that begins with a capital letter
    EXPECT_EQ(info->UserStamina, 30);
    EXPECT_EQ(info->RaidPushConfig->BossInDanger, 1);
    EXPECT_EQ(info->RaidPushConfig->NewRaidBoss, 1); // on unless told otherwise
}

TEST(PlayerRecordsTest, SkippingNeedsAPerfectClearAndHasADailyLimit) {
    auto row = Engine::MakePtr<Quest::QuestDataModel>();
    row->MaxPlayInDay = 3;
    row->MaxSkipInDay = 5;
    Quest::UserQuestModel quest{.ClearCount = 3, .FirstClearFlg = 1, .DownClearFlg = 1, .TodayClearCount = 3};
    quest.Mst_QuestData = row;
    EXPECT_FALSE(quest.CanPlayMoreOfToday());
    EXPECT_FALSE(quest.CanSkipMoreOfToday());
    EXPECT_EQ(quest.GetRestSkipCount(), 0);

    quest.NoDownClearFlg = 1;
    quest.TodaySkipCount = 3;
    EXPECT_TRUE(quest.IsPerfectClear());
    EXPECT_TRUE(quest.CanSkipMoreOfToday());
    EXPECT_EQ(quest.GetRestSkipCount(), 2);
    EXPECT_TRUE(quest.CheckSkipMoreOfToday(1));
    EXPECT_FALSE(quest.CheckSkipMoreOfToday(2)); // the total must stay below the limit

    row->MaxPlayInDay = row->MaxSkipInDay = 0;
    EXPECT_TRUE(quest.CanPlayMoreOfToday());
    EXPECT_EQ(quest.GetRestPlayCount(), INT32_MAX);
}

TEST(PlayerRecordsTest, ArtsTakeEffectOnceMastered) {
    using enum Core::SpecialEffectType;
    auto equipment = Engine::MakePtr<Equipment::EquipmentMainMasterModel>();
    auto growth = Engine::MakePtr<Character::CharacterEquipmentExpGroupMasterModel>();
    equipment->EquipmentSkill = 25;
    Character::UserProficiencyModel proficiency{.Proficiency = 30};
    proficiency.EquipmentMainMaster = equipment;
    proficiency.CharacterEquipmentExpGroupMaster = growth;

    equipment->EquipmentSkillType = Critical;
    EXPECT_EQ(proficiency.GetArtsEffect(Critical), 0);
    proficiency.IsMastered = 1;
    EXPECT_EQ(proficiency.GetArtsEffect(Critical), 2.5);
    EXPECT_EQ(proficiency.GetArtsEffect(Attack), 0);
    equipment->EquipmentSkillType = Attack;
    EXPECT_EQ(proficiency.GetArtsEffect(Attack), 25);

    EXPECT_EQ(proficiency.Rate(), 100); // no experience needed
    growth->TotalExp = 40;
    EXPECT_EQ(proficiency.Rate(), 75);
    growth->TotalExp = 10;
    EXPECT_EQ(proficiency.Rate(), 100);
}

TEST(PlayerRecordsTest, EquipmentLabelShowsTheFirstStatAboveZero) {
    using enum Core::SpecialEffectType;
    struct Case {
        Equipment::EquipmentMainMasterModel Main;
        int32_t Enhancements;
        std::string Now, AfterFour;
    };
    const std::vector<Case> cases{
        {{.MinHp = 100, .AddHp = 10, .MinSpd = 5}, 0, "HP+100", "HP+140"},
        {{.MinCritical = 30, .AddCritical = 10, .MinHit = 9}, 2, "クリティカル率+5%", "クリティカル率+7%"},
        {{.AddSpd = 3}, 0, "なし", "なし"},
        {{.MinAtk = 50, .AddSpd = 3, .MinMove = 25}, 1, "速度+3", "速度+12"},
        {{.MinMove = 25}, 0, "移動速度+2.5%", "移動速度+2.5%"},
    };
    for (const Case& c : cases) {
        Equipment::UserEquipmentModel equipment{.AwakeningCount = c.Enhancements};
        equipment.MainMaster = Engine::MakePtr<Equipment::EquipmentMainMasterModel>(c.Main);
        EXPECT_EQ(equipment.GetEquipmentSpEffectLabel(), c.Now);
        EXPECT_EQ(equipment.GetSpecialLevelupBonusLabel(4), c.AfterFour);
    }
    Equipment::UserEquipmentModel equipment;
    equipment.MainMaster = Engine::MakePtr<Equipment::EquipmentMainMasterModel>(
        Equipment::EquipmentMainMasterModel{.EquipmentSkillType = Attack, .EquipmentSkill = 30});
    EXPECT_EQ(equipment.GetArtLabel(), "攻撃力+30");
}

} // namespace
