#pragma once

#include "framework/GameBaseView.h"
#include "ui/AssetSlot.h"

#include <string>

namespace Engine {
class Button;
class Image;
class Label;
class Picture;
} // namespace Engine

namespace Gui::RecoveryStamina {

// Shows what a refill costs, and buys it.
class RecoveryStaminaView : public Core::GameBaseView {
    COMPONENT(RecoveryStaminaView)
public:
    void OpenStaminaWindow(Callback callback); // the callback runs after a successful refill

private:
    void Fill();
    void AddEventListener(bool isActive);
    void CloseStaminaWindow();
    void OnClickBought();
    void OnResponseRecoveryStamina();

    Engine::Ref<Engine::SceneObject> m_window;
    Engine::Ref<Engine::Label> m_costMessage, m_costItemAmount, m_bought, m_buyWarningMessage;
    Engine::Ref<Engine::Image> m_boughtItemIcon;
    Engine::Ref<Engine::Button> m_cancelButton, m_confirmButton, m_transactionInfoButton;
    AssetSlot<Engine::Picture> m_icon{*this};
    Callback m_recoveryCallback;
    std::string m_costItemName;
};

} // namespace Gui::RecoveryStamina
