#pragma once

#include "framework/BaseBehaviour.h"

namespace Engine {
class Button;
}

namespace Gui {

// A popup to choose what to play next, shown over the current screen. A tap outside closes it. Its countdowns
// are updated every second.
class ContentSelector : public Core::BaseBehaviour {
    COMPONENT(ContentSelector)
public:
    void CloseWindow();
    void Hide(); // without animation

    void OnCreated() override;

protected:
    void Show(bool isPopup); // false: without animation
    virtual void UpdateCountDown() {}

    // Opens the scene in place of all screens but home. If it doesn't exist, only a message says so.
    void MoveTo(const std::string& sceneName, Callback leaving = {});

    Engine::Ref<Engine::SceneObject> m_window;

private:
    Engine::Ref<Engine::Button> m_tapBG;
    Engine::Tween m_movement;
};

} // namespace Gui
