#include "startup/title/TermsOfServiceView.h"

#include "engine/widgets/Button.h"
#include "engine/widgets/Toggle.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "player/OpenUrlUtils.h"

namespace Gui {

using Core::SeType;
using Core::Sound::SoundManager;

COMPONENT_TYPE(TermsOfServiceView, Core::BaseBehaviour, FIELD("check", m_checkToggle),
               FIELD("ok", m_okButton), FIELD("no", m_ngButton), FIELD("terms", m_termsButton));

void TermsOfServiceView::OpenWindow(Callback okAction, Callback ngAction) {
    m_okAction = std::move(okAction);
    m_ngAction = std::move(ngAction);
    m_checkToggle->SetOn(false);
    m_okButton->SetInteractable(false);
    OpenPopupWindow(Host(), [this] { OnOpened(); });
}

void TermsOfServiceView::OnOpened() {
    m_checkToggle->Changed.Add(this, [this](bool isOn) {
        SoundManager::Instance()->PlaySe(SeType::MenuSelect);
        m_okButton->SetInteractable(isOn);
    });
    Listen(m_okButton, [this] { CloseWindow(/*isOK=*/true); });
    Listen(m_ngButton, SeType::Cancel, [this] { CloseWindow(/*isOK=*/false); });
    Listen(m_termsButton, [] { Core::OpenUrlUtils::OpenURL(Core::UserUrlSettingType::TERMS); });
}

void TermsOfServiceView::CloseWindow(bool isOK) {
    ClosePopupWindow(Host(), [this, isOK] {
        m_checkToggle->Changed.RemoveAll();
        for (const auto& button : {m_okButton, m_ngButton, m_termsButton}) button->Clicked.RemoveAll();
        Host().SetActive(false);
        if (const Callback& action = isOK ? m_okAction : m_ngAction) action();
    });
}

} // namespace Gui
