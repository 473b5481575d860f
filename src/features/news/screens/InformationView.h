#pragma once

#include "framework/GameBaseView.h"

namespace Gui {
class CommonHeaderCanvasView;
class WebViewController;
} // namespace Gui

namespace Gui::Information {

class InformationView : public Core::GameBaseView {
    COMPONENT(InformationView)
public:
    void InitiallizeFromService();

private:
    Engine::Ref<CommonHeaderCanvasView> m_commonHeaderView;
    Engine::Ref<WebViewController> m_page;
};

} // namespace Gui::Information
