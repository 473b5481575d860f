#pragma once

#include "engine/Ptr.h"
#include "framework/BaseBehaviour.h"

#include <functional>
#include <map>
#include <string_view>
#include <vector>

namespace Engine {
class AudioClip;
class AudioSource;
} // namespace Engine

namespace Core::Sound {

// Plays sounds on a few audio sources: as many different sounds at once as there are sources.
class SoundPlayer : public BaseBehaviour {
    COMPONENT(SoundPlayer)
public:
    using Clip = Engine::Ptr<Engine::AudioClip>;
    using FadeCallback = std::function<void(const std::string& clipName)>;

    // Plays the clip on a free source, or not at all if there is none. A clip that is not looped prefers the
    // source that has played it before, even if it then overlaps with itself. Its volume is applied twice: to
    // the source and to the clip.
    void Play(const Clip& clip, float volume, bool loop);
    void Play(size_t index, const Clip& clip, float volume, bool loop);
    bool IsPlaying(const Clip& clip) const;

    void Stop(size_t index);
    void Stop(const Clip& clip);           // only the first source that plays it
    void Stop(std::string_view assetName); // every source that has it
    void AllStop();
    void Suspend(size_t index);
    void Suspend(std::string_view assetName);
    void AllSuspend();
    void Resume(size_t index);
    void Resume(std::string_view assetName);
    void AllResume();

    void ClearAllClip();
    void SetVolume(float volume);
    void SetAllMute(bool mute);

    // Fades take ten steps, one per frame, and then pass the clip's name to the callback. Without a name, all
    // playing sources fade, otherwise only the first that plays it. A new sound or fade on a source cancels
    // its current fade. FadeIn without a name skips sources that are fading out.
    void FadeOut(FadeCallback callback);
    void FadeOut(std::string_view assetName, FadeCallback callback);
    void FadeIn(float volume, FadeCallback callback);
    void FadeIn(std::string_view assetName, float volume, FadeCallback callback);

private:
    Engine::AudioSource* FindPlaying(std::string_view assetName) const;
    Engine::AudioSource* FindWithClip(std::string_view assetName) const;

    // The current task of a source. Each new task gets a new number, which ends the previous fade.
    struct Task {
        int Number = 0;
        bool IsFadingOut = false;
    };
    int BeginTask(const Engine::AudioSource& source, bool isFadingOut = false);
    bool IsCurrentTask(const Engine::AudioSource& source, int task) const {
        return m_tasks.at(&source).Number == task;
    }
    Engine::Routine FadeOutCore(Engine::Ref<Engine::AudioSource> source, FadeCallback callback);
    Engine::Routine FadeInCore(Engine::Ref<Engine::AudioSource> source, float volume, FadeCallback callback);

    int32_t FadeChangeCount = 10;
    std::vector<Engine::Ref<Engine::AudioSource>> sources_;
    std::map<const Engine::AudioSource*, Task> m_tasks;
};

} // namespace Core::Sound
