#include "engine/stage/Component.h"

#include "engine/Guard.h"
#include "engine/stage/Stage.h"
#include "engine/time/Timers.h"

namespace Engine {

const ComponentType Component::Type{"Engine::Component", /*base=*/nullptr, /*members=*/{}, /*hooks=*/0,
                                    /*make=*/nullptr};

void Component::SetEnabled(bool enabled) {
    if (m_isEnabled == enabled) return;
    m_isEnabled = enabled;
    if (!m_host || !m_host->IsActive()) return;
    if (enabled)
        m_host->Activate(*this);
    else
        m_host->Deactivate(*this);
}

bool Component::IsActiveAndEnabled() const {
    return m_isEnabled && m_host && m_host->IsActive();
}

RoutineHandle Component::StartRoutine(Routine routine) {
    return Routines::Start(*this, std::move(routine));
}
void Component::StopAllRoutines() {
    Routines::StopAllOf(*this);
}

void Component::CallLater(float seconds, std::function<void()> call) {
    Timers::InGameTime(this, seconds, /*interval=*/0, std::move(call));
}

void Component::CallRepeatedly(float firstDelay, float interval, std::function<void()> call) {
    Timers::InGameTime(this, firstDelay, interval, std::move(call));
}

void Component::CancelCalls() {
    Timers::CancelInGameTimeOf(*this);
}

bool Component::Perform(std::string_view operation, const Argument& argument) {
    const Field* member = GetType().FindMember(operation);
    if (!member || !member->Call) return false;
    Guard(this, [&] { member->Call(*this, argument); });
    return true;
}

void Component::Destroy() {
    if (m_isToBeDestroyed) return;
    m_isToBeDestroyed = true;
    Stage::Current().m_componentsToDestroy.emplace_back(this);
}

} // namespace Engine
