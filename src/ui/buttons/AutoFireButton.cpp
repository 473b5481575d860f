#include "ui/buttons/AutoFireButton.h"

#include "engine/Log.h"
#include "engine/input/InputDispatcher.h"
#include "engine/stage/SceneObject.h"
#include "engine/widgets/Button.h"

namespace Gui {

COMPONENT_TYPE(AutoFireButton, Engine::Component);

void AutoFireButton::OnCreated() {
    m_button = Host().GetComponent<Engine::Button>();
    if (m_button) return;
    Engine::Log::Error("AutoFireButton can't find Button @ " + Host().Name());
    Destroy();
}

void AutoFireButton::OnPress(const Engine::Pointer&) {
    m_repeatRoutine.Stop();
    m_repeatRoutine = StartRoutine(AutoFire());
}

Engine::Routine AutoFireButton::AutoFire() {
    constexpr float STARTWAIT_TIME = 0.5f, FIRESPEED_TIME = 0.05f;
    co_await Engine::Seconds(STARTWAIT_TIME);
    while (m_button->Reacts() && Engine::InputDispatcher::Instance().Touches().size() <= 1) {
        m_button->Press();
        co_await Engine::Seconds(FIRESPEED_TIME);
    }
}

} // namespace Gui
