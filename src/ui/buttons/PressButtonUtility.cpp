#include "ui/buttons/PressButtonUtility.h"

#include "engine/time/Clock.h"

namespace Gui {
namespace {

constexpr float TapIntervalAction = 0.3f;

} // namespace

COMPONENT_TYPE(PressButtonUtility, Core::BaseBehaviour);

void PressButtonUtility::ResetInfo() {
    m_onPressAction = nullptr;
    m_isPressed = false;
}

void PressButtonUtility::OnPress(const Engine::Pointer&) {
    m_isPressed = true;
    m_repeats = 0;
    Act();
}

void PressButtonUtility::OnUpdate() {
    if (m_onPressAction && m_isPressed && m_nextTime < Engine::Clock::RealSeconds()) {
        ++m_repeats;
        Act();
    }
}

void PressButtonUtility::Act() {
    m_nextTime = Engine::Clock::RealSeconds() + TapIntervalAction;
    const Callback action = m_onPressAction; // a copy: it may hide the button, which clears the original
    if (action) action();
}

} // namespace Gui
