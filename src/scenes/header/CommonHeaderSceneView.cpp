#include "scenes/header/CommonHeaderSceneView.h"

#include "scenes/Screens.h"
#include "scenes/header/CommonHeaderCanvasView.h"

namespace Gui {

COMPONENT_TYPE(CommonHeaderSceneView, Core::BaseBehaviour, FIELD("header", m_commonHeaderView),
               OPTIONAL_FIELD("scene", m_sceneName), OPTIONAL_FIELD("from", m_fromScene));

void CommonHeaderSceneView::SetHeaderInfo(const std::string& title, Callback callback) {
    if (!callback) callback = [this] { BackToFromScene(); };
    m_commonHeaderView->InitHeader(sceneName(), title, std::move(callback));
    const bool isOpenedFromHome = m_fromScene == MoveScenePoint::None || m_fromScene == MoveScenePoint::Home;
    if (isOpenedFromHome) return;

    AddBackToHomeEvent([this] { BackToHomeThroughOtherScene(); });
    AddUnloadSceneByReturnToHome(ScreenName(m_fromScene).Scene);
}

void CommonHeaderSceneView::AddBackToHomeEvent(Callback actionToBeforeUnloadScene) {
    m_commonHeaderView->AddListenerToBackHome(std::move(actionToBeforeUnloadScene));
}

void CommonHeaderSceneView::AddUnloadSceneByReturnToHome(const std::string& sceneName) {
    m_commonHeaderView->AddUnloadScene(sceneName);
}

void CommonHeaderSceneView::BackToFromScene() {
    Screens::Return(sceneName());
}

void CommonHeaderSceneView::BackToHome(Callback callback) {
    m_commonHeaderView->ActiveHomeContext(std::move(callback));
}

void CommonHeaderSceneView::BackToHomeThroughOtherScene() {
    m_commonHeaderView->UnloadCurrentScene();
}

} // namespace Gui
