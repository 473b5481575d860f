#pragma once

// The game does not use this file yet.

#include "engine/draw/Image.h"

namespace Gui {

// A picture whose corners can be moved independently.
class UISkewImage : public Engine::Image {
    COMPONENT(UISkewImage)
public:
    Engine::Vector3 OffsetLB, OffsetRB, OffsetLT, OffsetRT; // left and right, bottom and top

    void DrawOn(Engine::Painter& painter) override;
};

} // namespace Gui
