#include "features/home/screens/HomeContext.h"

#include "features/home/screens/HomeUiView.h"
#include "features/home/screens/HomeView.h"
#include "features/home/widgets/MoveSceneHelper.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/UnloadAssetUtils.h"

namespace Gui {

COMPONENT_TYPE(HomeContext, Core::BaseBehaviour, FIELD("view", m_view), FIELD("uiView", m_uiView));

Engine::Ref<HomeView> HomeContext::View() {
    return Instance() ? Instance()->m_view : nullptr;
}
Engine::Ref<HomeUiView> HomeContext::UiView() {
    return Instance() ? Instance()->m_uiView : nullptr;
}

bool HomeContext::IsLeavingBlocked() {
    return View() && View()->m_isTutorialOverLoginBonus;
}
void HomeContext::ResetSideMenu() {
    if (UiView()) UiView()->ResetSideMenu();
}
void HomeContext::CloseSideMenu() {
    if (UiView()) UiView()->CloseSideMenu();
}

void HomeContext::Init() {
    UnloadAssetUtils::Init(MoveScenePoint::Home);
}

void HomeContext::StartCommand() {
    OpenMenu();
    m_service.LoadInitData([view = m_view] {
        if (view) view->InitializeFromService();
    });
}

// Opens the menu bar. When the player uses it to leave, home is hidden.
void HomeContext::OpenMenu() {
    MoveSceneHelper::Instance()->Initialize();
    MoveSceneHelper::Instance()->SetMoveSceneAction([](const std::string& sceneName) {
        if (sceneName != LoadSceneConst::HOME) Screens::Show(MoveScenePoint::Home, /*isShown=*/false);
    });
}

void HomeContext::NotifyDestroy() {
    UnloadAssetUtils::UnloadBundles(MoveScenePoint::Home);
}

void HomeContext::ActiveScene(bool isActive) {
    if (isActive) {
        OpenMenu();
        LoadingViewManager::Instance()->CloseLoadingWindow();
    } else {
        MoveSceneHelper::Instance()->Close();
        m_uiView->ResetSideMenu();
        UnloadAssetUtils::UnloadBundles(MoveScenePoint::Home);
    }
    GameBaseContext::ActiveScene(isActive);
}

} // namespace Gui
