#include "startup/ErrorCanvasmanager.h"

#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/time/Clock.h"
#include "engine/widgets/Button.h"
#include "features/tips/widgets/FreeTipsUtility.h"
#include "framework/EventSystemUtils.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/LoadingViewManager.h"
#include "startup/ApplicationManager.h"
#include "startup/GameFailureWindows.h"
#include "ui/AlertPopupManager.h"
#include "ui/effects/Afterglow.h"

namespace Gui {

COMPONENT_TYPE(ErrorCanvasmanager, Core::BaseBehaviour, FIELD("canvas", m_errorCanvas),
               FIELD("window", m_errorWindow), FIELD("titleFrame", m_titleFrame), FIELD("title", m_title),
               FIELD("message", m_errorMessage), FIELD("confirm", m_confirmButton));

using Core::Sound::SoundManager;

void ErrorCanvasmanager::OnCreated() {
    Core::Network::FailureWindows::SetCurrent(std::make_shared<GameFailureWindows>());
}

void ErrorCanvasmanager::OpenErrorPopup(const std::string& message, const std::string& title,
                                        const std::string& errorCode, Callback callback) {
    // A paused battle would also stop this window's animation.
    Engine::Clock::SetTimeScale(1);
    const Engine::Ref<AlertPopupManager> alert = AlertPopupManager::Instance();
    if (alert->IsActivedAlertPopup()) alert->ClosePopup();
    FreeTipsUtility::CloseForce();
    m_callback = std::move(callback);
    SoundManager::Instance()->StopBgm();
    SoundManager::Instance()->StopAllSe();
    m_errorCanvas->SetActive(true);
    LoadingViewManager::Instance()->CloseLoadingWindow();

    // Of several errors, the first stays.
    const bool showsEarlierError = _isOpening && !m_closeAnimation.IsPlaying();
    if (!showsEarlierError) {
        m_closeAnimation.Kill();
        _isOpening = true;
        SetTitle(title);
        SetMessage(message, errorCode);
        m_confirmButton->Clicked.RemoveAll();
        OpenPopupWindow(*m_errorWindow, [this] { OpenPopupFinished(); });
        SoundManager::Instance()->PlaySe(Core::SeType::Popup);
    }
    ApplicationManager::Instance()->ResetAllManager();
}

void ErrorCanvasmanager::SetTitle(const std::string& title) {
    m_titleFrame->SetActive(!title.empty());
    m_title->SetText(title);
}

void ErrorCanvasmanager::SetMessage(const std::string& message, const std::string& errorCode) {
    m_errorMessage->SetText(
        errorCode.empty() ? message : Engine::Format("{0}\n<color=red>{1}</color>", message, errorCode));
}

void ErrorCanvasmanager::OpenPopupFinished() {
    m_confirmButton->Clicked.Add(this, [this] { OnClickConfirm(); });
    EventSystemUtils::Instance()->OpenAllLocks();
}

void ErrorCanvasmanager::OnClickConfirm() {
    SoundManager::Instance()->PlaySe(Core::SeType::Click);
    m_confirmButton->Clicked.RemoveAll();
    LoadSceneHelper::ReturnToTitle([this] { StartRoutine(LoadTitleFinished(this)); });
    if (const Callback confirmed = std::exchange(m_callback, {})) confirmed();
}

Engine::Routine ErrorCanvasmanager::LoadTitleFinished(Engine::Ref<ErrorCanvasmanager> self) {
    co_await Engine::NextFrame();
    self->CloseErrorPopup();
}

void ErrorCanvasmanager::CloseErrorPopup() {
    if (!_isOpening || m_closeAnimation.IsPlaying()) return;
    m_confirmButton->Clicked.RemoveAll();
    m_closeAnimation = ClosePopupWindow(*m_errorWindow, [this] { CloseErrorPopupFinished(); });
    m_closeAnimation.SetDelay(Afterglow::Length); // until then, a copy of the last frame covers it
}

void ErrorCanvasmanager::CloseErrorPopupFinished() {
    m_errorCanvas->SetActive(false);
    _isOpening = false;
}

bool ErrorCanvasmanager::IsActivedErrorPopup() const {
    return m_errorCanvas->IsActive();
}

} // namespace Gui
