#pragma once

#include "framework/BaseBehaviour.h"

namespace Gui::Quest {

// A marker on a map, such as the one over the quest to play next.
class TargetpointController : public Core::BaseBehaviour {
    COMPONENT(TargetpointController)
public:
    void OpenTargetPoint(Engine::Vector3 place);
    void CloseTargetPoint();

private:
    Engine::Ref<Engine::SceneObject> m_targetPoint;
};

} // namespace Gui::Quest
