#pragma once

// The game does not use this file yet.

#include "engine/draw/Graphic.h"

#include <vector>

namespace Gui {

// Colours all pictures and texts of a group at once.
class GraphicColorGroup : public Engine::Component {
    COMPONENT(GraphicColorGroup)
public:
    void Initialize(); // if the scene lists no graphics, uses all below this object, even hidden ones
    void SetColor(Engine::Colour colour);

private:
    std::vector<Engine::Ref<Engine::Graphic>> _graphics;
    std::vector<Engine::Ref<Engine::SceneObject>> _ignoreMembers; // keep their own colour
};

} // namespace Gui
