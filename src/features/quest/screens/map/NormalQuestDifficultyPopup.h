#pragma once

#include "framework/BaseBehaviour.h"
#include "records/QuestDifficulty.h"

namespace Engine {
class Button;
}

namespace Gui::Quest {

// Switches the map between the normal and hard difficulty of the main story.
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
