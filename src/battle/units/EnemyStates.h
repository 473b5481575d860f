#pragma once

#include "battle/StateMachine.h"
#include "battle/units/UnitTypes.h"

#include <map>

namespace Gui::Battle {

class EnemyController;

// Creates the states of a monster or boss. Unlike a character, it only hits once per attack.
std::map<ActionState, Engine::Ptr<State<EnemyController>>> CreateEnemyStates();

} // namespace Gui::Battle
