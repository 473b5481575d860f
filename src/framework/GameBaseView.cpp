#include "framework/GameBaseView.h"

namespace Core {

COMPONENT_TYPE(GameBaseView, BaseBehaviour);

} // namespace Core
