#include "startup/title/TitleAccountIntegratePopup.h"

#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/text/RichTag.h"
#include "engine/text/Utf.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/InputField.h"
#include "features/ngWord/NameCheckUtils.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "framework/LibraryManager.h"
#include "player/account/AccountIntegrationManager.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/LoadingViewManager.h"
#include "texts/AccountMessages.h"
#include "texts/CommonMessages.h"
#include "texts/ErrorMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui {

using CoreManager::Account::AccountIntegrationManager;
using CoreManager::NgWord::NameCheckUtils;
using Status = Core::Network::UserActionResultStatus;

COMPONENT_TYPE(TitleAccountIntegratePopup, PopupWindowBase, FIELD("id", m_idInput),
               FIELD("password", m_passwordInput), FIELD("send", m_sendButton),
               FIELD("description", m_descriptionText));

namespace {

void ShowWait() {
    // When offline, the manager shows a message and never calls back, so nothing would close the window.
    if (AccountIntegrationManager::IsNetworkReachability())
        LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
}

} // namespace

void TitleAccountIntegratePopup::OnStart() {
    m_idInput->AddFilter(NameCheckUtils::ValidateInput);
    m_passwordInput->AddFilter(NameCheckUtils::ValidatePasswordInput);
    m_descriptionText->SetText(MessageConstants::IntegratePreviewDescription);
    m_sendButton->Clicked.Add(this, [this] { OnClickSendButton(); });
}

void TitleAccountIntegratePopup::OnDisabled() {
    AccountIntegrationManager::CancelMove();
}

void TitleAccountIntegratePopup::OnClickSendButton() {
    // In an earlier try, the account was moved and only the last step failed.
    if (AccountIntegrationManager::IsReadyToFinalize()) return IntegrateFinalize();

    const std::string id = m_idInput->Text(), password = m_passwordInput->Text();
    if (id.empty()) return AlertPopupManager::Show(MessageConstants::EmptyInputIntegrateId);
    const size_t passwordLength = Engine::Utf16Length(password);
    if (passwordLength < MIN_PASS_LENGTH || passwordLength > MAX_PASS_LENGTH)
        return AlertPopupManager::Show(MessageConstants::ErrorInputIntegratePassword);
    IntegratePreview(id, password);
}

void TitleAccountIntegratePopup::IntegratePreview(const std::string& id, const std::string& password) {
    ShowWait();
    Core::Library<AccountIntegrationManager>()->IntegratePreview(
        id, password, IfAlive([=, this](int32_t status, const auto& preview) {
            if (status != Status::Success || !preview) return OnIntegrateError(status);
            LoadingViewManager::Instance()->CloseLoadingWindow();
            AlertPopupManager::Ask(Engine::Format(MessageConstants::ConfirmExecuteIntegration, preview->Level,
                                                  Engine::EscapeRichText(preview->UserName)),
                                   {.Title = MessageConstants::Button_Confirm,
                                    .Then = IfAlive([=, this] { IntegrateExecute(id, password); })});
        }));
}

void TitleAccountIntegratePopup::IntegrateExecute(const std::string& id, const std::string& password) {
    ShowWait();
    Core::Library<AccountIntegrationManager>()->IntegrateExecute(
        id, password, IfAlive([this](int32_t status) {
            LoadingViewManager::Instance()->CloseLoadingWindow();
            if (status != Status::Success) return OnIntegrateError(status);
            IntegrateFinalize();
        }));
}

void TitleAccountIntegratePopup::IntegrateFinalize() {
    ShowWait();
    // The manager shows all errors of this step itself, so the callback only runs after a success.
    Core::Library<AccountIntegrationManager>()->IntegrateFinalize([](int32_t) {
        LoadingViewManager::Instance()->CloseLoadingWindow();
        const auto returnToTitle = [] {
            Core::EasySaveUtils::DeleteData(Core::EasySaveKeyConst::ES_UserDiaplayId);
            LoadSceneHelper::ReturnToTitle();
        };
        AlertPopupManager::Show(MessageConstants::CompleteIntegration,
                                {.Button = MessageConstants::Button_Yes, .Then = returnToTitle});
    });
}

void TitleAccountIntegratePopup::OnIntegrateError(int32_t status) {
    const char* message = MessageConstants::ErrMsg_ConnectError;
    switch (status) {
    case Status::AccountIntegrateNotFound:
        message = MessageConstants::ErrMsg_AccountIntegrateNotFound;
        break;
    case Status::SameAccountIntegrateUser:
        message = MessageConstants::ErrMsg_SameAccountIntegrateUser;
        break;
    case Status::IntegrateOnce:
        message = MessageConstants::ErrMsg_IntegrateOnce;
        break;
    case Status::SamePlatformIntegrate:
        message = MessageConstants::ErrMsg_SamePlatformIntegrate;
        break;
    case Status::NoneAmazonPlatformIntegrate:
        message = MessageConstants::ErrMsg_NoneAmzPlatformIntegrate;
        break;
    case Status::PrepareServiceInLumexExeApi:
    case Status::PrepareServicesInAmazonApi:
        message = MessageConstants::ErrMsg_PrepareIntegrateService;
        break;
    case Status::MaintenanceApi:
        message = MessageConstants::ErrMsg_MaintenanceIntegrateService;
        break;
    }
    LoadingViewManager::Instance()->CloseLoadingWindow();
    AlertPopupManager::Show(message, {.Button = MessageConstants::Button_Confirm});
}

} // namespace Gui
