#pragma once

#include "framework/StateMachine.h"

namespace Gui::Battle {

// A state of a battle or a unit. Stop() ends whatever the state has running. When a battle ends, for example,
// it is called for all states, current or not.
template <class Entity> class State : public Utils::State<Entity> {
public:
    virtual void Stop(Entity&) {}
};

template <class Entity, class StateClass = State<Entity>> using StateMachine =
    Utils::StateMachine<Entity, StateClass>;

} // namespace Gui::Battle
