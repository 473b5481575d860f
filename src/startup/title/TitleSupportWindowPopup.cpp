#include "startup/title/TitleSupportWindowPopup.h"

#include "bundles/AssetbundleHelper.h"
#include "engine/widgets/Button.h"
#include "features/news/widgets/WebViewController.h"
#include "framework/sound/SeType.h"
#include "player/OpenUrlUtils.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/LoadingViewManager.h"
#include "startup/ApplicationManager.h"
#include "startup/title/TitleContext.h"
#include "startup/title/TitleView.h"
#include "texts/StartupMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui {

using Core::SeType;

COMPONENT_TYPE(TitleSupportWindowPopup, Core::BaseBehaviour, FIELD("close", m_closeButton),
               FIELD("cacheClear", m_cacheClearButton), FIELD("questions", m_userQuestionButton),
               FIELD("takeOver", m_userTakeOverButton), FIELD("inquiry", m_inquiryButton),
               FIELD("integrate", m_accountIntegrateButton), FIELD("questionsWindow", m_questions),
               FIELD("closeQuestions", m_questionsCloseButton), FIELD("questionsPage", m_questionsPage));

void TitleSupportWindowPopup::OpenSupportWindow() {
    UpdateListeners(false);
    TitleContext::Instance()->view->ShowPopups(true);
    OpenPopupWindow(Host(), [this] { UpdateListeners(true); });
}

void TitleSupportWindowPopup::CloseSupportWindow() {
    ClosePopupWindow(Host(), [this] {
        Host().SetActive(false);
        TitleContext::Instance()->view->ShowPopups(false);
    });
}

void TitleSupportWindowPopup::UpdateListeners(bool isActive) {
    for (const auto& button : {m_closeButton, m_cacheClearButton, m_userTakeOverButton, m_inquiryButton,
                               m_userQuestionButton, m_accountIntegrateButton})
        button->Clicked.RemoveAll();
    if (!isActive) return;
    Listen(m_closeButton, SeType::Cancel, [this] { CloseSupportWindow(); });
    Listen(m_cacheClearButton, [this] { OnClickCacheClear(); });
    Listen(m_userQuestionButton, [this] { OpenQuestions(); });
    // Each of these windows opens this one again when it closes.
    const auto openInstead = [this](const Engine::Ref<Engine::Button>& button, void (TitleView::*open)(),
                                    SeType sound) {
        Listen(button, sound, [this, open] {
            Host().SetActive(false);
            std::invoke(open, *TitleContext::Instance()->view);
        });
    };
    openInstead(m_userTakeOverButton, &TitleView::OpenUserTakeOverPopup, SeType::Click);
    openInstead(m_inquiryButton, &TitleView::OpenInquiryPopup, SeType::Click);
    openInstead(m_accountIntegrateButton, &TitleView::OpenAccountIntegratePopup, SeType::None);
}

void TitleSupportWindowPopup::OpenQuestions() {
    Host().SetActive(false);
    m_questions->SetActive(true);
    Listen(m_questionsCloseButton, SeType::Cancel, [this] {
        m_questions->SetActive(false);
        OpenSupportWindow();
    });
    m_questionsPage->InitiallizeWebView(Core::OpenUrlUtils::GetURL(Core::UserUrlSettingType::FAQ));
}

void TitleSupportWindowPopup::OnClickCacheClear() {
    Host().SetActive(false);
    const auto clear = [apply = IfAlive([this] { ApplyCacheClear(); })] {
        LoadingViewManager& loading = *LoadingViewManager::Instance();
        loading.ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading, apply);
        loading.ActiveGauge(false); // shows the loading animation in its place
    };
    AlertPopupManager::Ask(MessageConstants::CacheClearMessage,
                           {.Title = MessageConstants::CacheClearTitle,
                            .Then = clear,
                            .Otherwise = IfAlive([this] { OpenSupportWindow(); })});
}

void TitleSupportWindowPopup::ApplyCacheClear() {
    ApplicationManager& application = *ApplicationManager::Instance();
    AssetbundleHelper::Instance()->UnloadAllAsset(/*releaseTaken=*/false);
    application.GameCacheClear();
    application.GameStorageClear();
    application.ResetAllManager();
    LoadingViewManager::Instance()->CloseLoadingWindow();
    LoadSceneHelper::Instance()->LoadScene(LoadSceneConst::RETURN_TITLE, SceneLoadType::LoadAsync,
                                           SceneLoadModel::Single);
}

} // namespace Gui
