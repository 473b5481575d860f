#include "features/profile/widgets/InputUserNameView.h"

#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/text/Utf.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/InputField.h"
#include "features/ngWord/NameCheckUtils.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "player/UserManager.h"
#include "ui/AlertPopupManager.h"
#include "ui/buttons/ButtonExtentions.h"

namespace Gui {

using CoreManager::NgWord::NameCheckUtils;

COMPONENT_TYPE(InputUserNameView, Core::BaseBehaviour, FIELD("mainName", m_mainName),
               FIELD("input", m_inputName), FIELD("count", m_textCount), FIELD("ok", m_okButton),
               FIELD("okText", m_okButtonText), OPTIONAL_FIELD("close", m_closeButton));

void InputUserNameView::OpenWindow(Callback nameInputAction, Callback refusedAction) {
    m_nameInputAction = std::move(nameInputAction);
    m_refusedAction = std::move(refusedAction);
    Listen(m_okButton, [this] { OnClickOKButton(); });
    if (m_closeButton) Listen(m_closeButton, Core::SeType::None, [this] { CloseWindow(); });
    m_inputName->Changed.RemoveAll();
    m_inputName->Changed.Add(this, [this](const std::string& text) { OnValueChanged(text); });
    m_closing.Kill(); // a refused name can reopen the window before it has closed
    OpenPopupWindow(Host(), [this] { m_inputName->Select(); });
    UpdateView();
}

void InputUserNameView::UpdateView() {
    const size_t length = Engine::Utf16Length(m_inputName->Text());
    m_textCount->SetText(Engine::Format("{0}/{1}", length, m_inputName->LengthLimit()));
    ButtonExtentions::SetInteractable(*m_okButton, *m_okButtonText, length > 0);
}

void InputUserNameView::OnValueChanged(const std::string& text) {
    // If this removes something, it calls OnValueChanged again, which then finds nothing more.
    m_inputName->SetText(NameCheckUtils::ReplaceSpaceAndCRLF(text));
    UpdateView();
}

void InputUserNameView::OnClickOKButton() {
    const std::string name = NameCheckUtils::ReplaceSpaceAndCRLF(m_inputName->Text());
    if (const char* fault = NameCheckUtils::FindFault(name)) {
        AlertPopupManager::Show(fault);
        return m_inputName->SetText("");
    }
    m_mainName->SetText(name);
    const auto users = Core::Library<CoreManager::User::UserManager>();
    const auto restoreOldName = IfAlive([this, users] {
        m_mainName->SetText(users->GetPlayer().UserInfo->UserName);
        if (m_refusedAction) m_refusedAction();
    });
    users->UpdateUserName(name, /*refused=*/restoreOldName);
    if (m_nameInputAction) m_nameInputAction();
    CloseWindow();
}

void InputUserNameView::CloseWindow() {
    m_closing = ClosePopupWindow(Host(), [this] { Host().SetActive(false); });
}

} // namespace Gui
