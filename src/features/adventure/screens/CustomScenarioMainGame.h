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
    // Have no caller yet. Start at a mark of the script, or replay only the scene that begins there.
    void OpenStartLabel(const std::string& mark, Callback closed);
    void OpenSceneGallery(const std::string& mark, Callback closed);
    void OnLateUpdate() override;

private:
    void Show(Callback closed);
    void Close(); // runs once, although the scene stays for a while

    Engine::Ref<StoryPlayer> engine;
    Engine::Ref<Engine::SceneObject> buttons;
    Engine::Ref<Engine::Toggle> checkSkip, checkAuto;
    Callback m_closed; // null before the story starts and after it has ended
};

} // namespace Gui::Adventure
