#include "engine/animation/VideoPlayer.h"

#include "engine/animation/Animator.h"
#include "engine/stage/ObjectTemplate.h"

#include <stdexcept>

namespace Engine {

COMPONENT_TYPE(VideoPlayer, Component);

void VideoPlayer::SetClip(const ObjectTemplate& clip) {
    if (m_film) m_film->Host().Destroy();
    SceneObject& film = clip.Make(Host());
    m_film = film.GetComponent<Animator>();
    if (!m_film) {
        film.Destroy();
        throw std::invalid_argument(clip.Name() + " can't be played as a film: it has no animator");
    }
    m_film->SetEnabled(false); // until Play
}

void VideoPlayer::Play() {
    if (m_film) m_film->SetEnabled(true);
}

void VideoPlayer::Stop() {
    if (m_film) m_film->SetEnabled(false);
}

void VideoPlayer::OnUpdate() {
    if (!m_film || !m_film->IsEnabled() || m_film->NormalisedTime() < 1) return;
    Stop();
    Ended.Fire();
}

} // namespace Engine
