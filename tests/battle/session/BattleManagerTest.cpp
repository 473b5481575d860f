#include "battle/session/BattleManager.h"

#include <gtest/gtest.h>

namespace CoreManager::Battle {
namespace {

TEST(BattleManagerTest, FirstConfigOfATypeApplies) {
    BattleManager battles;
    EXPECT_FALSE(battles.GetBattleConfig(Core::BattleTypeState::Normal)); // there is no master data yet

    const auto master = Engine::MakePtr<BattleMasterModel>();
    for (const auto& [id, type] : {std::pair{1.0, 12.5}, {2.0, 10.0}, {3.0, 10.0}, {4.0, 4.0}})
        master->BattleConfigMasters.push_back({.BattleConfigId = id, .BattleConfigType = type});
    battles.BattleMaster = master;
    EXPECT_EQ(battles.GetBattleConfig(Core::BattleTypeState::Normal)->BattleConfigId, 2);
    EXPECT_EQ(battles.GetBattleConfig(Core::BattleTypeState::RaidBoss)->BattleConfigId, 4);
    EXPECT_FALSE(battles.GetBattleConfig(Core::BattleTypeState::BossBattle));
}

} // namespace
} // namespace CoreManager::Battle
