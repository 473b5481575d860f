#include "features/profile/widgets/ProfileTextView.h"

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
#include "ui/HyphenationJpnUtils.h"
#include "ui/buttons/ButtonExtentions.h"

namespace Gui {

using Core::SeType;
using CoreManager::NgWord::NameCheckUtils;

COMPONENT_TYPE(ProfileTextView, Core::BaseBehaviour, FIELD("shown", m_profileLabel), FIELD("input", m_input),
               FIELD("canvas", m_popupCanvas), OPTIONAL_FIELD("beside", m_disableButton),
               FIELD("count", m_textCount), FIELD("back", m_backButton), FIELD("ok", m_okButton),
               FIELD("okText", m_okButtonText));
COMPONENT_TYPE(ChangeNameView, ProfileTextView);
COMPONENT_TYPE(EditMessageView, ProfileTextView);

void ProfileTextView::OnCreated() {
    m_input->AddFilter(NameCheckUtils::ValidateInput);
    m_input->Changed.Add(this, [this](const std::string& text) { OnValueChanged(text); });
    Listen(m_okButton, [this] { OnClickOKButton(); });
    Listen(m_backButton, SeType::Cancel, [this] { CloseWindow(); });
}

void ProfileTextView::OpenWindow(const std::string& text) {
    m_popupCanvas->SetActive(true);
    OpenPopupWindow(Host(), [this] { m_input->Select(); });
    if (m_disableButton) Listen(m_disableButton, SeType::Cancel, [this] { CloseWindow(); });
    m_input->SetText(text);
    OnValueChanged(text);
}

void ProfileTextView::OnValueChanged(const std::string& text) {
    // If this removes something, it calls OnValueChanged again, which then finds nothing more.
    m_input->SetText(NameCheckUtils::ReplaceSpaceAndCRLF(text));
    const size_t length = Engine::Utf16Length(m_input->Text());
    const bool isGood = length > 0 || MayBeEmpty();
    m_textCount->SetText(Engine::Format("{0}/{1}", length, m_input->LengthLimit()));
    ButtonExtentions::SetInteractable(*m_okButton, *m_okButtonText, isGood);
}

void ProfileTextView::OnClickOKButton() {
    const std::string text = NameCheckUtils::ReplaceSpaceAndCRLF(m_input->Text());
    if (const char* fault = NameCheckUtils::FindFault(text, MayBeEmpty())) {
        AlertPopupManager::Show(fault);
        return OnRefused();
    }
    Save(text);
    CloseWindow();
}

void ProfileTextView::CloseWindow() {
    ClosePopupWindow(Host(), [this] {
        Host().SetActive(false);
        m_popupCanvas->SetActive(false);
        OnClosed();
    });
}

void ChangeNameView::Save(const std::string& name) {
    Show(name);
    Core::Library<CoreManager::User::UserManager>()->UpdateUserName(
        name, /*refused=*/IfAlive([this] { Show(CoreManager::User::Player().UserInfo->UserName); }));
}

void ChangeNameView::Show(const std::string& name) {
    m_profileLabel->SetText(name);
}

void ChangeNameView::OnRefused() {
    m_input->SetText("");
}

void ChangeNameView::OnClosed() {
    if (CloseCallback) CloseCallback();
}

void EditMessageView::Save(const std::string& message) {
    Show(message);
    Core::Library<CoreManager::User::UserManager>()->UpdateMessage(
        message, /*refused=*/IfAlive([this] { Show(CoreManager::User::Player().UserInfo->Message); }));
}

void EditMessageView::Show(const std::string& message) {
    m_profileLabel->SetText(HyphenationJpnUtils::GetText(message, *m_profileLabel));
}

} // namespace Gui
