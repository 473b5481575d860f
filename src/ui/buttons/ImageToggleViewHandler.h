#pragma once

#include "framework/BaseBehaviour.h"

namespace Gui {

// An indicator that is on or off, such as the dot for a page.
class ImageToggleViewHandler : public Core::BaseBehaviour {
    COMPONENT(ImageToggleViewHandler)
public:
    void ActiveToggle(bool isOn);

private:
    Engine::Ref<Engine::SceneObject> m_switchOn;
};

} // namespace Gui
