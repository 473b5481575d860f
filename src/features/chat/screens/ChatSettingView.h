#pragma once

#include "framework/BaseBehaviour.h"

namespace Engine {
class Button;
}
namespace Gui {
class TogglePair;
class UITabButtonController;
} // namespace Gui

namespace Gui::Chat {

// The chat settings: connection on or off, the public channel, and a button for the ignore list.
class ChatSettingView : public Core::BaseBehaviour {
    COMPONENT(ChatSettingView)
public:
    void OpenWindow(Callback openIgnoreList, Callback closed);

    void OnCreated() override;

private:
    void CloseWindow();

    Engine::Ref<Engine::SceneObject> m_shade;
    Engine::Ref<TogglePair> m_connect;
    Engine::Ref<UITabButtonController> m_channels;
    Engine::Ref<Engine::Button> m_ignoreListButton, m_closeButton;
    Callback m_openIgnoreList, m_closed;
};

} // namespace Gui::Chat
