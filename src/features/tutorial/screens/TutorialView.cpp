#include "features/tutorial/screens/TutorialView.h"

#include "features/adventure/AdvUtils.h"
#include "features/profile/widgets/ProfileTextView.h"
#include "features/quest/QuestManager.h"
#include "features/quest/screens/QuestContext.h"
#include "features/tips/widgets/FreeTipsUtility.h"
#include "features/town/TownManager.h"
#include "features/tutorial/TutorialManager.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/Finished.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SoundManager.h"
#include "player/UserManager.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/LoadingViewManager.h"

namespace Gui::Tutorial {

COMPONENT_TYPE(TutorialView, Core::BaseBehaviour, FIELD("nameRoot", nameRoot), FIELD("name", nameInput));

using Core::Sound::SoundManager;
using CoreManager::Tutorial::TutorialManager;
using CoreManager::User::UserManager;

namespace {

Engine::Wait CompleteStep() {
    return Core::Finished([](auto done) { Core::Library<TutorialManager>()->UpdateStep(done); });
}

// Returns the player's record of the current step's quest; null for a step that takes place in the town.
Engine::Ptr<CoreManager::Quest::UserQuestModel> QuestOfStep() {
    const auto step = Core::Library<UserManager>()->GetTutorialMaster();
    if (!step || step->QuestId == 0) return nullptr;
    return Core::Library<CoreManager::Quest::QuestManager>()->GetUserQuestData(step->QuestId);
}

bool IsLoading() {
    return LoadingViewManager::Instance()->IsLoadingActived();
}

} // namespace

void TutorialView::InitializeFromService() {
    LoadingViewManager::Instance()->isShowTips = false;
    Core::Library<TutorialManager>()->IsInternalBundleState = true;
    const bool isFirstStep = CoreManager::User::Player().UserInfo->TutorialStep == 1;
    if (isFirstStep)
        StartRoutine(FirstStepFlow());
    else
        GoToQuest();
}

Engine::Routine TutorialView::FirstStepFlow() {
    co_await Core::Finished([this](auto done) { FirstNameInput(done); });
    co_await Core::Finished([](auto done) {
        LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::SceneLoading, done);
    });
    const auto step = Core::Library<UserManager>()->GetTutorialMaster();
    const int32_t prologue = step ? step->AdventureId : 0; // 0 for none
    co_await Core::Finished([&](auto done) { AdvUtils::StartScenario(prologue, done); });
    co_await CompleteStep();
    co_await Core::Finished(
        [](auto done) { Core::Library<CoreManager::Town::TownManager>()->GetUserTownData(done); });
    GoToQuest();
}

void TutorialView::FirstNameInput(const Callback& entered) {
    nameInput->CloseCallback = [this, entered] {
        nameRoot->SetActive(false);
        entered();
    };
    SoundManager::Instance()->PlayBgmWithLoad(Core::BgmType::Home);
    LoadingViewManager::Instance()->CloseLoadingWindow(IfAlive([this] {
        nameRoot->SetActive(true);
        nameInput->OpenWindow(CoreManager::User::Player().UserInfo->UserName);
    }));
}

void TutorialView::GoToQuest() {
    Core::DataManager::Instance().SetData(Core::DataTransferKeys::HomeToQuestViewKey,
                                          Core::QuestCategory::Normal);
    LoadSceneHelper::Instance()->LoadScene(LoadSceneConst::QUEST, SceneLoadType::LoadAsync,
                                           SceneLoadModel::Additive,
                                           IfAlive([this] { StartRoutine(QuestLoadedCallback()); }));
}

// Completes the steps whose quest is already cleared, and goes on with the next quest or to the town.
Engine::Routine TutorialView::QuestLoadedCallback() {
    while (!Quest::QuestContext::IsReady()) co_await Engine::NextFrame();
    co_await Engine::NextFrame();
    auto quest = QuestOfStep();
    while (quest && quest->IsClear()) {
        co_await CompleteStep();
        quest = QuestOfStep();
    }
    if (!quest) co_return GoToTown();
    while (IsLoading() || AdvUtils::IsPlaying()) co_await Engine::NextFrame();
    OpenTips();
}

void TutorialView::GoToTown() {
    Core::Library<TutorialManager>()->IsInternalBundleState = false;
    if (!AdvUtils::IsPlaying()) return BackToHome();
    Quest::QuestContext::RunAfterStory([] {
        constexpr int32_t GuidesFarewell = 8;
        BackToHome();
        SoundManager::Instance()->LoadVoiceData(Core::VoiceType::Cast4, [] {
            SoundManager::Instance()->PlayVoice(Core::VoiceType::Cast4, GuidesFarewell);
        });
    });
}

void TutorialView::OpenTips() {
    const auto step = Core::Library<UserManager>()->GetTutorialMaster();
    if (step && !step->Tips.empty()) FreeTipsUtility::Open(step->Tips);
}

void TutorialView::BackToHome() {
    LoadSceneHelper::Instance()->LoadSceneWithLoading(
        LoadSceneConst::HOME, SceneLoadType::LoadAsync, SceneLoadModel::Single,
        [] { LoadingViewManager::Instance()->isShowTips = true; });
}

} // namespace Gui::Tutorial
