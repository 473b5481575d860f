#pragma once

#include "framework/BaseBehaviour.h"

namespace Gui {

// A mark that is on or off, such as the dot of a page.
class ImageToggleViewHandler : public Core::BaseBehaviour {
    COMPONENT(ImageToggleViewHandler)
public:
    void ActiveToggle(bool isOn);

private:
    Engine::Ref<Engine::SceneObject> m_switchOn;
};

} // namespace Gui
