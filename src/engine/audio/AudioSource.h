#pragma once

#include "engine/Ptr.h"
#include "engine/audio/AudioClip.h"
#include "engine/stage/Component.h"

#include <memory>
#include <vector>

namespace Engine {

struct AudioVoice;

// Plays its own clip and any number of overlapping one-shots. Whether something is playing depends on the
// game's real time, not on the sound device: a clip of 2 s plays for 2 s, heard or not.
class AudioSource final : public Component {
    COMPONENT(AudioSource)
public:
    const Ptr<AudioClip>& Clip() const { return m_clip; }
    void SetClip(Ptr<AudioClip> clip); // a different clip stops the old one; one-shots go on
    bool IsLooped() const { return m_isLooped; }
    void SetLooped(bool looped); // when switched off, a playing clip ends after its current round
    float Volume() const { return m_volume; }
    void SetVolume(float volume); // from 0 to 1
    void SetMuted(bool muted);

    // Nothing plays on a hidden object; hiding it stops all sounds.
    void Play(); // from the beginning
    void PlayOneShot(const Ptr<AudioClip>& clip, float volumeScale = 1);
    void Stop();
    void Pause();
    void Resume();
    bool IsPlaying() const { return CountPlaying() > 0; }
    size_t CountPlaying() const; // the clip and all one-shots; none while paused

    void OnDisabled() override { Stop(); }

private:
    struct Sound {
        std::shared_ptr<AudioVoice> Voice;
        float Length = 0;
        double Start = 0;
        float VolumeScale = 1;
        bool IsOver(double now) const;
    };
    std::shared_ptr<AudioVoice> Begin(const Ptr<AudioClip>& clip, float volumeScale, bool looped);
    void EndClip();
    void ApplyVolume();
    double Now() const; // stands still while paused

    Ptr<AudioClip> m_clip;
    float m_volume = 1;
    bool m_isLooped = false;
    bool m_isMuted = false;
    bool m_ignoresListener = false; // for the story player, which is heard while the game is muted

    std::vector<Sound> m_sounds;
    std::weak_ptr<AudioVoice> m_clipVoice; // the one that plays m_clip
    bool m_isPaused = false;
    double m_pausedAt = 0;
};

} // namespace Engine
