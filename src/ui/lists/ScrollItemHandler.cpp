#include "ui/lists/ScrollItemHandler.h"

namespace Gui {

COMPONENT_TYPE(ScrollItemHandler, Core::BaseBehaviour);

} // namespace Gui
