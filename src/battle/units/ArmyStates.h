#pragma once

#include "battle/StateMachine.h"
#include "battle/units/UnitTypes.h"

#include <map>

namespace Gui::Battle {

class ArmyController;

// What a character does in each of its states. All end by themselves; what comes next is decided elsewhere.
std::map<ActionState, Engine::Ptr<State<ArmyController>>> CreateArmyStates();

} // namespace Gui::Battle
