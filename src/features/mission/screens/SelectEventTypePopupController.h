#pragma once

#include "ui/PopupWindowBase.h"

#include <cstdint>
#include <vector>

namespace Gui::Mission {

// Leads to the missions of one event that runs now, or of all of them.
class SelectEventTypePopupController : public PopupWindowBase {
    COMPONENT(SelectEventTypePopupController)
public:
    using Chosen = std::function<void(int32_t eventBaseId)>; // 0: all

    void InitializeSelectEventPopup(const std::vector<int32_t>& events, Chosen callback);

private:
    void SetButton(size_t index, const std::string& label, int32_t eventBaseId, const Chosen& callback);

    std::vector<Engine::Ref<Engine::Button>> m_buttonList; // the last one that is shown stands for all events
};

} // namespace Gui::Mission
