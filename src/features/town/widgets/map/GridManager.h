#pragma once

#include "engine/draw/Picture.h"
#include "engine/stage/ObjectTemplate.h"
#include "framework/BaseBehaviour.h"

#include <array>
#include <vector>

namespace Gui::Town {

class GlassHandler;
class GridManager;
class MapSceneryBuilder;
class MapPlan;

// A cell of the town's map: a diamond that is twice as wide as it is high. People walk on roads, buildings
// stand on the other cells.
class GridHandler : public Core::BaseBehaviour {
    COMPONENT(GridHandler)
public:
    Engine::Vector2 GetGridVectorIndexNo() const { return m_index; }
    Engine::Vector2 GetGridPosition() const { return gridPosition; } // its centre, on the map
    Engine::Ref<GlassHandler> GetGlassHandler() const;
    bool IsRoad() const { return m_isRoad; }
    bool IsMainCastleGrid() const { return m_isMainCastle; }

    bool IsBlank() const { return isBlank; }
    void PossessGrid() { isBlank = false; }
    void ReleaseGrid() { isBlank = true; } // has no caller yet

    // The neighbouring cells that are roads.
    std::vector<Engine::Ref<GridHandler>> GetTenRountGridIndexs(const GridManager& gridManager) const;
    // The block of cells that a large building covers, with this cell in front. Leaves out roads.
    std::vector<Engine::Ref<GridHandler>> GetMultyMassFacilityGrids(const GridManager& gridManager, int rows,
                                                                    int columns) const;
    // The roads on the edge of a block around this cell. With 2 rows and 2 columns, these are the roads among
    // its eight neighbours. Has no caller yet.
    std::vector<Engine::Ref<GridHandler>> GetRountGridIndexs(const GridManager& gridManager, int rows,
                                                             int columns) const;

private:
    friend class GridManager;

    Engine::Vector2 m_index; // whole numbers, as in the X and Y of facilities
    Engine::Vector2 gridPosition;
    bool isBlank = true;
    int32_t m_massUnlockLevel = -1; // the town level from which buildings can stand here; -1: never
    bool m_isRoad = false;
    bool m_isMainCastle = false;
};

// The look of a cell. MapGround draws the ground and plants of all cells together. Things that people can
// walk behind are separate objects on the cell.
class GlassHandler : public Core::BaseBehaviour {
    COMPONENT(GlassHandler)
public:
    struct StaticPicture {
        Engine::Ptr<Engine::Picture> Picture;
        Engine::Vector2 Place; // its centre, on the map
        int32_t Order;         // higher ones are in front
        bool IsGrass;          // removed when a building is placed
    };
    static constexpr int32_t FirstPlant = 1000; // the lowest order of a plant; ground tiles are below it
    const std::vector<StaticPicture>& StaticPictures() const { return m_staticPictures; }

    // Places a copy of the template on the cell, where it pops up after the delay. Removes the grass
    // and ornaments there.
    Engine::SceneObject& SetBuilding(const GridManager& gridManager, const Engine::ObjectTemplate& building,
                                     int cellsPerSide, bool isCastle, float delay);
    static void AppearBuilding(Engine::SceneObject& object, float delay);

private:
    friend class MapSceneryBuilder;

    void Add(Engine::Ptr<Engine::Picture> picture, Engine::Vector2 offset, int32_t order,
             bool isGrass = false);
    void AddDecoration(Engine::Ptr<Engine::Picture> picture, Engine::Vector2 feet);
    void Clear();

    std::vector<StaticPicture> m_staticPictures;
    Engine::Ref<Engine::SceneObject> m_DecorationParent;
};

// The grid of a town's map. One plan for all maps defines what each cell is, and at which town level it
// becomes part of the town. Wild land surrounds the town.
class GridManager : public Core::BaseBehaviour {
    COMPONENT(GridManager)
public:
    static constexpr int maxGridWidth = 19, maxGridHeight = 29; // cells
    static constexpr float gridWidth = 2.56f, gridHeight = 1.28f;

    void OnCreated() override;

    // Null if the map has no such cell.
    Engine::Ref<GridHandler> GetGridHandlerByVectorIndex(float x, float y) const;
    Engine::Ref<GridHandler> GetBuildingGridHandler(float x, float y) const {
        return GetGridHandlerByVectorIndex(x, y);
    }
    Engine::Ref<GridHandler> GetMainCastleGridHandler() const;
    Engine::Ref<GridHandler> GetGridHandlerByPosition(float x, float y) const; // the nearest one

    // The cells that are free for a building in a town of this level. Has no caller yet.
    std::vector<Engine::Ref<GridHandler>> GetNotUsedGridHandlers(int32_t townLevel) const;

    const std::vector<Engine::Ref<GridHandler>>& GetGridHandlers() const { return m_gridHandlers; }
    const std::vector<Engine::Ref<GridHandler>>& GetRoadGridList() const { return m_roadGridHandlers; }

private:
    void MakeCell(const MapPlan& plan, const MapSceneryBuilder& sceneryBuilder, int x, int y);

    int32_t m_theme = 1; // selects the pictures
    int32_t m_level = 1;
    std::vector<Engine::Ref<GridHandler>> m_gridHandlers, m_roadGridHandlers;
    std::array<Engine::Ref<GridHandler>, maxGridWidth * maxGridHeight> m_byIndex;
};

// The positions of the cells.
struct GridUtility {
    // The origin is the centre of the largest grid.
    static Engine::Vector2 GetGridPositionByGridIndex(float row, float column);
};

// The order in which things on the map are drawn: the lower they stand, the further in front.
struct MapOrder {
    static constexpr const char* Layer = "TownMapUnit"; // above ground and plants
    static int32_t Of(int32_t base, float y) { return base + static_cast<int32_t>(-100 * y); }
    static int32_t OfPlant(float y) { return Of(3000, y); }
    static int32_t OfBuilding(float y) { return Of(3001, y); }
};

} // namespace Gui::Town
