#pragma once

#include "framework/BaseBehaviour.h"

namespace Gui {
class ChangeNameView;
}

namespace Gui::Tutorial {

// Leads through the first part of the tutorial, up to the town: the player's name, the prologue, and one
// battle per step on the quest map. The next step is always read from the player's data, so that the tutorial
// resumes where it was after a restart.
class TutorialView : public Core::BaseBehaviour {
    COMPONENT(TutorialView)
public:
    void InitializeFromService();

private:
    Engine::Routine FirstStepFlow();
    void FirstNameInput(const Callback& entered);
    void GoToQuest();
    Engine::Routine QuestLoadedCallback();
    void GoToTown(); // after the current story, if one is playing
    static void OpenTips();
    static void BackToHome();

    Engine::Ref<Engine::SceneObject> nameRoot;
    Engine::Ref<ChangeNameView> nameInput;
};

} // namespace Gui::Tutorial
