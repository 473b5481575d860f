#pragma once

#include "engine/stage/Component.h"

namespace Core {

// What nearly every view, popup, list cell and service of the game is.
class BaseBehaviour : public Engine::Component {
    COMPONENT(BaseBehaviour)
};

} // namespace Core
