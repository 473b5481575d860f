#include "features/barrack/widgets/BarrackBaseSkillHandler.h"

#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/widgets/Button.h"
#include "features/skill/widgets/SpSkillActionWaitTimeGauge.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackBaseSkillHandler, Core::BaseBehaviour, FIELD("open", m_skillUnlockedParent),
               FIELD("locked", m_skillLocked), FIELD("name", m_skillName), FIELD("level", m_LevelText),
               FIELD("description", m_skillDescription), FIELD("status", m_lockStatus),
               FIELD("unlock", m_skillUnlockDescription), FIELD("tap", m_TapSkill),
               FIELD("tapMark", m_tapMark), FIELD("wait", m_skillActionWaitTimeGauge),
               FIELD("gauge", m_gauge), FIELD("progress", m_skillGauge));

void BarrackBaseSkillHandler::ActiveItem(bool isActive) {
    Host().SetActive(isActive);
}

void BarrackBaseSkillHandler::ShowSkill(const std::string& name, const std::string& level,
                                        const std::string& description,
                                        const CoreManager::Skill::CharacterSpSkillMainMasterModel* special) {
    ActiveItem(true);
    m_skillUnlockedParent->SetActive(true);
    m_skillLocked->SetActive(false);
    m_skillName->SetText(name);
    m_LevelText->SetText(level);
    m_skillDescription->SetText(description);
    m_skillActionWaitTimeGauge->SetGauge(special);
    m_gauge->SetActive(false);
}

void BarrackBaseSkillHandler::ShowProgress(float share) {
    m_gauge->SetActive(true);
    m_skillGauge->SetFill(share);
}

void BarrackBaseSkillHandler::ShowLocked(const std::string& status, const std::string& whatUnlocks) {
    ActiveItem(true);
    m_skillUnlockedParent->SetActive(false);
    m_skillLocked->SetActive(true);
    m_lockStatus->SetText(status);
    m_skillUnlockDescription->SetText(whatUnlocks);
}

void BarrackBaseSkillHandler::SetTap(Callback tapped) {
    m_TapSkill->Clicked.RemoveAll();
    m_TapSkill->SetInteractable(static_cast<bool>(tapped));
    m_tapMark->SetActive(static_cast<bool>(tapped));
    if (tapped) Listen(m_TapSkill, std::move(tapped));
}

} // namespace Gui::Barrack
