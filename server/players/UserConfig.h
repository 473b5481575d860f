#pragma once

namespace Server {

// The settings in the table UserConfig, by config_id. The game calls them UserConfigType.
enum class UserConfig {
    None = 0,
    MaxGold = 1,
    MaxGachaPoints = 2,
    SecondsPerStamina = 5,
    MaxRaidPoints = 10,
    MaxPlayerBattlePoints = 11,
    StaminaPerPurchase = 13,
    GemsPerStaminaPurchase = 14,
    GemsPerRaidPoint = 15,
    CraftingSecondsPerGem = 17,
    SecondsPerPlayerBattlePoint = 18,
    SecondsPerRaidPoint = 19,
    ExpeditionSecondsPerGem = 20,
    MaxPlayerRankBattlePoints = 21,
    SecondsPerPlayerRankBattlePoint = 22,
    GoldPerPlayerLevel = 41,
    GoldPerPopulationLevel = 42,
};

} // namespace Server
