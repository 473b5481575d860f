#include "ui/buttons/TimedObjects.h"

#include "engine/stage/SceneObject.h"

namespace Gui {

COMPONENT_TYPE(DestroyObject, Engine::Component, FIELD("delay", m_destroyDelayTime));
COMPONENT_TYPE(DisableObjectUtils, Engine::Component, FIELD("delay", m_delayTime));

Engine::Routine DestroyObject::DestroyLater(Engine::Ref<DestroyObject> self, float seconds) {
    co_await Engine::Seconds(seconds);
    self->Host().Destroy();
}

Engine::Routine DisableObjectUtils::HideLater(Engine::Ref<DisableObjectUtils> self, float seconds) {
    co_await Engine::Seconds(seconds);
    self->Host().SetActive(false);
}

} // namespace Gui
