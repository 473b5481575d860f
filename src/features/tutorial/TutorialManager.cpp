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
    const auto staysHere = [](int32_t status) { return !Core::Network::ErrorManager::IsBackToTitle(status); };
    const auto goOn = [this, step = Player().UserInfo->TutorialStep,
                       callback = std::move(callback)](int32_t status, const Engine::Json&) {
        if (status != Status::Success) return ReturnToTitleAfterError();
        const bool isRead = TryReading([&] {
            if (Player().UserInfo->TutorialStep == step && !Player().IsFinishedTutorial())
                throw std::runtime_error("the tutorial didn't advance");
        });
        if (!isRead) return;
        if (Player().IsFinishedTutorial())
            TutorialCompleteReloadManager(callback);
        else
            callback();
    };
    Request(Service, "updateStep", {}, staysHere, goOn);
}

// The progress is already saved on the server. If loading fails, the title screen can try again.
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
