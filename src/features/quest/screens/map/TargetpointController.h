#pragma once

#include "framework/BaseBehaviour.h"

namespace Gui::Quest {

// The marker over the quest to play next.
class TargetpointController : public Core::BaseBehaviour {
    COMPONENT(TargetpointController)
public:
    void OpenTargetPoint(Engine::Vector3 place);
    void CloseTargetPoint();

private:
    Engine::Ref<Engine::SceneObject> m_targetPoint;
};

} // namespace Gui::Quest
