#include "Places.h"
#include "engine/ProgramWide.h"
#include "engine/assets/Resources.h"
#include "engine/stage/SceneObject.h"
#include "features/town/widgets/map/GridManager.h"
#include "server/master/MasterData.h"
#include "server/storage/JsonText.h"

#include <gtest/gtest.h>
#include <json/json.h>

namespace Gui::Town {

// The server may only build where the game shows land.
class TownLandTest : public testing::Test {
protected:
    ~TownLandTest() override { Engine::EndProgram(); }

    static GridManager& LandOf(int level) {
        Engine::Resources::SetFolder(VELMORA_CONTENT_DIR);
        const auto map =
            Engine::Resources::Load<Engine::ObjectTemplate>("Map/Map/map_1_" + std::to_string(level));
        return *map->Make({}).GetComponent<GridManager>();
    }
    static bool CanStand(const GridManager& land, const Json::Value& x, const Json::Value& y) {
        const auto cell = land.GetBuildingGridHandler(x.asFloat(), y.asFloat());
        return cell && !cell->IsRoad();
    }
};

TEST_F(TownLandTest, AllPlotsExistAndAllRoadsConnect) {
    Server::MasterData master(VELMORA_SOURCE_DIR "/content/master");
    for (int level = 1; level <= 5; ++level) {
        const GridManager& land = LandOf(level);
        ASSERT_TRUE(land.GetMainCastleGridHandler());
        for (const Json::Value& plot : master.Table("town", "TownMapSetting"))
            EXPECT_TRUE(plot["size_rank"].asInt() > level || CanStand(land, plot["grid_x"], plot["grid_y"]))
                << level << plot;
        for (const auto& road : land.GetRoadGridList())
            EXPECT_FALSE(road->GetTenRountGridIndexs(land).empty()) << level << ' ' << road->Host().Name();
    }
}

TEST_F(TownLandTest, AllBuildingsStandOnLand) {
    for (const Json::Value& facility :
         Server::ReadJsonFile(VELMORA_SOURCE_DIR "/content/new-player/facilities.json"))
        EXPECT_TRUE(CanStand(LandOf(1), facility["x"], facility["y"])) << facility;
    for (const Json::Value& neighbour : Server::ReadJsonFile(VELMORA_SOURCE_DIR "/content/neighbours.json"))
        for (const Json::Value& building : neighbour["facilities"])
            EXPECT_TRUE(CanStand(LandOf(neighbour["townLevel"].asInt()), building[1], building[2]))
                << building;
}

TEST_F(TownLandTest, FindsFreePlotsAndTheRoadsAroundThem) {
    const GridManager& land = LandOf(3);
    const auto plots =
        Server::MasterData(VELMORA_SOURCE_DIR "/content/master").Table("town", "TownMapSetting");
    const auto ofLevel2 =
        std::ranges::count_if(plots, [](const Json::Value& plot) { return plot["size_rank"].asInt() <= 2; });
    EXPECT_EQ(std::ssize(land.GetNotUsedGridHandlers(2)), ofLevel2 - 1); // one belongs to the town hall
    const auto plot = land.GetBuildingGridHandler(9, 18);
    plot->PossessGrid();
    EXPECT_EQ(std::ssize(land.GetNotUsedGridHandlers(2)), ofLevel2 - 2);
    EXPECT_EQ(plot->GetRountGridIndexs(land, 2, 2).size(), 5U);
}

TEST_F(TownLandTest, CellPositionsFollowTheGrid) {
    const auto at = [](float row, float column) {
        return GridUtility::GetGridPositionByGridIndex(row, column);
    };
    EXPECT_LT((at(0, 0) - Engine::Vector2{6.4f, 14.72f}).Length(), 1e-4f);
    EXPECT_LT(at(9, 14).Length(), 1e-4f);
    EXPECT_LT((at(18, 28) - Engine::Vector2{-6.4f, -14.72f}).Length(), 1e-4f);
    // An arena also covers the cells behind its own, except roads.
    const GridManager& land = LandOf(1);
    EXPECT_EQ(land.GetBuildingGridHandler(9, 18)->GetMultyMassFacilityGrids(land, 2, 2).size(), 4U);
    EXPECT_EQ(land.GetBuildingGridHandler(11, 16)->GetMultyMassFacilityGrids(land, 2, 2).size(), 1U);
}

} // namespace Gui::Town
