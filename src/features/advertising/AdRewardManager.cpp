#include "features/advertising/AdRewardManager.h"

#include "engine/assets/Resources.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/time/Clock.h"
#include "engine/widgets/Button.h"
#include "framework/sound/SoundManager.h"
#include "ui/effects/Afterglow.h"

namespace Gui {

COMPONENT_TYPE(AdRewardManager, Core::BaseBehaviour, FIELD("screen", m_screen), FIELD("picture", m_image),
               FIELD("words", m_words), FIELD("rest", m_rest), FIELD("close", m_close),
               FIELD("pictures", m_pictures), FIELD("lines", m_lines));

using Core::Sound::SoundManager;

void AdRewardManager::LoadAndShow(StatusCallback callback) {
    m_completeAction = std::move(callback);
    m_isMuteSound = SoundManager::Instance()->IsMute(); // for Stop, which restores it
    SoundManager::Instance()->MuteOn();
    Listen(m_close, [this] { CallCompleteAction(Canceled); });
    m_screen->SetActive(true);
    m_video.Stop();
    m_video = StartRoutine(Play());
}

Engine::Routine AdRewardManager::Play() {
    Engine::Clock::SetTimeScale(0); // pauses the game, but not RealSeconds
    for (size_t second = 0; second < m_pictures.size(); ++second) {
        Afterglow::FadeOutLastFrame(); // blends into the next picture
        m_image->SetSprite(Engine::Resources::Load<Engine::Picture>(m_pictures[second]));
        m_words->SetText(m_lines.at(second));
        m_rest->SetText(Engine::Format("ごほうびまで {0}秒", m_pictures.size() - second));
        co_await Engine::RealSeconds(1);
    }
    CallCompleteAction(Watched);
}

void AdRewardManager::CallCompleteAction(int32_t status) {
    const StatusCallback callback = m_completeAction; // Stop clears it
    Stop();
    if (callback) callback(status);
}

void AdRewardManager::Stop() {
    if (!m_screen->IsActiveSelf()) return;
    Afterglow::FadeOutLastFrame();
    m_video.Stop();
    m_completeAction = {};
    m_screen->SetActive(false);
    m_image->SetSprite(nullptr);
    Engine::Clock::SetTimeScale(1);
    if (!m_isMuteSound) SoundManager::Instance()->MuteOff();
}

} // namespace Gui
