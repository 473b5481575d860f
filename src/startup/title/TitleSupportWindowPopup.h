#pragma once

#include "framework/BaseBehaviour.h"

namespace Engine {
class Button;
}

namespace Gui {

class WebViewController;

// The title's support window: questions and answers, inquiries, moving accounts and clearing the cache.
class TitleSupportWindowPopup : public Core::BaseBehaviour {
    COMPONENT(TitleSupportWindowPopup)
public:
    // Also called when the player returns from one of the windows that it opens.
    void OpenSupportWindow();
    void CloseSupportWindow();

private:
    void UpdateListeners(bool isActive);
    void OpenQuestions();
    void OnClickCacheClear();
    void ApplyCacheClear();

    Engine::Ref<Engine::Button> m_closeButton, m_cacheClearButton, m_userTakeOverButton, m_inquiryButton,
        m_userQuestionButton, m_accountIntegrateButton;
    Engine::Ref<Engine::SceneObject> m_questions;
    Engine::Ref<Engine::Button> m_questionsCloseButton;
    Engine::Ref<WebViewController> m_questionsPage;
};

} // namespace Gui
