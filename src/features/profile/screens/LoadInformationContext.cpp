#include "features/profile/screens/LoadInformationContext.h"

#include "features/profile/screens/LoadInformationView.h"
#include "startup/LoadSceneConst.h"
#include "startup/LoadSceneHelper.h"
#include "startup/MoveSceneHelper.h"
#include "startup/bundles/UnloadAssetUtils.h"

namespace Gui {

COMPONENT_TYPE(LoadInformationContext, Core::BaseBehaviour, OPERATION(ActiveScene));

namespace {

constexpr MoveScenePoint Here = MoveScenePoint::LoadInformation;

} // namespace

void LoadInformationContext::Open(MoveScenePoint fromScene) {
    LoadSceneHelper::Instance()->LoadSceneWithLoading(
        LoadSceneConst::LOAD_INFORMATION, SceneLoadType::LoadAsync, SceneLoadModel::Additive, [fromScene] {
            Instance()->Host().GetComponentBelow<LoadInformationView>(true)->SetFromScene(fromScene);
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
