#include "ui/CountdownLabel.h"

#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "framework/ServerTimer.h"

namespace Gui {

COMPONENT_TYPE(CountdownLabel, Core::BaseBehaviour);

void CountdownLabel::Start(std::string until, TextOf textOf, Callback atEnd) {
    m_until = std::move(until);
    m_textOf = std::move(textOf);
    m_atEnd = std::move(atEnd);
    m_shown = -1;
    if (!m_until.empty())
        Host().GetComponent<Engine::Label>()->SetText(
            m_textOf(Core::ServerTimer::Instance()->GetSecondsUntil(m_until)));
}

void CountdownLabel::Stop() {
    m_until.clear();
    m_atEnd = nullptr;
}

void CountdownLabel::OnUpdate() {
    if (m_until.empty()) return;
    const int32_t left = Core::ServerTimer::Instance()->GetSecondsUntil(m_until);
    if (left != m_shown) Host().GetComponent<Engine::Label>()->SetText(m_textOf(left));
    m_shown = left;
    if (left > 0) return;
    const Callback atEnd = std::move(m_atEnd);
    Stop();
    if (atEnd) atEnd();
}

std::string CountdownLabel::HoursMinutesSeconds(int32_t secondsLeft) {
    return Engine::Format("{0:00}:{1:00}:{2:00}", secondsLeft / 3600, secondsLeft / 60 % 60,
                          secondsLeft % 60);
}

} // namespace Gui
