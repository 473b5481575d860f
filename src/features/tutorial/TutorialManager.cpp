#include "features/tutorial/TutorialManager.h"

#include "network/errors/ErrorManager.h"
#include "network/services/ApiCategory.h"
#include "player/UserInfoModel.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/LoadingViewManager.h"
#include "startup/ApplicationManager.h"
#include "texts/ErrorMessages.h"
#include "ui/AlertPopupManager.h"

namespace CoreManager::Tutorial {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Tutorial);

} // namespace

void TutorialManager::UpdateStep(Callback callback) {
    // After these errors the player would be stuck on the screen. All others lead to the title anyway.
    const auto isHandled = [](int32_t status) { return !Core::Network::ErrorManager::IsBackToTitle(status); };
    const auto answered = [this, oldStep = Player().UserInfo->TutorialStep,
                           callback = std::move(callback)](int32_t status, const Engine::Json&) {
        if (status != Status::Success) return ReturnToTitleAfterError();
        // A reply that doesn't advance the tutorial is broken, so the request is repeated.
        const bool hasAdvanced = TryReading([&] {
            if (Player().UserInfo->TutorialStep == oldStep && !Player().IsFinishedTutorial())
                throw std::runtime_error("the tutorial didn't advance");
        });
        if (!hasAdvanced) return;
        if (Player().IsFinishedTutorial())
            TutorialCompleteReloadManager(callback);
        else
            callback();
    };
    Request(Service, "updateStep", {}, isHandled, answered);
}

// Loads all data again, so that the game starts with what the player has by now. The progress is already
// saved on the server: if loading fails, the title screen can try again.
void TutorialManager::TutorialCompleteReloadManager(const Callback& callback) {
    Gui::ApplicationManager& application = *Gui::ApplicationManager::Instance();
    application.ResetAllManager();
    application.InitApplicationManager();
    application.ApplicationManagerInitialize(
        [callback] { Gui::ApplicationManager::Instance()->LoadUserData(callback, &ReturnToTitleAfterError); },
        &ReturnToTitleAfterError);
}

void TutorialManager::ReturnToTitleAfterError() {
    Gui::LoadingViewManager::Instance()->CloseLoadingWindow();
    Gui::AlertPopupManager::Show(Gui::MessageConstants::ErrMsg_ConnectError,
                                 {.Then = [] { Gui::LoadSceneHelper::ReturnToTitle(); }});
}

} // namespace CoreManager::Tutorial
