#pragma once

#include "framework/BaseBehaviour.h"

namespace Engine {
class Button;
}

namespace Gui {
class ImageScroll;
}

namespace Gui::Barrack {

// The barrack's menu, to which its pages return.
class BarrackTopView : public Core::BaseBehaviour {
    COMPONENT(BarrackTopView)
public:
    void OnCreated() override;
    void OpenBarrackTop();

private:
    Engine::Ref<Engine::SceneObject> m_window;
    Engine::Ref<Engine::Button> m_charaListButton, m_buildUpButton, m_evolutionButton, m_formationButton,
        m_sellButton, m_equipmentListButton, m_helpButton;
    Engine::Ref<ImageScroll> m_playGuideScroll;
};

} // namespace Gui::Barrack
