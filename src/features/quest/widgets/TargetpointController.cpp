#include "features/quest/widgets/TargetpointController.h"

#include "engine/stage/SceneObject.h"

namespace Gui::Quest {

COMPONENT_TYPE(TargetpointController, Core::BaseBehaviour, FIELD("marker", m_targetPoint));

void TargetpointController::OpenTargetPoint(Engine::Vector3 place) {
    m_targetPoint->SetWorldPosition(place);
    m_targetPoint->SetActive(true);
}

void TargetpointController::CloseTargetPoint() {
    m_targetPoint->SetActive(false);
}

} // namespace Gui::Quest
