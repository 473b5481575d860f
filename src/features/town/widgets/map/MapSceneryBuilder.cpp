#include "features/town/widgets/map/MapSceneryBuilder.h"

#include "engine/assets/Resources.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "features/town/widgets/map/GridManager.h"

namespace Gui::Town {

using Engine::Vector2;

namespace {

// Tile pictures include some earth below the diamond, which the cells in front cover.
constexpr Vector2 TileMiddle{0, -0.16f};

// By the letters of the plan; all other cells are grass.
constexpr struct {
    std::string_view Kinds, Picture;
} Grounds[] = {{"#", "road"},   {"slxcC", "stone"},  {"PL", "plot"},  {"w", "wheat"},
               {"~d", "water"}, {"v", "vegetables"}, {"f", "grass_2"}};

constexpr struct {
    char Kind;
    std::string_view Picture;
    Vector2 Feet;
} Ornaments[] = {{'r', "rock", {0, -0.25f}}, {'o', "well", {0, -0.35f}}, {'l', "lamp", {0, 0.35f}}};

// The drawing order of a cell's ground. The steps of 4 leave room for more pictures on the cell.
int32_t OrderOf(int x, int y) {
    return 4 * (x + y);
}

std::string_view GroundOf(char kind) {
    for (const auto& ground : Grounds)
        if (ground.Kinds.find(kind) != std::string_view::npos) return ground.Picture;
    return "grass_1";
}

// A pseudorandom number, always the same for a cell and salt. Each use has its own salt, so that their
// results are independent.
unsigned StableRandom(int x, int y, unsigned salt) {
    // Large odd factors, so that neighbouring cells get very different numbers
    unsigned mix =
        static_cast<unsigned>(x) * 73856093u ^ static_cast<unsigned>(y) * 19349663u ^ salt * 83492791u;
    mix ^= mix >> 13;
    mix *= 0x5bd1e995u;
    return mix ^ mix >> 15;
}

} // namespace

Engine::Ptr<Engine::Picture> MapSceneryBuilder::Find(std::string_view folder, std::string_view name) const {
    const std::string path = Engine::Format("Map/{0}/{1}", folder, name);
    const auto picture = Engine::Resources::Load<Engine::Picture>(Engine::Format("{0}_{1}", path, m_theme));
    return picture ? picture : Engine::Resources::Load<Engine::Picture>(path);
}

void MapSceneryBuilder::AddScenery(GlassHandler& cell, int x, int y) const {
    const char kind = m_plan.KindOf(x, y); // a letter, explained in the plan's file
    const unsigned chance = StableRandom(x, y, /*salt=*/1) % 3;
    cell.Add(Tile(GroundOf(kind)), TileMiddle, OrderOf(x, y));
    for (const auto& ornament : Ornaments)
        if (ornament.Kind == kind) cell.AddDecoration(Ornament(ornament.Picture), ornament.Feet);

    const bool isPlot = m_plan.IsPlot(x, y);
    if (isPlot) cell.Add(Tile("meadow"), {}, OrderOf(x, y) + 1, /*isGrass=*/true); // until something is built
    if (isPlot && chance == 1) cell.AddDecoration(Ornament("rock"), {0.3f, -0.2f});
    if ((isPlot || kind == 'f') && chance == 0) cell.AddDecoration(Ornament("flowerbed"), {0, -0.3f});
    if (kind == 't') AddTrees(cell, x, y);
    if (kind == 'd') Engine::Resources::Load<Engine::ObjectTemplate>("Map/Life/duck")->Make(cell.Host());
    if (kind == 'x') {
        // Stands in front of the town hall. Only some seasons have one.
        const auto festive = Ornament("festive");
        cell.AddDecoration(festive ? festive : Ornament("lamp"), {0, festive ? -0.15f : 0.35f});
    }
}

void MapSceneryBuilder::AddWildScenery(GlassHandler& cell, int x, int y) const {
    const unsigned chance = StableRandom(x, y, /*salt=*/2);
    cell.Add(Tile(chance % 4 == 0 ? "grass_2" : "grass_1"), TileMiddle, OrderOf(x, y));
    if (chance % 8 < 5) AddTrees(cell, x, y);
}

void MapSceneryBuilder::AddTrees(GlassHandler& cell, int x, int y) const {
    constexpr std::string_view Trees[] = {"tree_round", "tree_blossom", "tree_round", "tree_tall",
                                          "tree_fir"};
    constexpr size_t LowTrees = 3; // the first ones
    constexpr Vector2 Places[] = {{-0.45f, 0.05f}, {0.45f, 0.1f}, {0, -0.3f}};
    // People mustn't seem to walk over treetops: in front of a road, trees are low and set back from it.
    const bool isLow = m_plan.HasRoadBehind(x, y);
    const size_t kinds = isLow ? LowTrees : std::size(Trees);
    for (unsigned index = 0; index < std::size(Places); ++index) {
        const unsigned chance = StableRandom(x, y, /*salt=*/3 + index);
        if (chance % 4 == 0) continue; // a gap
        const auto tree = Ornament(Trees[chance / 4 % kinds]);
        if (!tree) continue;
        const Vector2 feet = Places[index] - Vector2{0, isLow ? 0.2f : 0};
        // Trees are drawn over all ground tiles, and over the trees behind them.
        const bool isInFront = index == 2;
        const int32_t order = GlassHandler::FirstPlant + OrderOf(x, y) + (isInFront ? 1 : 0);
        cell.Add(tree, {feet.X, feet.Y + tree->Size().Y / 2 / Engine::SpriteRenderer::PixelsPerUnit}, order);
    }
}

} // namespace Gui::Town
