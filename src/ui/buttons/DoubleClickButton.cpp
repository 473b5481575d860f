#include "ui/buttons/DoubleClickButton.h"

#include "engine/time/Clock.h"
#include "framework/EventSystemUtils.h"

namespace Gui {

COMPONENT_TYPE(DoubleClickButton, Engine::Button, FIELD("doubleClickTime", m_doubleClickTime),
               FIELD("oneClicks", m_oneClicks), FIELD("doubleClicks", m_doubleClicks));

void DoubleClickButton::OnEnabled() {
    Button::OnEnabled();
    UiEventExtensions::AddListenerCheckEventSystem(Clicked, this, [this] { DoubleClicked(); });
}

void DoubleClickButton::OnDisabled() {
    Button::OnDisabled();
    Clicked.RemoveAll();
}

// Called at every click. The first of two also counts as a single one.
void DoubleClickButton::DoubleClicked() {
    const double now = Engine::Clock::GameSeconds();
    const bool isSecond = static_cast<float>(now - m_lastClickTime) < m_doubleClickTime;
    if (!isSecond) m_lastClickTime = now;
    const Engine::Ref<DoubleClickButton> self(this);
    Engine::PerformAll(isSecond ? m_doubleClicks : m_oneClicks);
    if (self) // the calls may have destroyed this button
        (isSecond ? OnDoubleClick : OnOneClick).Fire();
}

} // namespace Gui
