#pragma once

#include "framework/BaseBehaviour.h"

#include <string>

namespace Engine {
class Button;
class InputField;
class Label;
class ScrollView;
} // namespace Engine

namespace Gui::OtherSetting {

// Asks the server to delete the account. As a safeguard, the player has to type a random word and confirm
// what will be lost.
class AccountDeleteRequestView : public Core::BaseBehaviour {
    COMPONENT(AccountDeleteRequestView)
public:
    void OpenWindow();

    void OnCreated() override;

private:
    static std::string MakeActivateKey();
    void CloseWindow();
    void OpenConfirmAccountDeleteRequest();
    static void RequestAccountDelete(const std::string& typed);

    Engine::Ref<Engine::SceneObject> m_shade;
    Engine::Ref<Engine::ScrollView> m_scrollrect;
    Engine::Ref<Engine::Label> m_warningMessage;
    Engine::Ref<Engine::InputField> m_inputField;
    Engine::Ref<Engine::Button> m_accountDeleteButton, m_closeButton;
    std::string DeleteButtonActivateKey;
};

} // namespace Gui::OtherSetting
