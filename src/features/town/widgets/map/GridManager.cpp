#include "features/town/widgets/map/GridManager.h"

#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "features/town/widgets/map/MapSceneryBuilder.h"
#include "features/town/widgets/map/MapSprite.h"

#include <limits>

namespace Gui::Town {

using Engine::Ref;
using Engine::SceneObject;
using Engine::Vector2;

COMPONENT_TYPE(GridHandler, Core::BaseBehaviour);
COMPONENT_TYPE(GlassHandler, Core::BaseBehaviour);
COMPONENT_TYPE(GridManager, Core::BaseBehaviour, FIELD("theme", m_theme), FIELD("level", m_level));

// Cells

Ref<GlassHandler> GridHandler::GetGlassHandler() const {
    return Host().GetComponent<GlassHandler>();
}

std::vector<Ref<GridHandler>> GridHandler::GetTenRountGridIndexs(const GridManager& gridManager) const {
    std::vector<Ref<GridHandler>> roads;
    for (const Vector2 step : {Vector2{0, 1}, Vector2{0, -1}, Vector2{1, 0}, Vector2{-1, 0}}) {
        const auto cell = gridManager.GetGridHandlerByVectorIndex(m_index.X + step.X, m_index.Y + step.Y);
        if (cell && cell->IsRoad()) roads.push_back(cell);
    }
    return roads;
}

std::vector<Ref<GridHandler>> GridHandler::GetMultyMassFacilityGrids(const GridManager& gridManager, int rows,
                                                                     int columns) const {
    std::vector<Ref<GridHandler>> cells;
    // Smaller indexes are further back.
    for (int row = 1 - rows; row <= 0; ++row)
        for (int column = 1 - columns; column <= 0; ++column) {
            const auto cell = gridManager.GetGridHandlerByVectorIndex(m_index.X + static_cast<float>(row),
                                                                      m_index.Y + static_cast<float>(column));
            if (cell && !cell->IsRoad()) cells.push_back(cell);
        }
    return cells;
}

std::vector<Ref<GridHandler>> GridHandler::GetRountGridIndexs(const GridManager& gridManager, int rows,
                                                              int columns) const {
    std::vector<Ref<GridHandler>> roads;
    for (int row = 1 - rows; row < rows; ++row)
        for (int column = 1 - columns; column < columns; ++column) {
            const bool isOnEdge = std::abs(row) == rows - 1 || std::abs(column) == columns - 1;
            const auto cell = gridManager.GetGridHandlerByVectorIndex(m_index.X + static_cast<float>(row),
                                                                      m_index.Y + static_cast<float>(column));
            if (isOnEdge && cell && cell->IsRoad()) roads.push_back(cell);
        }
    return roads;
}

SceneObject& GlassHandler::SetBuilding(const GridManager& gridManager, const Engine::ObjectTemplate& building,
                                       int cellsPerSide, bool isCastle, float delay) {
    SceneObject& made = building.Make(Host());
    AppearBuilding(made, delay);
    // The building takes the place of the cell's grass and decorations.
    Clear();
    if (cellsPerSide >= 2 && !isCastle) // there is nothing to remove from the castle's yard
        for (const auto& cell : Host().GetComponent<GridHandler>()->GetMultyMassFacilityGrids(
                 gridManager, cellsPerSide, cellsPerSide))
            cell->GetGlassHandler()->Clear();
    return made;
}

void GlassHandler::AppearBuilding(SceneObject& object, float delay) {
    object.SetLocalScale(0);
    Engine::Tweens::Scale(object, 1, 0.5f).SetDelay(delay).SetEase(Engine::Ease::OutBounce);
}

void GlassHandler::Clear() {
    std::erase_if(m_staticPictures, [](const StaticPicture& still) { return still.IsGrass; });
    if (m_DecorationParent) m_DecorationParent->SetActive(false);
}

void GlassHandler::Add(Engine::Ptr<Engine::Picture> picture, Vector2 offset, int32_t order, bool isGrass) {
    if (picture)
        m_staticPictures.push_back({picture, Vector2(Host().LocalPosition()) + offset, order, isGrass});
}

void GlassHandler::AddDecoration(Engine::Ptr<Engine::Picture> picture, Vector2 feet) {
    if (!picture) return;
    if (!m_DecorationParent) m_DecorationParent = SceneObject::Make("Decoration", Host());
    SceneObject& object = SceneObject::Make(picture->Name(), m_DecorationParent);
    object.SetLocalPosition({feet.X, feet.Y + picture->Size().Y / 2 / Engine::SpriteRenderer::PixelsPerUnit});
    auto& sprite = object.AddComponent<MapSprite>();
    sprite.SetSprite(picture);
    sprite.SetSortingLayer(MapOrder::Layer);
    sprite.SetSortingOrder(MapOrder::OfPlant(Host().LocalPosition().Y + feet.Y));
}

// The grid

void GridManager::OnCreated() {
    const MapPlan plan;
    const MapSceneryBuilder sceneryBuilder(plan, m_theme);
    for (int x = 0; x < maxGridWidth; ++x)
        for (int y = 0; y < maxGridHeight; ++y) MakeCell(plan, sceneryBuilder, x, y);
}

void GridManager::MakeCell(const MapPlan& plan, const MapSceneryBuilder& sceneryBuilder, int x, int y) {
    const bool isSea = plan.KindOf(x, y) == '-';
    const bool isTown = plan.LevelOf(x, y) <= m_level;
    if (isSea || (!isTown && !plan.IsNearTown(x, y, m_level))) return;

    SceneObject& object = SceneObject::Make(Engine::Format("{0}-{1}", x, y), Host());
    const Vector2 place =
        GridUtility::GetGridPositionByGridIndex(static_cast<float>(x), static_cast<float>(y));
    object.SetLocalPosition(place);
    auto& look = object.AddComponent<GlassHandler>();
    if (!isTown) return sceneryBuilder.AddWildScenery(look, x, y);

    auto& cell = object.AddComponent<GridHandler>();
    cell.m_index = {static_cast<float>(x), static_cast<float>(y)};
    cell.gridPosition = place;
    if (plan.IsPlot(x, y)) cell.m_massUnlockLevel = plan.LevelOf(x, y);
    cell.m_isRoad = plan.IsRoad(x, y);
    cell.m_isMainCastle = plan.KindOf(x, y) == 'C';
    m_gridHandlers.push_back(cell);
    if (cell.m_isRoad) m_roadGridHandlers.push_back(cell);
    m_byIndex[static_cast<size_t>(x * maxGridHeight + y)] = cell;
    sceneryBuilder.AddScenery(look, x, y);
}

Ref<GridHandler> GridManager::GetGridHandlerByVectorIndex(float x, float y) const {
    const int row = static_cast<int>(std::lround(x)), column = static_cast<int>(std::lround(y));
    if (row < 0 || row >= maxGridWidth || column < 0 || column >= maxGridHeight) return {};
    return m_byIndex[static_cast<size_t>(row * maxGridHeight + column)];
}

Ref<GridHandler> GridManager::GetMainCastleGridHandler() const {
    for (const auto& cell : m_gridHandlers)
        if (cell->IsMainCastleGrid()) return cell;
    return {};
}

std::vector<Ref<GridHandler>> GridManager::GetNotUsedGridHandlers(int32_t townLevel) const {
    std::vector<Ref<GridHandler>> plots;
    for (const auto& cell : m_gridHandlers) {
        const bool isUnlocked = cell->m_massUnlockLevel > 0 && cell->m_massUnlockLevel <= townLevel;
        if (isUnlocked && cell->IsBlank()) plots.push_back(cell);
    }
    return plots;
}

Ref<GridHandler> GridManager::GetGridHandlerByPosition(float x, float y) const {
    Ref<GridHandler> nearest;
    float shortest = std::numeric_limits<float>::max();
    for (const auto& cell : m_gridHandlers) {
        const float distance = (cell->GetGridPosition() - Vector2{x, y}).Length();
        if (distance < shortest) {
            nearest = cell;
            shortest = distance;
        }
    }
    return nearest;
}

Vector2 GridUtility::GetGridPositionByGridIndex(float row, float column) {
    constexpr float width = GridManager::gridWidth, height = GridManager::gridHeight;
    // The position of row 9 and column 14, the middle of 19 by 29 cells, by the formula below
    constexpr Vector2 centre{-10 * width / 4, 10 * height / 4 - 28 * height / 2};
    return Vector2{(row - column) * width / 2, -(row + column) * height / 2} - centre;
}

} // namespace Gui::Town
