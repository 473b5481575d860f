#pragma once

#include "framework/GameBaseView.h"

#include <string>

namespace Engine {
class Button;
}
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
    void Load();
    static void OpenLink(const std::string& address);

    Engine::Ref<CommonHeaderCanvasView> m_commonHeaderView;
    Engine::Ref<WebViewController> m_page;
    Engine::Ref<Engine::SceneObject> m_failure;
    Engine::Ref<Engine::Button> m_retry;
};

} // namespace Gui::Information
