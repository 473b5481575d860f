#include "features/settings/screens/AccountDeleteRequestView.h"

#include "engine/Random.h"
#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/text/RichTag.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/InputField.h"
#include "engine/widgets/ScrollView.h"
#include "features/ngWord/NameCheckUtils.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "player/UserManager.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/LoadingViewManager.h"
#include "texts/CommonMessages.h"
#include "texts/SettingMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::OtherSetting {

COMPONENT_TYPE(AccountDeleteRequestView, Core::BaseBehaviour, FIELD("shade", m_shade),
               FIELD("scroll", m_scrollrect), FIELD("warning", m_warningMessage),
               FIELD("input", m_inputField), FIELD("delete", m_accountDeleteButton),
               FIELD("close", m_closeButton));

namespace Texts = MessageConstants;
using CoreManager::User::UserManager;

void AccountDeleteRequestView::OnCreated() {
    m_inputField->AddFilter(CoreManager::NgWord::NameCheckUtils::ValidatePasswordInput);
    m_inputField->Changed.Add(this, [this](const std::string& text) {
        m_accountDeleteButton->SetInteractable(text == DeleteButtonActivateKey);
    });
    Listen(m_accountDeleteButton, [this] { OpenConfirmAccountDeleteRequest(); });
    Listen(m_closeButton, Core::SeType::Cancel, [this] { CloseWindow(); });
}

// Makes a random word from characters that aren't easily confused, each used at most once.
std::string AccountDeleteRequestView::MakeActivateKey() {
    std::string characters = "0123456789bcdefghjkmnpqrstvwxz";
    for (size_t unshuffled = characters.size(); unshuffled > 1; --unshuffled) {
        const int32_t picked = Engine::Random::Integer(0, static_cast<int32_t>(unshuffled));
        std::swap(characters[unshuffled - 1], characters[static_cast<size_t>(picked)]);
    }
    constexpr int32_t minLength = 12, maxLength = 14;
    return characters.substr(0, static_cast<size_t>(Engine::Random::Integer(minLength, maxLength + 1)));
}

void AccountDeleteRequestView::OpenWindow() {
    m_shade->SetActive(true);
    Host().SetActive(true);
    DeleteButtonActivateKey = MakeActivateKey();
    m_warningMessage->SetText(Engine::Format(Texts::AccountDeleteRequest_Warning, DeleteButtonActivateKey));
    m_inputField->SetText("");
    m_accountDeleteButton->SetInteractable(false);
    m_scrollrect->SetVerticalPosition(1); // the top
    OpenPopupWindow(Host());
}

void AccountDeleteRequestView::CloseWindow() {
    ClosePopupWindow(Host(), [this] {
        Host().SetActive(false);
        m_shade->SetActive(false);
    });
}

void AccountDeleteRequestView::OpenConfirmAccountDeleteRequest() {
    const auto& user = *CoreManager::User::Player().UserInfo;
    AlertPopupManager::Ask(Engine::Format(Texts::AccountDeleteRequest_ExecuteConfirmMessage, user.DisplayId,
                                          Engine::EscapeRichText(user.UserName), user.FreeGem, user.PaidGem),
                           {.Title = Texts::AccountDeleteRequest_ExecuteConfirm,
                            .Then = [typed = m_inputField->Text()] { RequestAccountDelete(typed); },
                            .Otherwise = IfAlive([this] { CloseWindow(); })});
}

void AccountDeleteRequestView::RequestAccountDelete(const std::string& typed) {
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    Core::Library<UserManager>()->RequestAccountDeletion(typed, [](int32_t) { // only runs on success
        LoadingViewManager::Instance()->CloseLoadingWindow();
        AlertPopupManager::Show(Texts::OtherSettingAccountDeleteRequestSucceed,
                                {.Title = Texts::Button_Confirm,
                                 .Button = Texts::OtherSettingToTitleLabel,
                                 .Then = [] { LoadSceneHelper::ReturnToTitle(); },
                                 .ByButtonOnly = true});
    });
}

} // namespace Gui::OtherSetting
