#include "startup/title/TitleUserTakeOverPopup.h"

#include "engine/text/Format.h"
#include "engine/text/RichTag.h"
#include "engine/text/Utf.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/InputField.h"
#include "features/ngWord/NameCheckUtils.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "player/account/AccountTransferManager.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/LoadingViewManager.h"
#include "startup/title/TitleContext.h"
#include "startup/title/TitleView.h"
#include "texts/AccountMessages.h"
#include "texts/CommonMessages.h"
#include "texts/ErrorMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui {

using Core::SeType;
using Core::Sound::SoundManager;
using CoreManager::Account::AccountTransferManager;
using CoreManager::NgWord::NameCheckUtils;
using Status = Core::Network::UserActionResultStatus;

COMPONENT_TYPE(TitleUserTakeOverPopup, Core::BaseBehaviour, FIELD("id", m_transferIdInputField),
               FIELD("password", m_transferPasswordInputField), FIELD("takeOver", m_userTakeOverButton),
               FIELD("close", m_closeButton));

void TitleUserTakeOverPopup::OnStart() {
    m_transferIdInputField->AddFilter(NameCheckUtils::ValidateInput);
    m_transferPasswordInputField->AddFilter(NameCheckUtils::ValidateInput);
}

void TitleUserTakeOverPopup::OnDisabled() {
    AccountTransferManager::CancelMove();
}

void TitleUserTakeOverPopup::OpenSupportWindow() {
    RemoveListeners();
    OpenPopupWindow(Host(), [this] {
        Listen(m_closeButton, SeType::Cancel, [this] { CloseSupportWindow(); });
        Listen(m_userTakeOverButton, SeType::None, [this] { OnClickUserTakeOver(); });
    });
}

void TitleUserTakeOverPopup::RemoveListeners() {
    m_closeButton->Clicked.RemoveAll();
    m_userTakeOverButton->Clicked.RemoveAll();
}

void TitleUserTakeOverPopup::CloseSupportWindow() {
    ClosePopupWindow(Host(), [this] {
        Host().SetActive(false);
        TitleContext::Instance()->view->OpenSupportWindow();
    });
}

void TitleUserTakeOverPopup::OnClickUserTakeOver() {
    const std::string id = m_transferIdInputField->Text();
    const std::string password = m_transferPasswordInputField->Text();
    if (id.empty()) return AlertPopupManager::Show(MessageConstants::EmptyInputTransferId);
    const size_t passwordLength = Engine::Utf16Length(password);
    if (passwordLength < MIN_PATH_LEN || passwordLength > MAX_PATH_LEN)
        return AlertPopupManager::Show(MessageConstants::ErrorInputTransferPassword);

    SoundManager::Instance()->PlaySe(SeType::Click);
    const auto moveAccount = IfAlive([=, this] {
        // In an earlier try, the account was moved and only the last step failed.
        if (AccountTransferManager::IsReadyToFinalize())
            AccountTransferFinalize();
        else
            AccountTransferRequest(id, password);
    });
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading, moveAccount);
}

bool TitleUserTakeOverPopup::CheckNetwork() {
    if (AccountTransferManager::IsNetworkReachability()) return true;
    LoadingViewManager::Instance()->CloseLoadingWindow();
    AlertPopupManager::Show(MessageConstants::NetWorkNotReachable);
    return false;
}

void TitleUserTakeOverPopup::AccountTransferRequest(const std::string& id, const std::string& password) {
    if (!CheckNetwork()) return; // it has shown a message
    Core::Library<AccountTransferManager>()->TransferPreview(
        id, password, IfAlive([=, this](int32_t status, const auto& preview) {
            if (status != Status::Success || !preview)
                return AccountTransferResponse(status, /*isCompleted=*/false);
            LoadingViewManager::Instance()->CloseLoadingWindow();
            const auto takeOver = IfAlive([=, this] {
                LoadingViewManager::Instance()->ActiveLoadingWindow(
                    LoadingWindowType::ApiRequestLoading,
                    IfAlive([=, this] { AccountTransferExecute(id, password); }));
            });
            AlertPopupManager::Ask(Engine::Format(MessageConstants::ConfirmExecuteTransfer, preview->Level,
                                                  Engine::EscapeRichText(preview->UserName)),
                                   {.Title = MessageConstants::Button_Confirm, .Then = takeOver});
        }));
}

void TitleUserTakeOverPopup::AccountTransferExecute(const std::string& id, const std::string& password) {
    if (!CheckNetwork()) return; // it has shown a message
    const auto onMoved = IfAlive([this](int32_t status) {
        if (status != Status::Success) return AccountTransferResponse(status, /*isCompleted=*/false);
        AccountTransferFinalize();
    });
    Core::Library<AccountTransferManager>()->TransferExecute(id, password, onMoved);
}

void TitleUserTakeOverPopup::AccountTransferFinalize() {
    if (!CheckNetwork()) return; // it has shown a message
    Core::Library<AccountTransferManager>()->TransferFinalize(
        IfAlive([this](int32_t status) { AccountTransferResponse(status, status == Status::Success); }));
}

void TitleUserTakeOverPopup::AccountTransferResponse(int32_t status, bool isCompleted) {
    const auto returnToTitle = [] {
        Core::EasySaveUtils::DeleteData(Core::EasySaveKeyConst::ES_UserDiaplayId);
        LoadSceneHelper::ReturnToTitle();
    };
    if (isCompleted)
        AlertPopupManager::Show(
            MessageConstants::CompleteTransferUserData,
            {.Button = MessageConstants::Button_Confirm,
             .Then = IfAlive([this, returnToTitle] { ClosePopupWindow(Host(), returnToTitle); })});
    else if (status == Status::TimedOut)
        AlertPopupManager::Show(MessageConstants::ErrMsg_TimeOut);
    else if (status == Status::NotFoundAccountTransferUser)
        AlertPopupManager::Show(MessageConstants::ErrorSendTransferNotFoundAccount);
    else if (status == Status::SameAccountTransferUser)
        AlertPopupManager::Show(MessageConstants::ErrorSendTransferSameAccount);
    else
        AlertPopupManager::Show(MessageConstants::ErrMsg_ConnectError);
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

} // namespace Gui
