#include "battle/records/BattleResultModel.h"
#include "battle/records/BossBattleRecords.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/enemy/records/EnemyCharacterModel.h"

#include <gtest/gtest.h>

namespace CoreManager {
namespace {

TEST(BattleRecordsTest, EnemyHpIsAdjustedInSinglePrecision) {
    const auto main = Engine::MakePtr<Character::CharacterMainMasterModel>();
    Enemy::EnemyCharacterModel enemy;
    enemy.MainMaster = main;
    enemy.Level = 1;
    for (const auto& [hp, adjust, expected] :
         {std::tuple{25'000, 650, 16'249}, {12'345, 1500, 18'517}, {12'345, 1000, 12'345}, {12'345, 0, 0}}) {
        main->MinHp = hp;
        enemy.AdjustHp = adjust;
        EXPECT_EQ(enemy.EnemyHp(), expected) << hp << " at " << adjust;
    }
    enemy.RaidBossHp = 7;
    EXPECT_EQ(enemy.EnemyHp(), 7);
}

TEST(BattleRecordsTest, BossHpPercentageIsTruncatedToTwoDecimals) {
    BossBattle::BossBattleDataModel area;
    area.BossEnemies = {Engine::MakePtr<BossBattle::BossBattleEnemyStatusModel>()};
    for (const auto& [gauge, text] : {std::pair{0.123456, "12.34%"},
                                      {0.57, "57.00%"},
                                      {0.29, "29.00%"},
                                      {0.0001, "0.01%"},
                                      {0.00009, "0.00%"},
                                      {1., "100.00%"}}) {
        area.BossEnemies[0]->HpGauge = gauge;
        EXPECT_EQ(area.GetHpGaugeToString(0, 0, 0), text);
    }
}

TEST(BattleRecordsTest, BoostedDropsShowTheBonusCount) {
    Battle::BattleDropRewardModel drop;
    drop.Count = 3;
    EXPECT_EQ(drop.GetDropCountFormat(), "x3");
    drop.SpecialDropCount = 2;
    EXPECT_EQ(drop.GetDropCountFormat(), "x3<color=lime>(+2)</color>");
}

} // namespace
} // namespace CoreManager
