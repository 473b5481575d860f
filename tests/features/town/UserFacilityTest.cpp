#include "features/town/records/FacilityRows.h"
#include "features/town/records/UserFacilityModel.h"

#include <gtest/gtest.h>

namespace CoreManager::Town {

TEST(UserFacilityTest, GoldGrowsLinearlyUpToTheTopLevel) {
    struct Case {
        FacilityType Type;
        int32_t MaxLevel, Level, Gold;
    };
    constexpr Case cases[] = {
        {FacilityType::ProduceGold, 10, 1, 100},   {FacilityType::ProduceGold, 10, 4, 400},
        {FacilityType::ProduceGold, 10, 10, 1000}, {FacilityType::ProduceGold, 10, 12, 1000},
        {FacilityType::ProduceGold, 1, 1, 1000},   {FacilityType::Blacksmith, 10, 4, 0},
    };
    for (const Case& example : cases) {
        FacilityMasterModel master;
        master.FacilityKind = static_cast<int32_t>(example.Type);
        master.MaxLevel = example.MaxLevel;
        FacilityLevelProduceMasterModel production;
        production.PerHourAmountMin = 100;
        production.PerHourAmountMax = 1000;
        UserFacilityModel facility;
        facility.Level = example.Level;
        facility.MainMaster = Engine::MakePtr<FacilityMasterModel>(master);
        facility.LevelProduceMaster = Engine::MakePtr<FacilityLevelProduceMasterModel>(production);
        EXPECT_EQ(facility.CurrentProduceAmount(), example.Gold)
            << "level " << example.Level << " of " << example.MaxLevel;
    }
}

TEST(UserFacilityTest, EffectsGrowTowardsTheTopLevel) {
    UserFacilityModel facility;
    facility.MainMaster =
        Engine::MakePtr<FacilityMasterModel>(FacilityMasterModel{.FacilityKind = 101, .MaxLevel = 5});
    facility.LevelStatusMaster = Engine::MakePtr<FacilityLevelStatusMasterModel>(
        FacilityLevelStatusMasterModel{1, "10011,10012", "10,100", "50,500"});
    using Values = std::vector<int32_t>;
    const std::pair<int32_t, Values> cases[] = {
        {1, {10, 100}}, {2, {20, 200}}, {5, {50, 500}}, {7, {50, 500}}};
    for (const auto& [level, values] : cases) {
        facility.Level = level;
        EXPECT_EQ(facility.CurrentStatusValues(), values) << level;
    }
    EXPECT_EQ(facility.GetLevelStatusInfos().at(1).currentLevelEffect, 700); // beyond the top level
}

} // namespace CoreManager::Town
