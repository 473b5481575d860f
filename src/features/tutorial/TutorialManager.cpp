#include "features/tutorial/TutorialManager.h"

#include "network/services/ApiCategory.h"
#include "scenes/LoadSceneHelper.h"
#include "startup/ApplicationManager.h"
#include "texts/CommonMessages.h"
#include "texts/ErrorMessages.h"
#include "ui/AlertPopupManager.h"

namespace CoreManager::Tutorial {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Tutorial);

} // namespace

void TutorialManager::Initialize() {
    FinishWithoutMasterData();
}
void TutorialManager::LoadUserData() {
    FinishWithoutUserData();
}

void TutorialManager::UpdateStep(Callback callback) {
    Ask(Service, "updateStep", {}, [callback = std::move(callback)](const Engine::Json&) {
        if (Player().IsFinishedTutorial())
            TutorialCompleteReloadManager(callback);
        else
            callback();
    });
}

// What was reached is safe on the server: if the rest can't be loaded, the title can try it again.
void TutorialManager::TutorialCompleteReloadManager(const Callback& callback) {
    const Callback fail = [] {
        const Callback back = [] { Gui::LoadSceneHelper::ReturnToTitle(); };
        Gui::AlertPopupManager::Instance()->OpenAlertPopup(Gui::PopupType::OneButtonBack,
                                                           Gui::MessageConstants::ErrMsg_ConnectError, "",
                                                           Gui::MessageConstants::Button_Back, back);
    };
    Gui::ApplicationManager& application = *Gui::ApplicationManager::Instance();
    application.ResetAllManager();
    application.InitApplicationManager();
    application.ApplicationManagerInitialize(
        [callback, fail] { Gui::ApplicationManager::Instance()->LoadUserData(callback, fail); }, fail);
}

} // namespace CoreManager::Tutorial
