#pragma once

#include "ui/windows/FilterWindowController.h"

namespace Gui {

class UITabButtonController;

// The window that filters a list of equipment by battle type and by state. Each state has a tab; the objects
// of the tabs are called "0", "1", ...
class EquipFilterWindowController : public FilterWindowController {
    COMPONENT(EquipFilterWindowController)
public:
    // The last tab shows all states.
    void SetStateTabs(FilterType type, const std::vector<std::string>& names);

    void OnClickStateButton(int32_t state);
    void OnClickResetButton() override;

private:
    void SelectTab(int32_t state);

    Engine::Ref<UITabButtonController> m_StateTabController;
    int32_t m_tabCount = 0;
};

} // namespace Gui
