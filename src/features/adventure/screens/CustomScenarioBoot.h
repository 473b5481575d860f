#pragma once

#include "framework/GameBaseView.h"

namespace Gui::Adventure {

class CustomScenarioMainGame;
class StoryPlayer;

// The root of the story scene: loads the story behind the loading window, then starts it and finally ends it.
class CustomScenarioBoot : public Core::GameBaseView {
    COMPONENT(CustomScenarioBoot)
public:
    void StartView() override;

private:
    Engine::Routine CoUpdate();
    void OnCloseMainGame();

    Engine::Ref<StoryPlayer> engine;
    Engine::Ref<CustomScenarioMainGame> mainGame;
};

} // namespace Gui::Adventure
