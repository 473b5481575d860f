#include "features/character/widgets/CharaFilterSortController.h"

namespace Gui {

COMPONENT_TYPE(CharaFilterSortController, FilterSortBar);

void CharaFilterSortController::SetFilterBy(Core::BattleActionType battleType) {
    m_filterController->InitializeBy(battleType);
}

void CharaFilterSortController::ResetFilter() {
    m_filterController->ResetAll();
}

} // namespace Gui
