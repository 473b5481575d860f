#pragma once

#include "ui/PopupWindowBase.h"

#include <cstdint>
#include <vector>

namespace Gui::Mission {

struct UISelectEventMissionModel {
    int32_t EventBaseId = 0;
    bool ReceivingPossibility = false; // it is over, but its rewards can still be collected; not in use yet
};

// Lets the player choose the missions of one current event, or of all events.
class SelectEventTypePopupController : public PopupWindowBase {
    COMPONENT(SelectEventTypePopupController)
public:
    using Chosen = std::function<void(int32_t eventBaseId)>; // 0: all

    void InitializeSelectEventPopup(const std::vector<UISelectEventMissionModel>& events, Chosen callback);

private:
    void SetButton(size_t index, const std::string& label, int32_t eventBaseId, const Chosen& callback);

    std::vector<Engine::Ref<Engine::Button>> m_buttonList; // the last visible one is for all events
};

} // namespace Gui::Mission
