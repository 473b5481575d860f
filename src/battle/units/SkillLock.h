#pragma once

#include "battle/units/CharacterBase.h"

namespace Gui::Battle {

// Holds CharacterBase::ArmySkilling during a skill. The destructor releases it: when a unit is destroyed in
// the middle of its skill, the others must be able to move again.
class SkillLock {
public:
    SkillLock() = default;
    SkillLock(const SkillLock&) = delete;
    SkillLock& operator=(const SkillLock&) = delete;
    ~SkillLock() { Release(); }

    void Take() { CharacterBase::ArmySkilling = m_isHeld = true; }
    void Release() {
        if (m_isHeld) CharacterBase::ArmySkilling = m_isHeld = false;
    }

private:
    bool m_isHeld = false;
};

} // namespace Gui::Battle
