#include "ui/animation/AnimatorEventReceiver.h"

namespace Gui::Utils {

COMPONENT_TYPE(AnimatorEventReceiver, Engine::Component);

} // namespace Gui::Utils
