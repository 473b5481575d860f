#pragma once

#include "engine/stage/Component.h"

namespace Gui {

// Lets the particles on its object fly on while the game is paused.
class UnscaleTimeParticle : public Engine::Component {
    COMPONENT(UnscaleTimeParticle)
public:
    void OnUpdate() override;
};

} // namespace Gui
