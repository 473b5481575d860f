#pragma once

// The game does not use this file yet.

#include "engine/stage/Component.h"
#include "engine/widgets/Button.h"

#include <functional>

namespace Gui {

// Passes on at most one tap of a button every tenth of a second, to a single listener.
class ThrottleClickButton : public Engine::Component {
    COMPONENT(ThrottleClickButton)
public:
    // Replaces the previous listener.
    void AddListener(std::function<void()> clicked) { m_clicked = std::move(clicked); }
    void RemoveListener() { m_clicked = nullptr; }
    void SetInteractable(bool value) { m_button->SetInteractable(value); }

    void OnStart() override;

private:
    void Click();

    Engine::Ref<Engine::Button> m_button;
    std::function<void()> m_clicked;
    double m_openAt = 0; // real seconds
};

} // namespace Gui
