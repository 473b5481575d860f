#include "features/equipment/widgets/EquipFilterSortController.h"

#include "engine/stage/SceneObject.h"
#include "features/equipment/widgets/EquipFilterWindowController.h"

#include <stdexcept>

namespace Gui {

COMPONENT_TYPE(EquipFilterSortController, FilterSortBar);

void EquipFilterSortController::Initiallize(Callback changeCallBack,
                                            const std::vector<std::string>& sortTitles,
                                            int32_t defaultSortIndex,
                                            Engine::Ref<Engine::SceneObject> baseWindow, FilterType type) {
    m_filterController->Host().GetComponent<EquipFilterWindowController>()->SetStateTabs(
        type, GetFilterNameList(type));
    FilterSortBar::Initiallize(std::move(changeCallBack), sortTitles, defaultSortIndex, baseWindow);
}

std::vector<std::string> EquipFilterSortController::GetFilterNameList(FilterType type) {
    switch (type) {
    case FilterType::Create:
        return {"製造中", "製造可能", "すべて"};
    case FilterType::Equip:
        return {"装備中", "装備なし", "すべて"};
    case FilterType::BarrackEquip:
        return {"装備中", "装備なし", "アーツ取得済", "アーツ未取得", "すべて"};
    case FilterType::Default:
        break;
    }
    throw std::invalid_argument("Invalid FilterType select.");
}

} // namespace Gui
