#pragma once

#include "framework/BaseBehaviour.h"

namespace Gui {
class ChangeNameView;
}

namespace Gui::Tutorial {

// Leads through the first steps, as far as they are taken on the quest map: a name, the prologue, and a
// battle a step. What comes next is always read from the player's record, so that a game that was closed goes
// on where it was.
class TutorialView : public Core::BaseBehaviour {
    COMPONENT(TutorialView)
public:
    void InitializeFromService();

private:
    Engine::Routine FirstStepFlow();
    void FirstNameInput(const Callback& entered);
    void GoToQuest();
    Engine::Routine QuestLoadedCallback();
    void LeaveForTheTown(); // when a story is told over the quests, after that
    static void OpenTips();
    static void BackToHome();

    Engine::Ref<Engine::SceneObject> nameRoot;
    Engine::Ref<ChangeNameView> nameInput;
};

} // namespace Gui::Tutorial
