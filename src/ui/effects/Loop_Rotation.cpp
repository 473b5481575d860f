#include "ui/effects/Loop_Rotation.h"

#include "engine/stage/SceneObject.h"
#include "engine/time/Clock.h"

namespace Gui {

COMPONENT_TYPE(Loop_Rotation, Engine::Component, FIELD("angle", angle));

void Loop_Rotation::OnUpdate() {
    Host().SetLocalRotation(Host().LocalRotation() + angle * Engine::Clock::GameStep());
}

} // namespace Gui
