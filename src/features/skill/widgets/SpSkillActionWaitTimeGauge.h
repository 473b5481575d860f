#pragma once

#include "framework/BaseBehaviour.h"

#include <vector>

namespace CoreManager::Skill {
struct CharacterSpSkillMainMasterModel;
}

namespace Gui {

// How long a special skill makes its owner wait: the fewer marks, the faster (the part skill/WaitGauge).
class SpSkillActionWaitTimeGauge : public Core::BaseBehaviour {
    COMPONENT(SpSkillActionWaitTimeGauge)
public:
    void SetGauge(const CoreManager::Skill::CharacterSpSkillMainMasterModel* skill); // null hides it

private:
    std::vector<Engine::Ref<Engine::SceneObject>> m_gauges;
};

} // namespace Gui
