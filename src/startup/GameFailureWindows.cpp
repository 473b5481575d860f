#include "startup/GameFailureWindows.h"

#include "network/errors/ErrorManager.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/LoadingViewManager.h"
#include "startup/ApplicationManager.h"
#include "startup/ErrorCanvasmanager.h"
#include "texts/CommonMessages.h"
#include "texts/StartupMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui {
namespace {

void ReturnToTitle() {
    LoadSceneHelper::ReturnToTitle();
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

// Asks again, because starting over deletes the old account's login data from this device.
void ConfirmStartOver(const std::function<void()>& startOver) {
    const auto startOverAtTitle = [startOver] {
        startOver();
        ReturnToTitle();
    };
    AlertPopupManager::Ask(
        MessageConstants::StartOverMessage,
        {.Title = MessageConstants::StartOverTitle, .Then = startOverAtTitle, .Otherwise = ReturnToTitle});
}

} // namespace

void GameFailureWindows::ShowFatal(const std::string& message, const std::string& code) {
    ErrorCanvasmanager::Instance()->OpenErrorPopup(message, /*title=*/"", code);
}

void GameFailureWindows::ShowAlert(const std::string& message) {
    AlertPopupManager::Show(message);
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

void GameFailureWindows::ShowNothing() {
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

void GameFailureWindows::ShowRetry(const std::string& message, std::function<void()> retry) {
    m_retries.push_back(std::move(retry)); // one answer counts for all requests that have failed
    AlertPopupManager::Instance()->AskUntilAnswered([this, message] {
        const auto retryAll = [this] {
            // Those that fail again add themselves to the emptied list.
            for (const auto& sendAgain : std::exchange(m_retries, {})) sendAgain();
        };
        const auto giveUp = [this] {
            m_retries.clear();
            ReturnToTitle();
        };
        AlertPopupManager::Ask(message, {.Yes = MessageConstants::Button_Retry,
                                         .Then = retryAll,
                                         .No = MessageConstants::Button_ReturnToTitle,
                                         .Otherwise = giveUp,
                                         .ByButtonOnly = true}); // many tap anywhere while they wait
    });
}

void GameFailureWindows::ShowRefusedLogin(const std::string& message, std::function<void()> startOver) {
    AlertPopupManager::Ask(message,
                           {.Yes = MessageConstants::Button_ReturnToTitle,
                            .Then = ReturnToTitle,
                            .No = MessageConstants::StartOverTitle,
                            .Otherwise = [startOver = std::move(startOver)] { ConfirmStartOver(startOver); },
                            .ByButtonOnly = true});
    LoadingViewManager::Instance()->CloseLoadingWindow();
    ApplicationManager::Instance()->ResetAllManager();
}

void GameFailureWindows::ShowAppUpdate(const std::string& message) {
    const auto openStore = [] {
        Core::Network::ErrorManager::Instance()->GotoApplicationStore();
        ReturnToTitle();
    };
    AlertPopupManager::Show(message,
                            {.Button = MessageConstants::Button_GotoApplicationStore, .Then = openStore});
    LoadingViewManager::Instance()->CloseLoadingWindow();
    ApplicationManager::Instance()->ResetAllManager();
}

} // namespace Gui
