#include "engine/stage/Stage.h"

#include "engine/Guard.h"
#include "engine/ProgramWide.h"
#include "engine/time/Clock.h"
#include "engine/time/Timers.h"
#include "engine/time/Tween.h"

namespace Engine {

Stage::Stage() {
    Clock::Restart();
    Join(Moment::Timers, &Timers::CallDue);
    Join(Moment::Timers, &Routines::ResumeDue);
    Join(Moment::Timers, &Tweens::Advance);
}

Stage::~Stage() {
    m_scenes.EndAll();
    RemoveDestroyed();
}

Stage& Stage::Current() {
    static ProgramWide<Stage> s_stage;
    return s_stage.Get();
}

void Stage::Join(Moment moment, std::function<void()> part) {
    m_parts[static_cast<int>(moment)].push_back(std::move(part));
}

void Stage::Run(Moment moment) {
    std::deque<std::function<void()>>& parts = m_parts[static_cast<int>(moment)];
    for (size_t index = 0; index < parts.size(); ++index) Guard(nullptr, parts[index]);
}

void Stage::Step(float seconds) {
    Clock::Advance(seconds);
    Run(Moment::Results);
    m_scenes.CarryOut();
    Run(Moment::Input);
    RunStarts();
    RunHooks(m_updating, [](Component& component) { component.OnUpdate(); });
    Run(Moment::Timers);
    Run(Moment::Animation);
    Run(Moment::FirstPose);
    RunHooks(m_lateUpdating, [](Component& component) { component.OnLateUpdate(); });
    RunStarts(); // of components that have appeared since
    RemoveDestroyed();
    Run(Moment::Layout);
    Run(Moment::Drawing);
    Routines::ResumeAtEndOfFrame();
}

void Stage::RunStarts() {
    for (size_t index = 0; index < m_starting.size(); ++index) { // OnStart may add further ones
        Component& component = *m_starting[index];
        if (component.m_phase != Component::Phase::Created || !component.m_isRunning) continue;
        component.m_phase = Component::Phase::Started;
        if (component.GetType().Hooks & ComponentType::HasUpdate) m_updating.push_back(&component);
        if (component.GetType().Hooks & ComponentType::HasLateUpdate) m_lateUpdating.push_back(&component);
        Guard(&component, [&] { component.OnStart(); });
    }
    m_starting.clear();
}

template <class Hook> void Stage::RunHooks(std::vector<Component*>& components, Hook hook) {
    const size_t count = components.size();
    for (size_t index = 0; index < count; ++index) {
        Component& component = *components[index];
        if (component.m_isRunning) Guard(&component, [&] { hook(component); });
    }
}

void Stage::RemoveDestroyed() {
    while (!m_objectsToDestroy.empty() || !m_componentsToDestroy.empty()) { // hooks may destroy more
        const std::vector<Ref<SceneObject>> objects = std::exchange(m_objectsToDestroy, {});
        for (const Ref<SceneObject>& object : objects)
            if (object) object->DestroyNow();
        const std::vector<Ref<Component>> components = std::exchange(m_componentsToDestroy, {});
        for (const Ref<Component>& component : components)
            if (component) Remove(*component);
    }
    if (m_destroyed.empty()) return;

    const auto isGone = [](const Component* component) {
        return component->m_phase == Component::Phase::Gone;
    };
    std::erase_if(m_starting, isGone);
    std::erase_if(m_updating, isGone);
    std::erase_if(m_lateUpdating, isGone);
    m_destroyed.clear();
    m_scenes.m_ended.clear();
}

void Stage::Remove(Component& component) {
    SceneObject& host = component.Host();
    host.Deactivate(component);
    component.StopAllRoutines();
    const Component::Phase before = std::exchange(component.m_phase, Component::Phase::Gone);
    const bool wasCreated = before != Component::Phase::New && before != Component::Phase::Gone;
    if (wasCreated) Guard(&component, [&] { component.OnDestroyed(); });
    component.DeclareGone();
    std::erase(host.m_components, &component);
    m_destroyed.emplace_back(&component);
}

} // namespace Engine
