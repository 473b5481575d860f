#include "scenes/LoadSceneHelper.h"

#include "features/home/widgets/MoveSceneHelper.h"
#include "framework/FirebaseUtils.h"
#include "framework/GameBaseView.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/Screens.h"
#include "texts/ErrorMessages.h"
#include "ui/AlertPopupManager.h"
#include "ui/effects/Afterglow.h"

namespace Gui {

COMPONENT_TYPE(LoadSceneHelper, Core::BaseBehaviour);

using Engine::Scenes;

namespace {

Scenes& AllScenes() {
    return Engine::Stage::Current().GetScenes();
}

} // namespace

void LoadSceneHelper::LoadScene(const std::string& sceneName, SceneLoadType loadType,
                                SceneLoadModel loadModel, Callback callback) {
    // While the title or the maintenance screen is loading, old screens may still ask for others. Only a
    // return to the title is allowed then.
    const bool isReturn = sceneName == LoadSceneConst::RETURN_TITLE;
    const bool isExitLoading = !m_exitScene.empty() && !IsValidScene(m_exitScene);
    if (isExitLoading && !isReturn) return;

    const bool isExit = isReturn || sceneName == LoadSceneConst::MAINTENANCE;
    m_exitScene = isExit ? sceneName : "";
    if (isExit) Afterglow::FadeOutLastFrame();
    if (loadModel == SceneLoadModel::Single) ++m_singleLoads; // cancels the loads that are under way
    loadTargetSceneName = loadType == SceneLoadType::LoadAsync ? sceneName : "";
    openers.erase(sceneName); // Screens::Open sets the new one
    StartRoutine(LoadSceneStart(this, sceneName, loadType, loadModel, std::move(callback)));
}

Engine::Routine LoadSceneHelper::LoadSceneStart(Engine::Ref<LoadSceneHelper> self, std::string sceneName,
                                                SceneLoadType loadType, SceneLoadModel loadModel,
                                                Callback callback) {
    const auto isCancelled = [self, singleLoads = self->m_singleLoads] {
        return self->m_singleLoads != singleLoads;
    };
    if (self->IsValidScene(sceneName)) {
        self->BeginUnload(sceneName);
        while (self->IsValidScene(sceneName)) co_await Engine::NextFrame();
    }
    self->UpdateMenu(sceneName);
    co_await Engine::NextFrame();
    if (isCancelled()) co_return;

    const auto mode = loadModel == SceneLoadModel::Single ? Engine::SceneLoadMode::Single
                                                          : Engine::SceneLoadMode::Additional;
    const bool isAsync = loadType == SceneLoadType::LoadAsync;
    const Scenes::Operation load =
        isAsync ? AllScenes().LoadInBackground(sceneName, mode) : AllScenes().Load(sceneName, mode);
    SendCrashlyticsLog(sceneName);
    while (!load->IsDone()) co_await Engine::NextFrame();

    const bool isLoaded = self->IsValidScene(sceneName);
    if (isCancelled()) {
        // The later load will replace all scenes. Until then, this one must not appear on top of them.
        if (isLoaded && loadModel == SceneLoadModel::Additive) self->BeginUnload(sceneName);
        co_return;
    }
    if (!isLoaded) {
        // The opener of an additional scene is still there. If home can't be loaded, a second try won't help.
        if (loadModel == SceneLoadModel::Additive || sceneName == LoadSceneConst::HOME)
            co_return self->ReturnToOpener(sceneName);
        // The previous screen is already gone, so go home instead.
        AlertPopupManager::Show(MessageConstants::ErrMsg_UnavailableFeatureMessage);
        co_return self->LoadScene(LoadSceneConst::HOME, SceneLoadType::LoadAsync, loadModel);
    }
    // Give the player time to read the hint in the loading window.
    if (isAsync) co_await Engine::Seconds(LoadingViewManager::Instance()->tipsWaitKeepTime());
    if (isCancelled()) co_return;
    if (isAsync) self->loadTargetSceneName.clear();
    if (callback) callback();
}

void LoadSceneHelper::ReturnToOpener(const std::string& sceneName) {
    loadTargetSceneName.clear();
    const auto opener = openers.find(sceneName);
    Screens::Show(opener == openers.end() ? LoadSceneConst::HOME : opener->second, /*isShown=*/true);
    ShowUnavailable();
}

void LoadSceneHelper::ShowUnavailable() {
    LoadingViewManager::Instance()->CloseLoadingWindow();
    AlertPopupManager::Show(MessageConstants::ErrMsg_UnavailableFeatureMessage);
}

void LoadSceneHelper::UpdateMenu(const std::string& sceneName) const {
    const Engine::Ref<MoveSceneHelper> menu = MoveSceneHelper::Instance();
    if (!menu) return;
    if (sceneName == LoadSceneConst::HOME)
        menu->Open(/*activeMask=*/false);
    else if (!IsIgnoreCloseMenuScene(sceneName))
        menu->Close();
}

void LoadSceneHelper::SendCrashlyticsLog(const std::string& sceneName) {
    if (sceneName != LoadSceneConst::SPLASH) Core::FirebaseUtils::Instance().CrashlyticsLog(sceneName);
}

void LoadSceneHelper::LoadSceneWithLoading(const std::string& sceneName, SceneLoadModel loadModel,
                                           Callback onActiveWindow, Callback onLoad) {
    LoadBehindWindow(sceneName, SceneLoadType::LoadAsync, loadModel, TipsParam::None,
                     std::move(onActiveWindow), std::move(onLoad));
}

void LoadSceneHelper::LoadSceneWithLoading(const std::string& sceneName, SceneLoadType loadType,
                                           SceneLoadModel loadModel, Callback onLoad) {
    LoadBehindWindow(sceneName, loadType, loadModel, TipsParam::None, {}, std::move(onLoad));
}

void LoadSceneHelper::LoadSceneWithLoading(const std::string& sceneName, SceneLoadModel loadModel,
                                           TipsParam tipsParam, Callback onLoad) {
    LoadBehindWindow(sceneName, SceneLoadType::LoadAsync, loadModel, tipsParam, {}, std::move(onLoad));
}

void LoadSceneHelper::LoadBehindWindow(const std::string& sceneName, SceneLoadType loadType,
                                       SceneLoadModel loadModel, TipsParam tipsParam, Callback onActiveWindow,
                                       Callback onLoad) {
    LoadingViewManager::Instance()->ActiveSceneLoadingWindow(
        sceneName, tipsParam,
        [this, sceneName, loadType, loadModel, onActiveWindow = std::move(onActiveWindow),
         onLoad = std::move(onLoad)] {
            if (onActiveWindow) onActiveWindow();
            LoadScene(sceneName, loadType, loadModel, onLoad);
        });
}

void LoadSceneHelper::ReturnToTitle(Callback callback) {
    Instance()->LoadScene(LoadSceneConst::RETURN_TITLE, SceneLoadType::Load, SceneLoadModel::Single,
                          std::move(callback));
}

void LoadSceneHelper::UnloadScene(const std::string& sceneName, const Callback& callback) {
    asyncOpUnload = {BeginUnload(sceneName)};
    if (callback) callback();
}

void LoadSceneHelper::UnloadScene(const std::vector<std::string>& sceneNames, const Callback& callback) {
    asyncOpUnload.clear();
    for (const std::string& sceneName : sceneNames)
        if (IsValidScene(sceneName)) asyncOpUnload.push_back(BeginUnload(sceneName));
    if (callback) callback();
}

Scenes::Operation LoadSceneHelper::BeginUnload(const std::string& sceneName) {
    std::erase_if(m_leaving, [](const Leaving& leaving) { return leaving.Operation->IsDone(); });
    // The menu, the screen and the loader may each unload the same scene.
    const auto underWay = std::ranges::find(m_leaving, sceneName, &Leaving::Name);
    if (underWay != m_leaving.end()) return underWay->Operation;
    const Scenes::Operation operation = AllScenes().Unload(sceneName);
    if (operation) m_leaving.push_back({sceneName, operation});
    return operation;
}

bool LoadSceneHelper::IsUnloadComplete() const {
    return std::ranges::all_of(
        asyncOpUnload, [](const Scenes::Operation& operation) { return !operation || operation->IsDone(); });
}

bool LoadSceneHelper::Exists(const std::string& sceneName) const {
    return AllScenes().Exists(sceneName);
}
bool LoadSceneHelper::IsValidScene(std::string_view sceneName) const {
    return AllScenes().IsLoaded(sceneName);
}
bool LoadSceneHelper::IsCurrentScene(std::string_view sceneName) const {
    return GetCurrentScenename() == sceneName;
}
std::string LoadSceneHelper::GetCurrentScenename() const {
    return AllScenes().ActiveName();
}

bool LoadSceneHelper::IsIgnoreCloseMenuScene(std::string_view sceneName) {
    return sceneName == LoadSceneConst::LOGIN_BONUS || sceneName == LoadSceneConst::LOGIN_BONUS_BOARD ||
           sceneName == LoadSceneConst::CAMPAIGN_LOGIN_BONUS;
}

} // namespace Gui
