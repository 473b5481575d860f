#include "ui/animation/AnimationEventReceiver.h"

namespace Gui {

COMPONENT_TYPE(AnimationEventReceiver, Engine::Component, OPERATION(InvokeEvent), OPERATION(InvokeIntEvent),
               OPERATION(InvokeStringEvent));

} // namespace Gui
