#include "ui/EventSystemUtils.h"

#include "framework/ComponentUtils.h"

namespace Gui {

COMPONENT_TYPE(EventSystemUtils, Core::BaseBehaviour, FIELD("eventSystem", m_eventSystem));

void EventSystemUtils::SetEventSystem(bool isActive) {
    Core::ComponentUtils::SetActiveSceneObject(m_eventSystem, isActive);
}

void EventSystemUtils::StartPauseEventSystem(const std::function<void()>& act) {
    SetEventSystem(false);
    if (act) act();
}

void EventSystemUtils::StartPauseEventSystemAsync(Engine::Scenes::Operation operation) {
    StartRoutine(PauseUntilReady(this, std::move(operation)));
}

Engine::Routine EventSystemUtils::PauseUntilReady(Engine::Ref<EventSystemUtils> self,
                                                  Engine::Scenes::Operation operation) {
    self->SetEventSystem(false);
    operation->SetMayActivate(false);
    while (operation->Progress() < 0.9f) co_await Engine::NextFrame();
    operation->SetMayActivate(true);
    self->SetEventSystem(true);
}

Engine::Subscription UiEventExtensions::AddListenerCheckEventSystem(Engine::Event<>& self,
                                                                    Engine::Ref<Engine::Object> owner,
                                                                    std::function<void()> call) {
    return self.Add(owner, [call = std::move(call)] {
        if (EventSystemUtils::Instance()->IsActiveEventSystem()) call();
    });
}

} // namespace Gui
