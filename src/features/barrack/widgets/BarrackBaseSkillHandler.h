#pragma once

#include "framework/BaseBehaviour.h"

#include <string>

namespace Engine {
class Button;
class Image;
class Label;
} // namespace Engine

namespace CoreManager::Skill {
struct CharacterSpSkillMainMasterModel;
}
namespace Gui {
class SpSkillActionWaitTimeGauge;
}

namespace Gui::Barrack {

// A slot for one of a character's skills (the part barrack/SkillSlot). Shows the skill, or what unlocks it.
class BarrackBaseSkillHandler : public Core::BaseBehaviour {
    COMPONENT(BarrackBaseSkillHandler)
public:
    void ActiveItem(bool isActive);
    // For a special skill, also shows how long the character waits between two uses.
    void ShowSkill(const std::string& name, const std::string& level, const std::string& description,
                   const CoreManager::Skill::CharacterSpSkillMainMasterModel* special = nullptr);
    void ShowProgress(float share); // on the way to its next level
    void ShowLocked(const std::string& status, const std::string& whatUnlocks);
    void SetTap(Callback tapped); // null: can't be tapped

private:
    Engine::Ref<Engine::SceneObject> m_skillUnlockedParent, m_skillLocked, m_tapMark, m_gauge;
    Engine::Ref<Engine::Image> m_skillGauge;
    Engine::Ref<Engine::Label> m_skillName, m_LevelText, m_skillDescription, m_lockStatus,
        m_skillUnlockDescription;
    Engine::Ref<SpSkillActionWaitTimeGauge> m_skillActionWaitTimeGauge;
    Engine::Ref<Engine::Button> m_TapSkill;
};

} // namespace Gui::Barrack
