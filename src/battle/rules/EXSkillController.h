#pragma once

#include "engine/time/Routine.h"

#include <functional>
#include <string>
#include <vector>

namespace Gui::Battle {

class CharacterBase;

// Carries out what a unit does as a fight begins: its EX skill, then its awakening skill. Both take effect at
// once; their names are shown for a moment.
class EXSkillController {
public:
    static constexpr float ANIMATION_WAIT_TIME = 1.2f; // seconds, for all names together

    // First of all come the abilities that weaken the EX skills of others (isPreExec), and only those.
    void Execute(CharacterBase& attacker, std::function<void()> cbEndSkill, bool isPreExec);
    void Stop(); // the names

private:
    Engine::Routine DisplaySkillNames(Engine::Ref<CharacterBase> attacker, std::vector<std::string> names);

    std::function<void()> m_onEndSkill;
    Engine::RoutineHandle m_names;
};

} // namespace Gui::Battle
