#pragma once

#include "framework/BaseBehaviour.h"

namespace Engine {
class Button;
class Label;
} // namespace Engine

namespace Gui::Dungeon {

// Asks on which floor to begin, among those that the player has reached.
class DungeonEnterFloorSelectPopupView : public Core::BaseBehaviour {
    COMPONENT(DungeonEnterFloorSelectPopupView)
public:
    void OnCreated() override;
    void OpenPopup(int32_t deepestFloor, std::function<void(int32_t floor)> chosen);

private:
    void UpdateFloorAndButtons();
    void Step(int32_t by);
    void ClosePopup(Callback closed = {});

    Engine::Ref<Engine::SceneObject> m_window;
    Engine::Ref<Engine::Label> m_titleText, m_selectFloorText;
    Engine::Ref<Engine::Button> m_plusButton, m_minusButton, m_returnButton, m_confirmButton;
    int32_t m_selectFloor = 1, selectableFloor = 1;
    std::function<void(int32_t floor)> m_actionCallback;
};

} // namespace Gui::Dungeon
