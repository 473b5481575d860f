#include "framework/BaseBehaviour.h"

namespace Core {

COMPONENT_TYPE(BaseBehaviour, Engine::Component);

} // namespace Core
