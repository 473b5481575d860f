#pragma once

#include "framework/BaseBehaviour.h"
#include "records/QuestDifficulty.h"

namespace Engine {
class Button;
}

namespace Gui::Quest {

// Turns the whole map to the story's normal or hard side.
class NormalQuestDifficultyPopup : public Core::BaseBehaviour {
    COMPONENT(NormalQuestDifficultyPopup)
public:
    void OnCreated() override;
    void OpenDifficultyPopup(Callback closePopupCallback);

private:
    void Choose(Core::QuestDifficulty difficulty);
    void ClosePopup();

    Engine::Ref<Engine::SceneObject> m_window;
    Engine::Ref<Engine::Button> m_maskTapEvent, m_closeButton, m_easyButton, m_hardButton;
    Callback m_closePopupCallback;
};

} // namespace Gui::Quest
