#pragma once

#include "framework/BaseBehaviour.h"

namespace Engine {
class Button;
class Toggle;
} // namespace Engine

namespace Gui {

// Asks the player to agree to the terms of service.
class TermsOfServiceView : public Core::BaseBehaviour {
    COMPONENT(TermsOfServiceView)
public:
    // One of the two actions runs once the window has closed.
    void OpenWindow(Callback okAction, Callback ngAction);

private:
    void OnOpened();
    void CloseWindow(bool isOK);

    Engine::Ref<Engine::Toggle> m_checkToggle;
    Engine::Ref<Engine::Button> m_okButton, m_ngButton, m_termsButton;
    Callback m_okAction, m_ngAction;
};

} // namespace Gui
