#pragma once

#include "engine/stage/SceneObject.h"
#include "framework/BaseBehaviour.h"
#include "player/InquiryUtils.h"

#include <vector>

namespace Engine {
class Button;
class ScrollView;
} // namespace Engine

namespace Gui {

// Lets the player choose the topic of an e-mail to support.
class InquiryPopup : public Core::BaseBehaviour {
    COMPONENT(InquiryPopup)
public:
    using MailAction = std::function<void(Core::InquiryType type)>;

    // The window stays open after a choice.
    void OpenWindow(MailAction mailButtonAction, Callback closeMask);
    void CloseWindow();

private:
    void RemoveListeners();

    Engine::Ref<Engine::ScrollView> m_scrollrect;
    std::vector<Engine::Ref<Engine::Button>> m_mailButtons; // by InquiryType
    Engine::Ref<Engine::Button> m_closeButton;
    MailAction m_mailButtonAction;
    Callback m_closeMask;
};

} // namespace Gui
