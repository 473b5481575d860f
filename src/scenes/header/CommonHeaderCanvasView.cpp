#include "scenes/header/CommonHeaderCanvasView.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/widgets/Button.h"
#include "features/home/screens/HomeContext.h"
#include "features/home/widgets/MoveSceneHelper.h"
#include "framework/EventSystemUtils.h"
#include "framework/LibraryManager.h"
#include "framework/ListUtils.h"
#include "framework/sound/SeType.h"
#include "player/UserManager.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/Screens.h"
#include "ui/AssetSlot.h"
#include "ui/effects/Afterglow.h"
#include "ui/effects/Darkness.h"

namespace Gui {

COMPONENT_TYPE(CommonHeaderCanvasView, Core::BaseBehaviour, FIELD("return", m_returnButton),
               FIELD("home", m_backToHomeButton), FIELD("title", m_title),
               FIELD("returnPicture", m_BackBtnImage), FIELD("homePicture", m_ReturnBtnImage),
               FIELD("ground", m_TitleBg));

using Core::SeType;

namespace {

bool IsFinishedTutorial() {
    const auto users = Core::Library<CoreManager::User::UserManager>();
    return users && users->GetPlayer().IsFinishedTutorial();
}

bool IsHomeLoaded() {
    return LoadSceneHelper::Instance()->IsValidScene(LoadSceneConst::HOME);
}

} // namespace

void CommonHeaderCanvasView::OnCreated() {
    Listen(m_backToHomeButton, [this] { OnClickBackToHome(); });
}

void CommonHeaderCanvasView::OnStart() {
    using Names = AssetBundleNameConst;
    SetAssetBackBtnImage(Names::BundleName_MenuCommonHeader, Names::AssetName_MenuCommonHeader_BtnBack);
    SetAssetTitleBg(Names::BundleName_MenuCommonHeader, Names::AssetName_MenuCommonHeader_TitleBar);
}

void CommonHeaderCanvasView::SetAssetBackBtnImage(const std::string& bundleName,
                                                  const std::string& assetName) {
    LoadIntoImage(m_BackBtnImage, bundleName, assetName);
}

void CommonHeaderCanvasView::SetAssetReturnBtnImage(const std::string& bundleName,
                                                    const std::string& assetName) {
    LoadIntoImage(m_ReturnBtnImage, bundleName, assetName);
}

void CommonHeaderCanvasView::SetAssetTitleBg(const std::string& bundleName, const std::string& assetName) {
    LoadIntoImage(m_TitleBg, bundleName, assetName);
}

void CommonHeaderCanvasView::InitHeader(const std::string& sceneName, const std::string& title,
                                        Callback action) {
    m_actionToBeforeUnloadScene = {};
    m_sceneNames = {sceneName};
    SetTitle(title);
    if (!action) action = [sceneName] { Screens::Return(sceneName); };
    SetReturnAction(std::move(action));
    SetActiveBackToHomeButton(IsFinishedTutorial() && !HomeContext::IsLeavingBlocked());
}

void CommonHeaderCanvasView::SetTitle(const std::string& title) {
    if (m_title->Text() != title && !Darkness::Instance()->HasWindow())
        Afterglow::FadeOutLastFrame(); // softens the change to the new page
    m_title->SetText(title);
}

void CommonHeaderCanvasView::SetReturnAction(Callback action) {
    if (!action) action = [] {};
    Listen(m_returnButton, SeType::Cancel, std::move(action));
}

void CommonHeaderCanvasView::SetActiveBackToHomeButton(bool isActive) {
    m_backToHomeButton->SetInteractable(isActive);
}

void CommonHeaderCanvasView::SetHeaderButtonsActive(bool isActive) {
    m_returnButton->Host().SetActive(isActive);
    m_backToHomeButton->Host().SetActive(isActive);
}

void CommonHeaderCanvasView::SetActiveTitleBg(bool isActive) {
    m_TitleBg->Host().SetActive(isActive);
}

void CommonHeaderCanvasView::OnClickBackToHome() {
    if (const Callback action = m_actionToBeforeUnloadScene) // a copy: the action may change the member
        action();
    else
        MoveSceneHelper::Instance()->Open(/*activeMask=*/true);
}

void CommonHeaderCanvasView::AddListenerToBackHome(Callback actionToBeforeUnloadScene) {
    m_actionToBeforeUnloadScene = std::move(actionToBeforeUnloadScene);
}

bool CommonHeaderCanvasView::ActiveHomeContext(Callback callback) {
    const bool wasHomeLoaded = IsHomeLoaded();
    // If home was already loaded, closing the other screens is left to the callback.
    const SceneNames toClose = wasHomeLoaded ? SceneNames() : m_sceneNames;
    Screens::GoHome([callback = std::move(callback), toClose] {
        for (const std::string& sceneName : toClose) Screens::Close(sceneName);
        if (callback) callback();
    });
    return wasHomeLoaded;
}

bool CommonHeaderCanvasView::DeactiveHomeContext(Callback callback) {
    const bool isLoaded = IsHomeLoaded();
    MoveSceneHelper::ActivateHome(/*isActive=*/false);
    if (callback) callback();
    return isLoaded;
}

void CommonHeaderCanvasView::AddUnloadScene(const std::string& additiveSceneName) {
    Core::ListUtils::AddToNotDuplicate(m_sceneNames, additiveSceneName);
}

void CommonHeaderCanvasView::UnloadCurrentScene() {
    for (const std::string& between : Screens::BackStack(m_sceneNames.front())) AddUnloadScene(between);
    Screens::GoHome([toClose = m_sceneNames] {
        for (const std::string& sceneName : toClose) Screens::Close(sceneName);
    });
}

void CommonHeaderCanvasView::BackToLastScene(Callback callback) {
    LoadingViewManager::Instance()->ActiveLoadingWindow(
        LoadingWindowType::SceneLoading, [callback = std::move(callback), input = InputLock::Take()] {
            callback();
            LoadingViewManager::Instance()->CloseLoadingWindow([input]() mutable { input.Release(); });
        });
}

} // namespace Gui
