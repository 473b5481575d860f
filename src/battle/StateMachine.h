#pragma once

#include "framework/StateMachine.h"

namespace Gui::Battle {

// A state of a battle, of a unit or of its animation. Stop ends what it has running when all is torn down,
// whether it is the current one or not.
template <class Entity> class State : public Utils::State<Entity> {
public:
    virtual void Stop(Entity&) {}
};

template <class Entity, class StateClass = State<Entity>> using StateMachine =
    Utils::StateMachine<Entity, StateClass>;

} // namespace Gui::Battle
