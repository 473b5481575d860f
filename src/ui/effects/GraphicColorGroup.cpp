#include "ui/effects/GraphicColorGroup.h"

#include "engine/stage/SceneObject.h"

namespace Gui {

COMPONENT_TYPE(GraphicColorGroup, Engine::Component, OPTIONAL_FIELD("graphics", _graphics),
               OPTIONAL_FIELD("ignore", _ignoreMembers));

void GraphicColorGroup::Initialize() {
    if (_graphics.empty()) _graphics = Host().GetComponentsBelow<Engine::Graphic>(/*withHidden=*/true);
}

void GraphicColorGroup::SetColor(Engine::Colour colour) {
    for (const Engine::Ref<Engine::Graphic>& graphic : _graphics) {
        const bool isIgnored = std::any_of(_ignoreMembers.begin(), _ignoreMembers.end(),
                                           [&](const auto& member) { return member == &graphic->Host(); });
        if (!isIgnored) graphic->SetColour(colour);
    }
}

} // namespace Gui
