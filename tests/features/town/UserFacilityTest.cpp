#include "features/town/records/FacilityRows.h"
#include "features/town/records/UserFacilityModel.h"

#include <gtest/gtest.h>

namespace CoreManager::Town {

TEST(UserFacilityTest, GoldGrowsEvenlyWithTheLevelUpToTheLast) {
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

} // namespace CoreManager::Town
