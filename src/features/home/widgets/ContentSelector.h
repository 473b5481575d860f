#pragma once

#include "framework/BaseBehaviour.h"

namespace Engine {
class Button;
}

namespace Gui {

// A choice of what to play next, over whatever screen the menu bar stands on. A tap beside it closes it. What
// it tells changes with the time, so it looks again every second.
class ContentSelector : public Core::BaseBehaviour {
    COMPONENT(ContentSelector)
public:
    void CloseWindow();
    void Hide(); // at once

    void OnCreated() override;

protected:
    void Show(bool isPopup); // or at full size at once
    virtual void UpdateCountDown() {}

    // To a screen in place of all that the menu bar leads to. One that doesn't exist leaves all as it is.
    void MoveTo(const std::string& sceneName, Callback leaving = {});

    Engine::Ref<Engine::SceneObject> m_window;

private:
    Engine::Ref<Engine::Button> m_tapBG;
    Engine::Tween m_movement;
};

} // namespace Gui
