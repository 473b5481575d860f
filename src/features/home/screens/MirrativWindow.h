#pragma once

#include "ui/PopupWindowBase.h"

namespace Gui {

// Links to the live-streaming pages: one for watching other players, one for broadcasting.
class MirrativWindow : public PopupWindowBase {
    COMPONENT(MirrativWindow)
public:
    void OnCreated() override;

private:
    Engine::Ref<Engine::Button> m_viewingMirrativButton, m_deliveryMirrativButton;
};

} // namespace Gui
