#pragma once

#include "ui/PopupWindowBase.h"

#include <string>

namespace Engine {
class InputField;
class Label;
} // namespace Engine

namespace Gui::OtherSetting {

// Issues a code for moving the account to another device or platform. The player chooses a password for it;
// the window then shows both to note down.
class AccountMoveCodeView : public PopupWindowBase {
    COMPONENT(AccountMoveCodeView)
public:
    // First warns the player if crystals are paid but not credited yet: they would go to the next player on
    // this device. Also asks before a new code replaces an earlier one.
    void OpenSupportWindow();

    void OnCreated() override;

protected:
    struct Code {
        std::string Id;
        int64_t Expires = 0; // Unix time
        bool IsAvailable() const;
    };
    struct Words {
        const char *IssueAgain, *Expires;
        const char* AfterRefusal; // button label
        const char* Offline;      // message if there is no network
    };
    using CodeCallback = std::function<void(int32_t status, const Code& code)>;

    virtual const Words& GetWords() const = 0;
    virtual void Prepare(const std::string& password,
                         CodeCallback answer) = 0; // no password: the current code
    // Returns the message for the player, or null to open the window anyway.
    virtual const char* DescribeFailure(int32_t status, bool isIssuing) const = 0;

    void OnClose() override;

private:
    Core::SeType CloseSound() const override { return Core::SeType::None; }

    static constexpr size_t MIN_PASS_LENGTH = 8, MAX_PASS_LENGTH = 12;

    void RequestCurrentCode();
    void OnPasswordChanged(const std::string& text);
    void OnClickIssue();
    void Show(const Code& code, const std::string& password);
    void ResetInputObject();

    Engine::Ref<Engine::SceneObject> m_inputObj, m_outputObj;
    Engine::Ref<Engine::InputField> m_passwordInput;
    Engine::Ref<Engine::Button> m_sendButton;
    Engine::Ref<Engine::Label> m_sendText, m_idText, m_passwordText, m_expireDate;
};

// For moving the account to another phone.
class UserTakeOverOutputView : public AccountMoveCodeView {
    COMPONENT(UserTakeOverOutputView)
protected:
    const Words& GetWords() const override;
    void Prepare(const std::string& password, CodeCallback answer) override;
    const char* DescribeFailure(int32_t status, bool isIssuing) const override;
};

// For moving the account to another platform's edition of the game.
class AccountIntegrationView : public AccountMoveCodeView {
    COMPONENT(AccountIntegrationView)
public:
    void OnCreated() override;

protected:
    const Words& GetWords() const override;
    void Prepare(const std::string& password, CodeCallback answer) override;
    const char* DescribeFailure(int32_t status, bool isIssuing) const override;

private:
    Engine::Ref<Engine::Label> m_descriptionText;
};

} // namespace Gui::OtherSetting
