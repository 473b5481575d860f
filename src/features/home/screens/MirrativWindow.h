#pragma once

#include "ui/PopupWindowBase.h"

namespace Gui {

// Leads to the pages on which players show each other their game.
class MirrativWindow : public PopupWindowBase {
    COMPONENT(MirrativWindow)
public:
    void OnCreated() override;

private:
    Engine::Ref<Engine::Button> m_viewingMirrativButton, m_deliveryMirrativButton;
};

} // namespace Gui
