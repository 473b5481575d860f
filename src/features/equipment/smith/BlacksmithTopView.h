#pragma once

#include "framework/BaseBehaviour.h"

namespace Engine {
class Button;
}

namespace Gui::Blacksmith {

// The menu of the blacksmith's three services.
class BlacksmithTopView : public Core::BaseBehaviour {
    COMPONENT(BlacksmithTopView)
public:
    void OnStart() override; // shows hints on the first visit

    void OpenBlacksmithTop();
    void ActiveBlacksmithTopView(bool isActive); // without animation

private:
    void OpenFinished();

    Engine::Ref<Engine::SceneObject> m_window;
    Engine::Ref<Engine::Button> m_equipmentDevelopmentButton, m_equipmentLevelupButton, m_sellEquipmentButton,
        m_helpButton;
    Engine::Tween m_opening;
};

} // namespace Gui::Blacksmith
