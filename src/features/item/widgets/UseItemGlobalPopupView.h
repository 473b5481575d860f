#pragma once

#include "framework/BaseBehaviour.h"

#include <string>

namespace Engine {
class Button;
class Image;
class Label;
class Picture;
} // namespace Engine

namespace Gui {

// Asks for confirmation before something is spent (the part UseItem).
class UseItemGlobalPopupView : public Core::BaseBehaviour {
    COMPONENT(UseItemGlobalPopupView)
public:
    // The callback runs once, when the player confirms. The second callback, if given, adds a button for the
    // payment details, which leaves the window open.
    void OpenPopup(const Engine::Ptr<Engine::Picture>& sprite, const std::string& message,
                   const std::string& remainderlabel, Callback callback,
                   Callback transactionInfoCallback = {});
    void ClosePopup();
    void ActivePopup(bool isActive); // without animation

private:
    void OnClickCancel() { ClosePopup(); }
    void OnClickConfirm();
    void OnClickTransactionInfo();

    Engine::Ref<Engine::SceneObject> m_window;
    Engine::Ref<Engine::Image> m_iconImage;
    Engine::Ref<Engine::Label> m_message, m_remainderLabel;
    Engine::Ref<Engine::Button> m_cancel, m_confirm, m_transactionInfo;
    Callback m_callback, m_transactionInfoCallback;
};

} // namespace Gui
