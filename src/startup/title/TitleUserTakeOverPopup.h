#pragma once

#include "framework/BaseBehaviour.h"

#include <string>

namespace Engine {
class Button;
class InputField;
} // namespace Engine

namespace Gui {

// Moves an account from another phone to this one, with the code and password issued there.
class TitleUserTakeOverPopup : public Core::BaseBehaviour {
    COMPONENT(TitleUserTakeOverPopup)
public:
    void OpenSupportWindow();
    void CloseSupportWindow();
    void OnStart() override;
    void OnDisabled() override;

private:
    static constexpr size_t MIN_PATH_LEN = 8;
    static constexpr size_t MAX_PATH_LEN = 12;

    void RemoveListeners();
    void OnClickUserTakeOver();
    void AccountTransferRequest(const std::string& id, const std::string& password);
    void AccountTransferExecute(const std::string& id, const std::string& password);
    void AccountTransferFinalize();
    void AccountTransferResponse(int32_t status, bool isCompleted);
    // Without a network, shows a message and returns false.
    static bool CheckNetwork();

    Engine::Ref<Engine::InputField> m_transferIdInputField, m_transferPasswordInputField;
    Engine::Ref<Engine::Button> m_userTakeOverButton, m_closeButton;
};

} // namespace Gui
