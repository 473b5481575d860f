#include "startup/FailureWindowsOfGame.h"

#include "engine/platform/Platform.h"
#include "startup/ErrorCanvasmanager.h"
#include "startup/GameInitManager.h"
#include "startup/LoadSceneHelper.h"
#include "startup/LoadingViewManager.h"
#include "ui/AlertPopupManager.h"
#include "ui/messages/CommonMessages.h"

namespace Gui {
namespace {

void ReturnToTitle() {
    LoadSceneHelper::ReturnToTitle();
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

} // namespace

void FailureWindowsOfGame::ShowFatal(const std::string& message, const std::string& code) {
    ErrorCanvasmanager::Instance()->OpenErrorPopup(message, "", code);
}

void FailureWindowsOfGame::ShowAlert(const std::string& message) {
    AlertPopupManager::Tell(message);
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

void FailureWindowsOfGame::ShowRetry(const std::string& message, std::function<void()> retry) {
    AlertPopupManager::Instance()->OpenAlertPopup(PopupType::TwoButton, message, "",
                                                  MessageConstants::Button_Retry, std::move(retry),
                                                  MessageConstants::Button_ReturnToTitle, ReturnToTitle);
}

void FailureWindowsOfGame::ShowAppUpdate(const std::string& message, const std::string& storeUrl) {
    AlertPopupManager::Instance()->OpenAlertPopup(PopupType::OneButton, message, "",
                                                  MessageConstants::Button_GotoApplicationStore, [storeUrl] {
                                                      Engine::Platform::Current().OpenAddress(storeUrl);
                                                      ReturnToTitle();
                                                  });
    GameInitManager().ResetManager();
}

} // namespace Gui
