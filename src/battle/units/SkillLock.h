#pragma once

#include "battle/units/CharacterBase.h"

namespace Gui::Battle {

// A skill's hold on CharacterBase::ArmySkilling. Whoever goes in the middle of a skill lets go of it: nobody
// could move any more.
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
