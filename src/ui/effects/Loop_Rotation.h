#pragma once

#include "engine/Math.h"
#include "engine/stage/Component.h"

namespace Gui {

// Rotates its object continuously.
class Loop_Rotation : public Engine::Component {
    COMPONENT(Loop_Rotation)
public:
    Engine::Vector3 angle; // degrees per second

    void OnUpdate() override;
};

} // namespace Gui
