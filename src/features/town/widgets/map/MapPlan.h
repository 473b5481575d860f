#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

namespace Gui::Town {

// Defines what each cell of the map is, and at which town level it becomes part of the town. Read from the
// text Map/Map/plan, which explains the letters.
class MapPlan {
public:
    MapPlan();

    char KindOf(int x, int y) const { return m_kinds[static_cast<size_t>(x)][static_cast<size_t>(y)]; }
    int LevelOf(int x, int y) const { return m_levels[static_cast<size_t>(x)][static_cast<size_t>(y)] - '0'; }
    bool IsRoad(int x, int y) const;
    bool IsPlot(int x, int y) const;        // for a building
    bool HasRoadBehind(int x, int y) const; // people pass behind the cell
    bool IsNearTown(int x, int y, int32_t level) const;

private:
    std::vector<std::string_view> m_kinds, m_levels; // point into the text, which stays loaded
};

} // namespace Gui::Town
