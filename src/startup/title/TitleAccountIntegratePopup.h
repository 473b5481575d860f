#pragma once

#include "ui/PopupWindowBase.h"

#include <string>

namespace Engine {
class InputField;
class Label;
} // namespace Engine

namespace Gui {

// Moves an account from another platform's edition of the game to this device.
class TitleAccountIntegratePopup : public PopupWindowBase {
    COMPONENT(TitleAccountIntegratePopup)
public:
    void OnStart() override;
    void OnDisabled() override;

private:
    static constexpr size_t MIN_PASS_LENGTH = 8;
    static constexpr size_t MAX_PASS_LENGTH = 12;

    void OnClickSendButton();
    void IntegratePreview(const std::string& id, const std::string& password);
    void IntegrateExecute(const std::string& id, const std::string& password);
    void IntegrateFinalize();
    static void OnIntegrateError(int32_t status);

    Engine::Ref<Engine::InputField> m_idInput, m_passwordInput;
    Engine::Ref<Engine::Button> m_sendButton;
    Engine::Ref<Engine::Label> m_descriptionText;
};

} // namespace Gui
