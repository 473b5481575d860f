#include "features/settings/screens/AccountMoveCodeView.h"

#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/text/Utf.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/InputField.h"
#include "features/ngWord/NameCheckUtils.h"
#include "features/shop/store/IAPManager.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "network/auth/AuthStore.h"
#include "player/account/AccountIntegrationManager.h"
#include "player/account/AccountTransferManager.h"
#include "scenes/LoadingViewManager.h"
#include "texts/AccountMessages.h"
#include "texts/CommonMessages.h"
#include "texts/ErrorMessages.h"
#include "texts/ShopMessages.h"
#include "ui/AlertPopupManager.h"
#include "ui/buttons/ButtonExtentions.h"

namespace Gui::OtherSetting {

COMPONENT_TYPE(AccountMoveCodeView, PopupWindowBase, FIELD("input", m_inputObj), FIELD("output", m_outputObj),
               FIELD("password", m_passwordInput), FIELD("send", m_sendButton), FIELD("sendText", m_sendText),
               FIELD("id", m_idText), FIELD("chosen", m_passwordText), FIELD("expires", m_expireDate));
COMPONENT_TYPE(UserTakeOverOutputView, AccountMoveCodeView);
COMPONENT_TYPE(AccountIntegrationView, AccountMoveCodeView, FIELD("description", m_descriptionText));

namespace Texts = MessageConstants;
using CoreManager::Account::AccountIntegrationManager;
using CoreManager::Account::AccountMoveManager;
using CoreManager::Account::AccountTransferManager;
using CoreManager::NgWord::NameCheckUtils;
using Status = Core::Network::UserActionResultStatus;

namespace {

// Opens a loading window until the server replies. Without a network, tells the player and returns false.
bool ShowLoadingIfOnline(LoadingWindowType window, const char* offline) {
    if (!AccountMoveManager::IsNetworkReachability()) {
        AlertPopupManager::Show(offline);
        return false;
    }
    LoadingViewManager::Instance()->ActiveLoadingWindow(window);
    return true;
}

} // namespace

bool AccountMoveCodeView::Code::IsAvailable() const {
    return !Id.empty() && Expires >= static_cast<int64_t>(Core::Network::AuthStore::Now());
}

void AccountMoveCodeView::OnCreated() {
    m_passwordInput->AddFilter(NameCheckUtils::ValidatePasswordInput);
    m_passwordInput->Changed.Add(this, [this](const std::string& text) { OnPasswordChanged(text); });
    Listen(m_sendButton, [this] { OnClickIssue(); });
}

void AccountMoveCodeView::OpenSupportWindow() {
    const auto ask = IfAlive([this] { RequestCurrentCode(); });
    if (CoreManager::Shop::IAPManager::Instance()->GetPaidProducts().empty()) return ask();
    AlertPopupManager::Show(Texts::IAPContinueAlart, {.Button = Texts::Button_Confirm, .Then = ask});
}

void AccountMoveCodeView::RequestCurrentCode() {
    if (!ShowLoadingIfOnline(LoadingWindowType::ApiRequestLoading, Texts::NetWorkNotReachable)) return;
    // Without a password, the server returns the current code.
    Prepare(/*password=*/"", [self = Engine::Ref(this)](int32_t status, const Code& code) {
        LoadingViewManager::Instance()->CloseLoadingWindow(); // even if this window is gone
        if (!self) return;
        const auto open = self->IfAlive([self] {
            self->ResetInputObject();
            self->Open();
        });
        const char* failure =
            status == Status::Success ? nullptr : self->DescribeFailure(status, /*isIssuing=*/false);
        if (failure) return AlertPopupManager::Show(failure, {.Button = self->GetWords().AfterRefusal});
        if (!code.IsAvailable()) return open(); // none yet, or a failure that can be ignored
        AlertPopupManager::Ask(self->GetWords().IssueAgain, {.Title = Texts::Button_Confirm, .Then = open});
    });
}

void AccountMoveCodeView::OnPasswordChanged(const std::string& text) {
    ButtonExtentions::SetInteractable(*m_sendButton, *m_sendText,
                                      Engine::Utf16Length(text) >= MIN_PASS_LENGTH);
}

void AccountMoveCodeView::OnClickIssue() {
    const std::string password = m_passwordInput->Text();
    const size_t length = Engine::Utf16Length(password);
    if (length < MIN_PASS_LENGTH || length > MAX_PASS_LENGTH)
        return AlertPopupManager::Show(Texts::ErrorInputTransferPassword);
    if (!ShowLoadingIfOnline(LoadingWindowType::SceneLoading, GetWords().Offline)) return;
    Prepare(password, [self = Engine::Ref(this), password](int32_t status, const Code& code) {
        LoadingViewManager::Instance()->CloseLoadingWindow();
        if (!self) return;
        if (status == Status::Success && code.IsAvailable()) return self->Show(code, password);
        const char* failure =
            status == Status::Success ? nullptr : self->DescribeFailure(status, /*isIssuing=*/true);
        AlertPopupManager::Show(failure ? failure : Texts::ErrMsg_ConnectError,
                                {.Button = self->GetWords().AfterRefusal});
    });
}

void AccountMoveCodeView::Show(const Code& code, const std::string& password) {
    m_inputObj->SetActive(false);
    m_outputObj->SetActive(true);
    m_sendButton->Host().SetActive(false);
    m_idText->SetText(code.Id);
    m_passwordText->SetText(password);
    m_expireDate->SetText(Engine::Format(
        GetWords().Expires, Core::ServerTimer::FromUnixTime(code.Expires).ToString("yyyy/MM/dd HH:mm:ss")));
    m_passwordInput->SetText("");
    IgnoreSecondTap(/*seconds=*/0.7f); // the close button moves to where the player has just tapped
}

void AccountMoveCodeView::ResetInputObject() {
    for (const auto& label : {m_idText, m_passwordText, m_expireDate}) label->SetText("");
    m_passwordInput->SetText("");
    m_sendButton->Host().SetActive(true);
    ButtonExtentions::SetInteractable(*m_sendButton, *m_sendText, false);
    m_inputObj->SetActive(true);
    m_outputObj->SetActive(false);
}

void AccountMoveCodeView::OnClose() {
    PopupWindowBase::OnClose();
    ResetInputObject();
}

const AccountMoveCodeView::Words& UserTakeOverOutputView::GetWords() const {
    static constexpr Words Wording{.IssueAgain = Texts::TransferPrepareConfirm,
                                   .Expires = Texts::AccountTransferData,
                                   .AfterRefusal = Texts::Button_Back,
                                   .Offline = Texts::ErrMsg_ConnectError};
    return Wording;
}

void UserTakeOverOutputView::Prepare(const std::string& password, CodeCallback answer) {
    Core::Library<AccountTransferManager>()->TransferPrepare(
        password, [answer = std::move(answer)](int32_t status, const auto& record) {
            answer(status, record ? Code{record->TransferId, record->ExpirationDate} : Code{});
        });
}

const char* UserTakeOverOutputView::DescribeFailure(int32_t, bool isIssuing) const {
    return isIssuing ? Texts::ErrMsg_ConnectError : Texts::NetWorkNotReachable;
}

void AccountIntegrationView::OnCreated() {
    AccountMoveCodeView::OnCreated();
    m_descriptionText->SetText(Texts::IntegratePrepareDescription);
}

const AccountMoveCodeView::Words& AccountIntegrationView::GetWords() const {
    static constexpr Words Wording{.IssueAgain = Texts::IntegratePrepareConfirm,
                                   .Expires = Texts::AccountIntegrationExpire,
                                   .AfterRefusal = Texts::Button_Confirm,
                                   .Offline = Texts::NetWorkNotReachable};
    return Wording;
}

void AccountIntegrationView::Prepare(const std::string& password, CodeCallback answer) {
    Core::Library<AccountIntegrationManager>()->IntegratePrepare(
        password, [answer = std::move(answer)](int32_t status, const auto& record) {
            answer(status, record ? Code{record->IntegrateId, record->ExpirationDate} : Code{});
        });
}

const char* AccountIntegrationView::DescribeFailure(int32_t status, bool isIssuing) const {
    switch (status) {
    case Status::IntegrateOnce:
        return Texts::ErrMsg_IntegrateOnce;
    case Status::NoneAmazonPlatformIntegrate:
        return Texts::ErrMsg_NoneAmzPlatformIntegrate;
    case Status::PrepareServiceInLumexExeApi:
    case Status::PrepareServicesInAmazonApi:
        return Texts::ErrMsg_PrepareIntegrateService;
    case Status::MaintenanceApi:
        return Texts::ErrMsg_MaintenanceIntegrateService;
    default:
        return isIssuing ? Texts::ErrMsg_IntegrateParamInvalid : nullptr; // null: the window opens anyway
    }
}

} // namespace Gui::OtherSetting
