#pragma once

#include "framework/BaseBehaviour.h"

#include <vector>

namespace CoreManager::Skill {
struct CharacterSpSkillMainMasterModel;
}

namespace Gui {

// Shows how long a unit waits between two uses of a special skill: the fewer marks, the faster. In scene
// files it is the part skill/WaitGauge.
class SpSkillActionWaitTimeGauge : public Core::BaseBehaviour {
    COMPONENT(SpSkillActionWaitTimeGauge)
public:
    void SetGauge(const CoreManager::Skill::CharacterSpSkillMainMasterModel* skill); // null hides it

private:
    std::vector<Engine::Ref<Engine::SceneObject>> m_gauges;
};

} // namespace Gui
