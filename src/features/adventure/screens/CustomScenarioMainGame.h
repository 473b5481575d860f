#pragma once

#include "framework/GameBaseView.h"

namespace Engine {
class Toggle;
}

namespace Gui::Adventure {

class StoryPlayer;

// The running story and its buttons.
class CustomScenarioMainGame : public Core::GameBaseView {
    COMPONENT(CustomScenarioMainGame)
public:
    void OpenStartGame(Callback closed);
    void OnLateUpdate() override;

private:
    void Close(); // runs once, although the scene stays for a while

    Engine::Ref<StoryPlayer> engine;
    Engine::Ref<Engine::SceneObject> buttons;
    Engine::Ref<Engine::Toggle> checkSkip, checkAuto;
    Callback m_closed; // null before the story starts and after it has ended
};

} // namespace Gui::Adventure
