#pragma once

#include "battle/StateMachine.h"
#include "battle/units/UnitTypes.h"

#include <map>

namespace Gui::Battle {

class ArmyController;

// Creates the states of a character. Each ends by itself; BattleCharaActionManager decides what comes next.
std::map<ActionState, Engine::Ptr<State<ArmyController>>> CreateArmyStates();

} // namespace Gui::Battle
