#include "engine/audio/AudioSource.h"

#include "engine/Log.h"
#include "engine/audio/AudioMixer.h"
#include "engine/stage/SceneObject.h"
#include "engine/time/Clock.h"

namespace Engine {

COMPONENT_TYPE(AudioSource, Component, OPTIONAL_FIELD("clip", m_clip), OPTIONAL_FIELD("volume", m_volume),
               OPTIONAL_FIELD("loop", m_isLooped), OPTIONAL_FIELD("mute", m_isMuted),
               OPTIONAL_FIELD("ignoresListener", m_ignoresListener), OPERATION(Play), OPERATION(Stop),
               OPERATION(Pause), OPERATION(Resume));

bool AudioSource::Sound::IsOver(double now) const {
    return Voice->IsStopped || (!Voice->IsLooped && now - Start >= Length);
}

void AudioSource::SetClip(Ptr<AudioClip> clip) {
    if (clip == m_clip) return;
    EndClip();
    m_clip = std::move(clip);
}

void AudioSource::SetLooped(bool looped) {
    m_isLooped = looped;
    const std::shared_ptr<AudioVoice> voice = m_clipVoice.lock();
    if (!voice || voice->IsLooped == looped) return;
    // Counts from the start of the current round, so that the sound ends with it.
    for (Sound& sound : m_sounds)
        if (sound.Voice == voice)
            sound.Start += sound.Length * std::floor((Now() - sound.Start) / sound.Length);
    voice->IsLooped = looped;
}

void AudioSource::SetVolume(float volume) {
    m_volume = std::clamp(volume, 0.0f, 1.0f);
    ApplyVolume();
}

void AudioSource::SetMuted(bool muted) {
    m_isMuted = muted;
    ApplyVolume();
}

void AudioSource::ApplyVolume() {
    for (Sound& sound : m_sounds) sound.Voice->Volume = m_isMuted ? 0 : m_volume * sound.VolumeScale;
}

void AudioSource::Play() {
    EndClip();
    if (const std::shared_ptr<AudioVoice> voice = Begin(m_clip, 1, m_isLooped)) m_clipVoice = voice;
}

void AudioSource::PlayOneShot(const Ptr<AudioClip>& clip, float volumeScale) {
    Begin(clip, volumeScale, false);
}

std::shared_ptr<AudioVoice> AudioSource::Begin(const Ptr<AudioClip>& clip, float volumeScale, bool looped) {
    if (!IsActiveAndEnabled()) {
        Log::Warning("an inactive audio source can't play: " + Host().Path());
        return nullptr;
    }
    Resume();
    std::erase_if(m_sounds, [now = Now()](const Sound& sound) { return sound.IsOver(now); });
    if (!clip || clip->Length() <= 0) return nullptr;

    const auto voice = std::make_shared<AudioVoice>();
    voice->File = clip->File();
    voice->IsLooped = looped;
    voice->IgnoresListener = m_ignoresListener;
    m_sounds.push_back({voice, clip->Length(), Now(), std::clamp(volumeScale, 0.0f, 1.0f)});
    ApplyVolume();
    AudioMixer& mixer = AudioMixer::Current();
    // Music that begins while the device is lost is heard once it is back.
    if (mixer.HasDevice() || (looped && mixer.IsDeviceLost())) mixer.Start(voice);
    return voice;
}

void AudioSource::EndClip() {
    if (const std::shared_ptr<AudioVoice> voice = m_clipVoice.lock()) voice->IsStopped = true;
}

void AudioSource::Stop() {
    for (Sound& sound : m_sounds) sound.Voice->IsStopped = true;
    m_sounds.clear();
    m_isPaused = false;
}

void AudioSource::Pause() {
    if (m_isPaused) return;
    m_pausedAt = Now();
    m_isPaused = true;
    for (Sound& sound : m_sounds) sound.Voice->IsPaused = true;
}

void AudioSource::Resume() {
    if (!m_isPaused) return;
    m_isPaused = false; // so that Now() goes on
    for (Sound& sound : m_sounds) {
        sound.Start += Now() - m_pausedAt;
        sound.Voice->IsPaused = false;
    }
}

size_t AudioSource::CountPlaying() const {
    if (m_isPaused) return 0;
    return static_cast<size_t>(
        std::ranges::count_if(m_sounds, [now = Now()](const Sound& sound) { return !sound.IsOver(now); }));
}

double AudioSource::Now() const {
    return m_isPaused ? m_pausedAt : Clock::RealSeconds();
}

} // namespace Engine
