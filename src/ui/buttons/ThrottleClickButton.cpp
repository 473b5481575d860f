#include "ui/buttons/ThrottleClickButton.h"

#include "engine/time/Clock.h"
#include "framework/EventSystemUtils.h"

namespace Gui {
namespace {

constexpr float MinInterval = 0.1f;

} // namespace

COMPONENT_TYPE(ThrottleClickButton, Engine::Component, FIELD("button", m_button));

void ThrottleClickButton::OnStart() {
    m_button->Clicked.Add(this, [this] { Click(); });
}

void ThrottleClickButton::Click() {
    const double now = Engine::Clock::RealSeconds();
    if (now < m_openAt) return;
    m_openAt = now + MinInterval;
    const std::function<void()> clicked = m_clicked; // a copy: it may remove or replace the listener
    if (clicked && EventSystemUtils::Instance()->IsActiveEventSystem()) clicked();
}

} // namespace Gui
