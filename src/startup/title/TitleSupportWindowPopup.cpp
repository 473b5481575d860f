#include "startup/title/TitleSupportWindowPopup.h"

#include "bundles/AssetbundleHelper.h"
#include "engine/widgets/Button.h"
#include "network/player/OpenUrlUtils.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/LoadingViewManager.h"
#include "startup/ApplicationManager.h"
#include "startup/title/TitleContext.h"
#include "startup/title/TitleView.h"
#include "ui/AlertPopupManager.h"
#include "ui/EventSystemUtils.h"
#include "ui/messages/CommonMessages.h"
#include "ui/messages/StartupMessages.h"
#include "ui/sound/SoundManager.h"

namespace Gui {

using Core::SeType;
using Core::Sound::SoundManager;

COMPONENT_TYPE(TitleSupportWindowPopup, Core::BaseBehaviour, FIELD("close", m_closeButton),
               FIELD("cacheClear", m_cacheClearButton), FIELD("questions", m_userQuestionButton),
               FIELD("takeOver", m_userTakeOverButton), FIELD("inquiry", m_inquiryButton),
               FIELD("integrate", m_accountIntegrateButton));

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
    Listen(m_closeButton, [this] {
        SoundManager::Instance()->PlaySe(SeType::Cancel);
        CloseSupportWindow();
    });
    Listen(m_cacheClearButton, [this] { OnClickCacheClear(); });
    Listen(m_userQuestionButton, [this] { OnClickUserQuestion(); });
    // Each of these windows opens this one again when it closes.
    const Engine::Ref<TitleView> title = TitleContext::Instance()->view;
    Listen(m_userTakeOverButton, [this, title] {
        SoundManager::Instance()->PlaySe(SeType::Click);
        Host().SetActive(false);
        title->OpenUserTakeOverPopup();
    });
    Listen(m_inquiryButton, [this, title] {
        SoundManager::Instance()->PlaySe(SeType::Click);
        Host().SetActive(false);
        title->OpenInquiryPopup();
    });
    Listen(m_accountIntegrateButton, [this, title] {
        Host().SetActive(false);
        title->OpenAccountIntegratePopup();
    });
}

void TitleSupportWindowPopup::Listen(Engine::Ref<Engine::Button> button, Callback call) {
    UiEventExtensions::AddListenerCheckEventSystem(button->Clicked, this, std::move(call));
}

void TitleSupportWindowPopup::OnClickCacheClear() {
    SoundManager::Instance()->PlaySe(SeType::Click);
    Host().SetActive(false);
    const auto self = Engine::Ref(this); // the player may have left the title by then
    AlertPopupManager::Instance()->OpenAlertPopup(
        PopupType::TwoButton, MessageConstants::CacheClearMessage, MessageConstants::CacheClearTitle,
        MessageConstants::Button_Yes,
        [self] {
            LoadingViewManager& loading = *LoadingViewManager::Instance();
            loading.ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading, [self] {
                if (self) self->ApplyCacheClear();
            });
            loading.ActiveGauge(false);
        },
        MessageConstants::Button_No,
        [self] {
            if (self) self->OpenSupportWindow();
        });
}

void TitleSupportWindowPopup::ApplyCacheClear() {
    ApplicationManager& application = *ApplicationManager::Instance();
    AssetbundleHelper::Instance()->UnloadAllAsset(false);
    application.GameCacheClear();
    application.GameStorageClear();
    application.ResetAllManager();
    LoadingViewManager::Instance()->CloseLoadingWindow();
    LoadSceneHelper::Instance()->LoadScene(LoadSceneConst::RETURN_TITLE, SceneLoadType::LoadAsync,
                                           SceneLoadModel::Single);
}

// The page opens in the player's browser, and the window stays.
void TitleSupportWindowPopup::OnClickUserQuestion() {
    SoundManager::Instance()->PlaySe(SeType::Click);
    Core::OpenUrlUtils::OpenURL(Core::UserUrlSettingType::FAQ);
}

} // namespace Gui
