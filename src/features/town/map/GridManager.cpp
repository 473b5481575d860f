#include "features/town/map/GridManager.h"

#include "engine/assets/Resources.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "features/town/map/MapSprite.h"

#include <limits>
#include <stdexcept>

namespace Gui::Town {

using Engine::Ref;
using Engine::SceneObject;
using Engine::Vector2;

COMPONENT_TYPE(GridHandler, Core::BaseBehaviour);
COMPONENT_TYPE(GlassHandler, Core::BaseBehaviour);
COMPONENT_TYPE(GridManager, Core::BaseBehaviour, FIELD("theme", m_theme), FIELD("level", m_level));

namespace {

constexpr int WildLand = 2; // cells around the town

// Pictures of cells show some earth below their diamond, which the next cells hide.
constexpr Vector2 TileMiddle{0, -0.16f};

Engine::Ptr<Engine::Picture> FindPicture(std::string_view folder, std::string_view name, int32_t theme) {
    // A season has its own pictures of some things only.
    const std::string path = Engine::Format("Map/{0}/{1}", folder, name);
    auto picture = Engine::Resources::Load<Engine::Picture>(Engine::Format("{0}_{1}", path, theme));
    return picture ? picture : Engine::Resources::Load<Engine::Picture>(path);
}

// The same for a cell each time.
unsigned Chance(int x, int y, unsigned salt) {
    unsigned mix =
        static_cast<unsigned>(x) * 73856093u ^ static_cast<unsigned>(y) * 19349663u ^ salt * 83492791u;
    mix ^= mix >> 13;
    mix *= 0x5bd1e995u;
    return mix ^ mix >> 15;
}

} // namespace

// What the cells are, and from which level of the town on.
struct GridManager::Plan {
    std::vector<std::string_view> Kinds, Levels;

    Plan() {
        const auto text = Engine::Resources::Load<Engine::TextAsset>("Map/Map/plan");
        if (!text) throw std::runtime_error("the plan of the town is missing");
        std::string_view rest = text->Text();
        while (!rest.empty()) {
            const std::string_view line = rest.substr(0, rest.find('\n'));
            rest.remove_prefix(std::min(rest.size(), line.size() + 1));
            if (line.size() != maxGridHeight) continue; // a remark
            (Kinds.size() < maxGridWidth ? Kinds : Levels).push_back(line);
        }
        if (Levels.size() != maxGridWidth) throw std::runtime_error("the plan of the town is not complete");
    }

    int LevelOf(int x, int y) const { return Levels[static_cast<size_t>(x)][static_cast<size_t>(y)] - '0'; }
    static bool IsRoad(char kind) { return kind == '#' || kind == 's' || kind == 'l' || kind == 'x'; }
    // People pass behind the cell.
    bool HasRoadBehind(int x, int y) const {
        return (x > 0 && IsRoad(KindOf(x - 1, y))) || (y > 0 && IsRoad(KindOf(x, y - 1)));
    }
    char KindOf(int x, int y) const { return Kinds[static_cast<size_t>(x)][static_cast<size_t>(y)]; }

    bool IsNearTown(int x, int y, int32_t level) const {
        for (int row = std::max(0, x - WildLand); row <= std::min(maxGridWidth - 1, x + WildLand); ++row)
            for (int column = std::max(0, y - WildLand); column <= std::min(maxGridHeight - 1, y + WildLand);
                 ++column)
                if (LevelOf(row, column) <= level) return true;
        return false;
    }
};

// Cells

Ref<GlassHandler> GridHandler::GetGlassHandler() const {
    return Host().GetComponent<GlassHandler>();
}

std::vector<Ref<GridHandler>> GridHandler::GetTenRountGridIndexs(const GridManager& gridManager) const {
    std::vector<Ref<GridHandler>> roads;
    for (const Vector2 way : {Vector2{0, 1}, Vector2{0, -1}, Vector2{1, 0}, Vector2{-1, 0}})
        if (const auto cell = gridManager.GetGridHandlerByVectorIndex(m_index.X + way.X, m_index.Y + way.Y);
            cell && cell->IsRoad())
            roads.push_back(cell);
    return roads;
}

std::vector<Ref<GridHandler>> GridHandler::GetMultyMassFacilityGrids(const GridManager& gridManager, int rows,
                                                                     int columns) const {
    std::vector<Ref<GridHandler>> cells;
    for (int row = 1 - rows; row <= 0; ++row)
        for (int column = 1 - columns; column <= 0; ++column)
            if (const auto cell = gridManager.GetGridHandlerByVectorIndex(
                    m_index.X + static_cast<float>(row), m_index.Y + static_cast<float>(column));
                cell && !cell->IsRoad())
                cells.push_back(cell);
    return cells;
}

SceneObject& GlassHandler::SetBuilding(const GridManager& gridManager, const Engine::ObjectTemplate& building,
                                       int massCount, bool isCastle, float delay) {
    SceneObject& made = building.Make(Host());
    AppearBuilding(made, delay);
    Clear();
    if (massCount >= 2 && !isCastle)
        for (const auto& cell :
             Host().GetComponent<GridHandler>()->GetMultyMassFacilityGrids(gridManager, massCount, massCount))
            cell->GetGlassHandler()->Clear();
    return made;
}

void GlassHandler::AppearBuilding(SceneObject& object, float delay) {
    object.SetLocalScale(0);
    Engine::Tweens::Scale(object, 1, 0.5f).SetDelay(delay).SetEase(Engine::Ease::OutBounce);
}

void GlassHandler::Clear() {
    std::erase_if(m_stills, [](const Still& still) { return still.IsGrass; });
    if (m_DecorationParent) m_DecorationParent->SetActive(false);
}

void GlassHandler::Add(Engine::Ptr<Engine::Picture> picture, Vector2 offset, int32_t order, bool isGrass) {
    if (picture) m_stills.push_back({picture, Vector2(Host().LocalPosition()) + offset, order, isGrass});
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
    const Plan plan;
    for (int x = 0; x < maxGridWidth; ++x)
        for (int y = 0; y < maxGridHeight; ++y) MakeCell(plan, x, y);
}

void GridManager::MakeCell(const Plan& plan, int x, int y) {
    const bool isTown = plan.LevelOf(x, y) <= m_level;
    const char kind = plan.KindOf(x, y);
    if (kind == '-' || (!isTown && !plan.IsNearTown(x, y, m_level))) return;
    SceneObject& object = SceneObject::Make(Engine::Format("{0}-{1}", x, y), Host());
    const Vector2 place =
        GridUtility::GetGridPositionByGridIndex(static_cast<float>(x), static_cast<float>(y));
    object.SetLocalPosition(place);
    auto& look = object.AddComponent<GlassHandler>();
    if (!isTown) return FurnishWild(look, plan, x, y);

    auto& cell = object.AddComponent<GridHandler>();
    cell.m_index = {static_cast<float>(x), static_cast<float>(y)};
    cell.gridPosition = place;
    cell.m_isRoad = Plan::IsRoad(kind);
    cell.m_isMainCastle = kind == 'C';
    m_gridHandlers.push_back(cell);
    if (cell.m_isRoad) m_roadGridHandlers.push_back(cell);
    m_byIndex[static_cast<size_t>(x * maxGridHeight + y)] = cell;
    Furnish(look, plan, x, y);
}

void GridManager::Furnish(GlassHandler& cell, const Plan& plan, int x, int y) const {
    const char kind = plan.KindOf(x, y);
    const auto picture = [this](const char* folder, const char* name) {
        return FindPicture(folder, name, m_theme);
    };
    const int32_t row = 4 * (x + y);
    const char* ground = "grass_1";
    switch (kind) {
    case '#':
        ground = "road";
        break;
    case 's':
    case 'l':
    case 'x':
    case 'c':
    case 'C':
        ground = "stone";
        break;
    case 'P':
    case 'L':
        ground = "plot";
        break;
    case 'w':
        ground = "wheat";
        break;
    case 'v':
        ground = "vegetables";
        break;
    case '~':
    case 'd':
        ground = "water";
        break;
    case 'f':
        ground = "grass_2";
        break;
    default:
        break;
    }
    cell.Add(picture("Tile", ground), TileMiddle, row);
    const unsigned chance = Chance(x, y, 1);
    if (kind == 'P' || kind == 'L') {
        // Until somebody builds here, it is a meadow.
        cell.Add(picture("Tile", "meadow"), {}, row + 1, true);
        if (chance % 3 == 0) cell.AddDecoration(picture("Decoration", "flowerbed"), {0, -0.3f});
        if (chance % 3 == 1) cell.AddDecoration(picture("Decoration", "rock"), {0.3f, -0.2f});
    }
    if (kind == 't') AddTrees(cell, plan, x, y);
    if (kind == 'd') Engine::Resources::Load<Engine::ObjectTemplate>("Map/Life/duck")->Make(cell.Host());
    if (kind == 'f' && chance % 3 == 0) cell.AddDecoration(picture("Decoration", "flowerbed"), {0, -0.3f});
    if (kind == 'r') cell.AddDecoration(picture("Decoration", "rock"), {0, -0.25f});
    if (kind == 'o') cell.AddDecoration(picture("Decoration", "well"), {0, -0.35f});
    if (kind == 'l' || kind == 'x') {
        const auto festive = kind == 'x' ? picture("Decoration", "festive") : nullptr;
        if (festive)
            cell.AddDecoration(festive, {0, -0.15f}); // in front of the town hall
        else
            cell.AddDecoration(picture("Decoration", "lamp"), {0, 0.35f});
    }
}

void GridManager::FurnishWild(GlassHandler& cell, const Plan& plan, int x, int y) const {
    const unsigned chance = Chance(x, y, 2);
    cell.Add(FindPicture("Tile", chance % 4 == 0 ? "grass_2" : "grass_1", m_theme), TileMiddle, 4 * (x + y));
    if (chance % 8 < 5) AddTrees(cell, plan, x, y);
}

void GridManager::AddTrees(GlassHandler& cell, const Plan& plan, int x, int y) const {
    constexpr const char* Trees[] = {"tree_round", "tree_blossom", "tree_round", "tree_tall", "tree_fir"};
    constexpr Vector2 Places[] = {{-0.45f, 0.05f}, {0.45f, 0.1f}, {0, -0.3f}};
    // Nobody walks over the tops of trees: beside a road they are low, and stand back from it.
    const bool isLow = plan.HasRoadBehind(x, y);
    const size_t kinds = isLow ? 3 : std::size(Trees);
    for (unsigned index = 0; index < 3; ++index) {
        const unsigned chance = Chance(x, y, 3 + index);
        if (chance % 4 == 0) continue;
        const auto tree = FindPicture("Decoration", Trees[chance / 4 % kinds], m_theme);
        if (!tree) continue;
        const Vector2 feet = Places[index] - Vector2{0, isLow ? 0.2f : 0};
        // Trees are in front of all ground, and of the trees farther back.
        const int32_t order = GlassHandler::FirstPlant + 4 * (x + y) + static_cast<int32_t>(index == 2);
        cell.Add(tree, {feet.X, feet.Y + tree->Size().Y / 2 / Engine::SpriteRenderer::PixelsPerUnit}, order);
    }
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

Ref<GridHandler> GridManager::GetGridHandlerByPosition(float x, float y) const {
    Ref<GridHandler> nearest;
    float least = std::numeric_limits<float>::max();
    for (const auto& cell : m_gridHandlers)
        if (const float distance = (cell->GetGridPosition() - Vector2{x, y}).Length(); distance < least) {
            nearest = cell;
            least = distance;
        }
    return nearest;
}

Vector2 GridUtility::GetGridPositionByGridIndex(float row, float column) {
    constexpr float width = GridManager::gridWidth, height = GridManager::gridHeight;
    // The middle of 19 by 29 cells
    constexpr Vector2 centre{-10 * width / 4, 10 * height / 4 - 28 * height / 2};
    return Vector2{(row - column) * width / 2, -(row + column) * height / 2} - centre;
}

} // namespace Gui::Town
