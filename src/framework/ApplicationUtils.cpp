#include "framework/ApplicationUtils.h"

namespace Core {

COMPONENT_TYPE(ApplicationUtils, BaseBehaviour);

} // namespace Core
