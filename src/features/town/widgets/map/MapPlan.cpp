#include "features/town/widgets/map/MapPlan.h"

#include "engine/assets/Resources.h"
#include "engine/assets/TextAsset.h"
#include "features/town/widgets/map/GridManager.h"

#include <algorithm>
#include <stdexcept>

namespace Gui::Town {
namespace {

constexpr int Rows = GridManager::maxGridWidth, Columns = GridManager::maxGridHeight;
constexpr int WildLand = 2; // cells around the town

} // namespace

MapPlan::MapPlan() {
    const auto text = Engine::Resources::Load<Engine::TextAsset>("Map/Map/plan");
    if (!text) throw std::runtime_error("the town plan is missing");
    std::string_view rest = text->Text();
    while (!rest.empty()) {
        const std::string_view line = rest.substr(0, rest.find('\n'));
        rest.remove_prefix(std::min(rest.size(), line.size() + 1));
        if (line.size() != Columns) continue; // a comment
        std::vector<std::string_view>& block = m_kinds.size() < Rows ? m_kinds : m_levels;
        block.push_back(line);
    }
    if (m_levels.size() != Rows) throw std::runtime_error("the town plan is incomplete");
}

bool MapPlan::IsRoad(int x, int y) const {
    constexpr std::string_view Roads = "#slx";
    return Roads.find(KindOf(x, y)) != Roads.npos;
}

bool MapPlan::IsPlot(int x, int y) const {
    return KindOf(x, y) == 'P' || KindOf(x, y) == 'L';
}

bool MapPlan::HasRoadBehind(int x, int y) const {
    return (x > 0 && IsRoad(x - 1, y)) || (y > 0 && IsRoad(x, y - 1));
}

bool MapPlan::IsNearTown(int x, int y, int32_t level) const {
    for (int row = std::max(0, x - WildLand); row <= std::min(Rows - 1, x + WildLand); ++row)
        for (int column = std::max(0, y - WildLand); column <= std::min(Columns - 1, y + WildLand); ++column)
            if (LevelOf(row, column) <= level) return true;
    return false;
}

} // namespace Gui::Town
