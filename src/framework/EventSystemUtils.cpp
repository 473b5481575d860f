#include "framework/EventSystemUtils.h"

#include "engine/input/InputDispatcher.h"

namespace Gui {

COMPONENT_TYPE(EventSystemUtils, Core::BaseBehaviour);

InputLock InputLock::Take() {
    InputLock lock;
    // A pointer to a pointer, so that releasing one copy of the lock releases them all.
    lock.m_inputBlock =
        std::make_shared<std::shared_ptr<void>>(Engine::InputDispatcher::Instance().BlockInput());
    return lock;
}

void InputLock::Release() {
    if (m_inputBlock) m_inputBlock->reset();
}

void EventSystemUtils::OpenAllLocks() {
    Engine::InputDispatcher::Instance().UnblockInput();
    SetEventSystem(true);
}

void EventSystemUtils::SetEventSystem(bool isActive) {
    Engine::InputDispatcher::Instance().SetOn(isActive);
}

bool EventSystemUtils::IsActiveEventSystem() const {
    return Engine::InputDispatcher::Instance().IsOn();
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
    constexpr float ReadyToAppear = 0.9f; // where a load pauses until its scene may appear
    self->SetEventSystem(false);
    operation->SetActivationAllowed(false);
    while (operation->Progress() < ReadyToAppear) co_await Engine::NextFrame();
    operation->SetActivationAllowed(true);
    self->SetEventSystem(true);
}

Engine::Subscription UiEventExtensions::AddListenerCheckEventSystem(Engine::Event<>& self,
                                                                    Engine::Ref<Engine::Object> owner,
                                                                    std::function<void()> call) {
    return self.Add(owner, [call = std::move(call)] {
        if (EventSystemUtils::Instance()->IsActiveEventSystem()) call();
    });
}

bool UiEventUtils::IsPointerOverObject() {
    const Engine::InputDispatcher& dispatcher = Engine::InputDispatcher::Instance();
    const auto isOver = [&](const auto& touch) { return dispatcher.IsOverWidget(touch.Id); };
    return dispatcher.IsOn() && (dispatcher.IsOverWidget(Engine::Pointer::Mouse) ||
                                 std::ranges::any_of(dispatcher.Touches(), isOver));
}

} // namespace Gui
