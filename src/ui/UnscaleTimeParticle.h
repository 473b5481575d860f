#pragma once

#include "engine/stage/Component.h"

namespace Gui {

// Keeps the particles on its object moving while the game is paused.
class UnscaleTimeParticle : public Engine::Component {
    COMPONENT(UnscaleTimeParticle)
public:
    void OnUpdate() override;
};

} // namespace Gui
