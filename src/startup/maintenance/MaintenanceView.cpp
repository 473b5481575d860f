#include "startup/maintenance/MaintenanceView.h"

#include "engine/Log.h"
#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/widgets/Button.h"
#include "player/OpenUrlUtils.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/LoadingViewManager.h"
#include "startup/EndOfPlay.h"
#include "startup/GameSetting.h"
#include "texts/ErrorMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::Maintenance {

COMPONENT_TYPE(MaintenanceView, Core::BaseBehaviour, FIELD("window", m_window),
               FIELD("info", m_maintenanceInfo), FIELD("confirm", m_confirmButton),
               FIELD("news", m_twitterButton), OPERATION(BackToGame));

void MaintenanceView::OnStart() {
    EndPlay();
    m_window->SetAlpha(0);
    StartRoutine(Open());
}

Engine::Routine MaintenanceView::Open() {
    co_await Engine::NextFrame();
    MaintenanceCheckStart();
    FadeInCanvas(*m_window, /*delay=*/0, /*fadeTime=*/0.3f, [this] { OpenFinished(); });
}

void MaintenanceView::OpenFinished() {
    Listen(m_confirmButton, [this] { OnClickRecheck(); });
    Listen(m_twitterButton, [this] { OnClickTwitter(); });
}

void MaintenanceView::MaintenanceCheckStart() {
    MaintenanceCheckManager::Instance()->MaintenanceCheck(
        IfAlive([this](MaintenanceResultType result, const auto& info) {
            MaintenanceCheckFinished(result, info);
        }),
        /*isCloseLoadingView=*/true);
}

void MaintenanceView::MaintenanceCheckFinished(MaintenanceResultType result,
                                               const Engine::Ptr<MaintenanceInfoModel>& info) {
    LoadingViewManager::Instance()->CloseLoadingWindow();
    if (result == MaintenanceResultType::None) return BackToGame();
    if (result == MaintenanceResultType::Maintenance) return m_maintenanceInfo->SetText(info->description);

    Engine::Log::Warning("<color=red>Network error : check maintenance</color>");
    AlertPopupManager::Show(result == MaintenanceResultType::TimeOut ? MessageConstants::ErrMsg_TimeOut
                                                                     : MessageConstants::ErrMsg_ConnectError,
                            {.Then = IfAlive([this] { OnClickRecheck(); }), .LooksLikeYes = true});
}

void MaintenanceView::OnClickRecheck() {
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading,
                                                        IfAlive([this] { MaintenanceCheckStart(); }));
}

void MaintenanceView::OnClickTwitter() {
    Core::OpenUrlUtils::OpenAddress(GameSetting::TwitterUrl());
}

void MaintenanceView::BackToGame() {
    LoadSceneHelper::ReturnToTitle();
}

} // namespace Gui::Maintenance
