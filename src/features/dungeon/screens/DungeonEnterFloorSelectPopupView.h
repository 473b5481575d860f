#pragma once

#include "framework/BaseBehaviour.h"

namespace Engine {
class Button;
class Label;
} // namespace Engine

namespace Gui {
class CountPicker;
}

namespace Gui::Dungeon {

// Asks on which floor to start, up to the deepest one that the player has reached.
class DungeonEnterFloorSelectPopupView : public Core::BaseBehaviour {
    COMPONENT(DungeonEnterFloorSelectPopupView)
public:
    void OnCreated() override;
    void OpenPopup(int32_t deepestFloor, std::function<void(int32_t floor)> chosen);

private:
    void ClosePopup();

    Engine::Ref<Engine::SceneObject> m_window;
    Engine::Ref<Engine::Label> m_titleText;
    Engine::Ref<CountPicker> m_selectFloor;
    Engine::Ref<Engine::Button> m_returnButton, m_confirmButton;
    std::function<void(int32_t floor)> m_actionCallback;
};

} // namespace Gui::Dungeon
