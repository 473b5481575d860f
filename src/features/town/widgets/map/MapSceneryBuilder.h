#pragma once

#include "engine/draw/Picture.h"
#include "features/town/widgets/map/MapPlan.h"

namespace Gui::Town {

class GlassHandler;

// Adds ground, plants and ornaments to the cells of a map, with the pictures of a season.
class MapSceneryBuilder {
public:
    MapSceneryBuilder(const MapPlan& plan, int32_t theme) : m_plan(plan), m_theme(theme) {}

    void AddScenery(GlassHandler& cell, int x, int y) const;
    void AddWildScenery(GlassHandler& cell, int x, int y) const; // around the town

private:
    // Returns the season's own picture if there is one, otherwise the usual one; null if both are missing.
    Engine::Ptr<Engine::Picture> Tile(std::string_view name) const { return Find("Tile", name); }
    Engine::Ptr<Engine::Picture> Ornament(std::string_view name) const { return Find("Decoration", name); }
    Engine::Ptr<Engine::Picture> Find(std::string_view folder, std::string_view name) const;
    void AddTrees(GlassHandler& cell, int x, int y) const;

    const MapPlan& m_plan;
    int32_t m_theme;
};

} // namespace Gui::Town
