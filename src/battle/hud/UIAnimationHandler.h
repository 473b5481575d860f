#pragma once

#include "engine/stage/Component.h"

namespace Gui::Battle {

// For animations of the HUD that end with their own object, or with the one above it. Their events call these
// by name.
class UIAnimationHandler : public Engine::Component {
    COMPONENT(UIAnimationHandler)
public:
    void DestroyObject();
    void DestroyParentObject();
    void DisableObject();
    void DisableParentObject();
};

} // namespace Gui::Battle
