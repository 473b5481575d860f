#include "engine/draw/Glow.h"

namespace Engine {

COMPONENT_TYPE(Glow, Component, OPTIONAL_FIELD("intensity", m_intensity));

} // namespace Engine
