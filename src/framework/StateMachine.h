#pragma once

#include "engine/Ptr.h"

namespace Gui::Utils {

template <class EntityType> class State {
public:
    virtual ~State() = default;
    virtual void Enter(EntityType&) {}
    virtual void Execute(EntityType&) {}
    virtual void Exit(EntityType&) {}

protected:
    State() = default;
};

// Holds the current state of an entity. The entity must outlive the machine.
template <class EntityType, class StateClass = State<EntityType>> class StateMachine {
public:
    explicit StateMachine(EntityType& entity) : m_entity(entity) {}

    // Exits the old state and enters the new one, even if they are the same. Only then does the new one
    // become current. A null state leaves the machine without a state.
    void ChangeState(Engine::Ptr<StateClass> state) {
        if (const Engine::Ptr<StateClass> old = m_current) old->Exit(m_entity);
        if (state) state->Enter(m_entity);
        m_current = std::move(state);
    }

    void Update() {
        if (const Engine::Ptr<StateClass> state = m_current) state->Execute(m_entity);
    }

    const Engine::Ptr<StateClass>& Current() const { return m_current; }

private:
    EntityType& m_entity;
    Engine::Ptr<StateClass> m_current;
};

} // namespace Gui::Utils
