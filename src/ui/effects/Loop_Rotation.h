#pragma once

#include "engine/Math.h"
#include "engine/stage/Component.h"

namespace Gui {

// Turns its object on and on.
class Loop_Rotation : public Engine::Component {
    COMPONENT(Loop_Rotation)
public:
    Engine::Vector3 angle; // degrees a second

    void OnUpdate() override;
};

} // namespace Gui
