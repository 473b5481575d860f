#pragma once

#include "engine/draw/Picture.h"
#include "engine/stage/ObjectTemplate.h"
#include "framework/BaseBehaviour.h"

#include <array>
#include <vector>

namespace Gui::Town {

class GlassHandler;
class GridManager;
class MapFurnisher;
class MapPlan;

// A cell of the town's map: a diamond that is twice as wide as it is high. People walk on roads, buildings
// stand on the other cells.
class GridHandler : public Core::BaseBehaviour {
    COMPONENT(GridHandler)
public:
    Engine::Vector2 GetGridVectorIndexNo() const { return m_index; }
    Engine::Vector2 GetGridPosition() const { return gridPosition; } // of its middle, on the map
    Engine::Ref<GlassHandler> GetGlassHandler() const;
    bool IsRoad() const { return m_isRoad; }
    bool IsMainCastleGrid() const { return m_isMainCastle; }

    bool IsBlank() const { return isBlank; }
    void PossessGrid() { isBlank = false; }

    // The roads that lead on from here.
    std::vector<Engine::Ref<GridHandler>> GetTenRountGridIndexs(const GridManager& gridManager) const;
    // A building of several masses covers a block of cells, of which this is the one in front. Roads are left
    // out.
    std::vector<Engine::Ref<GridHandler>> GetMultyMassFacilityGrids(const GridManager& gridManager, int rows,
                                                                    int columns) const;

private:
    friend class GridManager;

    Engine::Vector2 m_index; // whole numbers, by which buildings name their cells
    Engine::Vector2 gridPosition;
    bool isBlank = true;
    bool m_isRoad = false;
    bool m_isMainCastle = false;
};

// What is to be seen of a cell. Its ground and plants are painted together with those of all other cells (see
// MapGround); what people can walk behind stands on the cell as an object.
class GlassHandler : public Core::BaseBehaviour {
    COMPONENT(GlassHandler)
public:
    struct Still {
        Engine::Ptr<Engine::Picture> Picture;
        Engine::Vector2 Place; // of its middle, on the map
        int32_t Order;         // later ones are in front
        bool IsGrass;          // gives way to a building
    };
    static constexpr int32_t FirstPlant = 1000; // in the order; before them come the tiles of the ground
    const std::vector<Still>& Stills() const { return m_stills; }

    // Puts a copy of the template on the cell, which pops up after the delay. What grows there gives way.
    Engine::SceneObject& SetBuilding(const GridManager& gridManager, const Engine::ObjectTemplate& building,
                                     int massCount, bool isCastle, float delay);
    static void AppearBuilding(Engine::SceneObject& object, float delay);

private:
    friend class MapFurnisher;

    void Add(Engine::Ptr<Engine::Picture> picture, Engine::Vector2 offset, int32_t order,
             bool isGrass = false);
    void AddDecoration(Engine::Ptr<Engine::Picture> picture, Engine::Vector2 feet);
    void Clear();

    std::vector<Still> m_stills;
    Engine::Ref<Engine::SceneObject> m_DecorationParent;
};

// The grid of a town's map. A plan, the same for all maps, says what every cell is and from which level of
// the town on; around the town of a level lies wild land.
class GridManager : public Core::BaseBehaviour {
    COMPONENT(GridManager)
public:
    static constexpr int maxGridWidth = 19, maxGridHeight = 29; // cells
    static constexpr float gridWidth = 2.56f, gridHeight = 1.28f;

    void OnCreated() override;

    // Missing where the map has no such cell.
    Engine::Ref<GridHandler> GetGridHandlerByVectorIndex(float x, float y) const;
    Engine::Ref<GridHandler> GetBuildingGridHandler(float x, float y) const {
        return GetGridHandlerByVectorIndex(x, y);
    }
    Engine::Ref<GridHandler> GetMainCastleGridHandler() const;
    Engine::Ref<GridHandler> GetGridHandlerByPosition(float x, float y) const; // the nearest one

    const std::vector<Engine::Ref<GridHandler>>& GetGridHandlers() const { return m_gridHandlers; }
    const std::vector<Engine::Ref<GridHandler>>& GetRoadGridList() const { return m_roadGridHandlers; }

private:
    void MakeCell(const MapPlan& plan, const MapFurnisher& furnisher, int x, int y);

    int32_t m_theme = 1; // of the pictures
    int32_t m_level = 1;
    std::vector<Engine::Ref<GridHandler>> m_gridHandlers, m_roadGridHandlers;
    std::array<Engine::Ref<GridHandler>, maxGridWidth * maxGridHeight> m_byIndex;
};

// Where the cells lie.
struct GridUtility {
    // The middle of the largest grid is the origin.
    static Engine::Vector2 GetGridPositionByGridIndex(float row, float column);
};

// The order in which things on the map are drawn: what stands lower is in front.
struct MapOrder {
    static constexpr const char* Layer = "TownMapUnit"; // over ground and plants
    static int32_t Of(int32_t base, float y) { return base + static_cast<int32_t>(-100 * y); }
    static int32_t OfPlant(float y) { return Of(3000, y); }
    static int32_t OfBuilding(float y) { return Of(3001, y); }
};

} // namespace Gui::Town
