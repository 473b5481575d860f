#include "startup/title/TitleVideoPlayView.h"

#include "engine/Log.h"
#include "engine/animation/VideoPlayer.h"
#include "engine/assets/Resources.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/stage/ObjectTemplate.h"
#include "engine/stage/SceneObject.h"
#include "engine/widgets/Button.h"

namespace Gui {

using Engine::Ease;

COMPONENT_TYPE(TitleVideoPlayView, Core::BaseBehaviour, OPTIONAL_FIELD("film", m_loadVideoPath),
               FIELD("player", m_videoPlayer), FIELD("layer", m_canvasGroup), FIELD("picture", m_rawImage),
               FIELD("mask", m_maskButton), FIELD("close", m_closeButton));

void TitleVideoPlayView::OnStart() {
    m_canvasGroup->Host().SetActive(false);
    m_closeButton->Host().SetActive(false);
    m_videoPlayer->Ended.Add(this, [this] { Stop(); });
    m_maskButton->Clicked.Add(this, [this] { OnClickMask(); });
    m_closeButton->Clicked.Add(this, [this] { Stop(); });
}

void TitleVideoPlayView::Play(const Callback& endCallback) {
    if (m_loadVideoPath.empty()) return endCallback();
    const auto film = Engine::Resources::Load<Engine::ObjectTemplate>(m_loadVideoPath);
    if (!film) {
        Engine::Log::Warning("Video Play ResourceLoad Error: " + m_loadVideoPath);
        return endCallback();
    }
    try {
        m_videoPlayer->SetClip(*film);
    } catch (const std::exception& error) {
        Engine::Log::Error(std::string("Title Video Play Load Error: ") + error.what());
        return endCallback();
    }
    m_endCallback = endCallback;
    PlayVideo();
}

void TitleVideoPlayView::PlayVideo() {
    m_closeButton->Host().SetActive(false);
    m_closeButton->SetInteractable(true);
    m_rawImage->SetAlpha(0);
    m_canvasGroup->SetAlpha(0);
    m_canvasGroup->Host().SetActive(true);
    m_videoPlayer->Play();
    m_canvasGroup->FadeTo(1, 0.25f).SetEase(Ease::Linear).OnComplete(this, [this] {
        m_rawImage->SetAlpha(1);
    });
}

void TitleVideoPlayView::OnClickMask() {
    Engine::SceneObject& button = m_closeButton->Host();
    button.SetActive(!button.IsActiveSelf());
}

void TitleVideoPlayView::Stop() {
    m_videoPlayer->Stop();
    m_closeButton->SetInteractable(false);
    m_canvasGroup->FadeTo(0, 1).SetEase(Ease::Linear).OnComplete(this, [this] {
        m_rawImage->SetAlpha(0);
        m_canvasGroup->Host().SetActive(false);
        if (const Callback endCallback = std::exchange(m_endCallback, {})) endCallback();
    });
}

} // namespace Gui
