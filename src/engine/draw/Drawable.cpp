#include "engine/draw/Drawable.h"

namespace Engine {

COMPONENT_TYPE(Drawable, Component);

} // namespace Engine
