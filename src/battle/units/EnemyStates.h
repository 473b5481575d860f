#pragma once

#include "battle/StateMachine.h"
#include "battle/units/UnitTypes.h"

#include <map>

namespace Gui::Battle {

class EnemyController;

// What an enemy proper does in each of its states. It strikes more simply than a character: one hit a blow.
std::map<ActionState, Engine::Ptr<State<EnemyController>>> CreateEnemyStates();

} // namespace Gui::Battle
