#pragma once

#include "engine/time/Routine.h"

#include <functional>
#include <string>
#include <vector>

namespace Gui::Battle {

class CharacterBase;

// Runs a unit's EX skill and awakening skill at the start of a fight. Both take effect at once. For the
// player's five characters, the skills' names are also shown for a moment.
class EXSkillController {
public:
    static constexpr float ANIMATION_WAIT_TIME = 1.2f; // seconds, for all names together

    // With isPreExec, only runs abilities that weaken the EX skills of others. That round comes first.
    void Execute(CharacterBase& attacker, std::function<void()> cbEndSkill, bool isPreExec);
    void Stop(); // stops showing the names

private:
    Engine::Routine DisplaySkillNames(Engine::Ref<CharacterBase> attacker, std::vector<std::string> names);

    std::function<void()> m_onEndSkill;
    Engine::RoutineHandle m_nameRoutine;
};

} // namespace Gui::Battle
