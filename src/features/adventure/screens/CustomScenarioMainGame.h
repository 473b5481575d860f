#pragma once

#include "framework/GameBaseView.h"

namespace Engine {
class Toggle;
}

namespace Gui::Adventure {

class StoryPlayer;

// A story while it is told, with what the player can do about it.
class CustomScenarioMainGame : public Core::GameBaseView {
    COMPONENT(CustomScenarioMainGame)
public:
    void OpenStartGame(Callback closed);
    void OnLateUpdate() override;

private:
    void Close(); // once: the scene is still there for a while

    Engine::Ref<StoryPlayer> engine;
    Engine::Ref<Engine::SceneObject> buttons;
    Engine::Ref<Engine::Toggle> checkSkip, checkAuto;
    Callback m_closed; // missing before the story begins and after its end
};

} // namespace Gui::Adventure
