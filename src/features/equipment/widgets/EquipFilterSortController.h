#pragma once

#include "ui/windows/FilterSortBar.h"

namespace Gui {

// Filters and sorts a list of equipment or recipes. Each kind of list has its own part: EquipFilterSort,
// CreateFilterSort, and BarrackEquipFilterSort for the equipment that a character can wear.
class EquipFilterSortController : public FilterSortBar {
    COMPONENT(EquipFilterSortController)
public:
    void Initiallize(Callback changeCallBack, const std::vector<std::string>& sortTitles,
                     int32_t defaultSortIndex, Engine::Ref<Engine::SceneObject> baseWindow, FilterType type);

    static std::vector<std::string> GetFilterNameList(FilterType type); // labels of the state tabs
};

} // namespace Gui
