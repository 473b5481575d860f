#include "features/profile/screens/LoadInformationContext.h"

#include "features/profile/screens/LoadInformationView.h"
#include "startup/LoadSceneConst.h"
#include "startup/LoadSceneHelper.h"
#include "startup/LoadingViewManager.h"
#include "startup/MoveSceneHelper.h"
#include "startup/bundles/UnloadAssetUtils.h"

namespace Gui {

COMPONENT_TYPE(LoadInformationContext, Core::BaseBehaviour, OPERATION(ActiveScene));

namespace {

constexpr MoveScenePoint Here = MoveScenePoint::LoadInformation;

std::string SceneOf(MoveScenePoint origin) {
    switch (origin) {
    case MoveScenePoint::Home:
        return LoadSceneConst::HOME;
    case MoveScenePoint::OtherSetting:
        return LoadSceneConst::OTHERSETTING;
    case MoveScenePoint::FriendTown:
        return LoadSceneConst::FRIENDTOWN;
    default:
        throw std::logic_error("back to where scene?");
    }
}

void Activate(const std::string& sceneName, bool isActive) {
    for (Engine::SceneObject* root : Engine::Stage::Current().GetScenes().Get(sceneName).Roots())
        root->Send("ActiveScene", isActive);
}

} // namespace

void LoadInformationContext::Open(MoveScenePoint fromScene) {
    const std::string opener = SceneOf(fromScene);
    LoadSceneHelper::Instance()->LoadSceneWithLoading(
        LoadSceneConst::LOAD_INFORMATION, SceneLoadType::LoadAsync, SceneLoadModel::Additive,
        [fromScene, opener] {
            Instance()->Host().GetComponentBelow<LoadInformationView>(true)->SetFromScene(fromScene);
            Activate(opener, false);
        });
}

void LoadInformationContext::BackTo(MoveScenePoint fromScene) {
    LoadingViewManager::Instance()->ActiveLoadingWindow(
        LoadingWindowType::SceneLoading, [opener = SceneOf(fromScene)] {
            Activate(opener, true);
            UnloadScene();
            LoadingViewManager::Instance()->CloseLoadingWindow();
        });
}

void LoadInformationContext::AddUnloadList(const std::string& bundleName) {
    UnloadAssetUtils::AddUnloadList(Here, bundleName);
}

void LoadInformationContext::UnloadScene() {
    LoadSceneHelper::Instance()->UnloadScene(std::vector<std::string>{LoadSceneConst::LOAD_INFORMATION});
    UnloadAssetUtils::UnloadBundles(Here);
}

void LoadInformationContext::StartCommand() {
    UnloadAssetUtils::Init(Here);
    MoveSceneHelper::Instance()->SetMoveSceneAction([](const std::string&) { UnloadScene(); });
    Host().GetComponentBelow<LoadInformationView>(true)->InitiallizeFromService();
}

void LoadInformationContext::ActiveScene(bool isActive) {
    if (isActive)
        MoveSceneHelper::Instance()->SetMoveSceneAction([](const std::string&) { UnloadScene(); });
    else
        MoveSceneHelper::Instance()->Close();
    GameBaseContext::ActiveScene(isActive);
}

} // namespace Gui
