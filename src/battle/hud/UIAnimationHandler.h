#pragma once

// The game does not use this file yet.

#include "engine/stage/Component.h"

namespace Gui::Battle {

// Lets HUD animations remove or hide their own object, or its parent, when they end. Animation events call
// these functions by name.
class UIAnimationHandler : public Engine::Component {
    COMPONENT(UIAnimationHandler)
public:
    void DestroyObject();
    void DestroyParentObject();
    void DisableObject();
    void DisableParentObject();
};

} // namespace Gui::Battle
