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

// A few sources that share the work: as many different sounds play at once as there are sources.
class SoundPlayer : public BaseBehaviour {
    COMPONENT(SoundPlayer)
public:
    using Clip = Engine::Ptr<Engine::AudioClip>;
    using FadeCallback = std::function<void(const std::string& clipName)>;

    // On a free source; dropped when there is none. A sound that is not looped goes to the source that has
    // played it before, where it may overlap with itself, and its volume counts twice: the source's, and its
    // own.
    void Play(const Clip& clip, float volume, bool loop);
    void Play(size_t index, const Clip& clip, float volume, bool loop);
    bool IsPlaying(const Clip& clip) const;

    void Stop(size_t index);
    void Stop(const Clip& clip);           // the first source that plays it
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

    // In ten steps, one a frame; the callback gets the name of the clip. Without a name, all that plays; else
    // the first source that plays it. A source that gets something new to do leaves its fade, and what fades
    // out is not faded in again by the way.
    void FadeOut(FadeCallback callback);
    void FadeOut(std::string_view assetName, FadeCallback callback);
    void FadeIn(float volume, FadeCallback callback);
    void FadeIn(std::string_view assetName, float volume, FadeCallback callback);

private:
    Engine::AudioSource* FindPlaying(std::string_view assetName) const;
    Engine::AudioSource* FindWithClip(std::string_view assetName) const;

    // What a source is doing for us. A new number ends the fade that is under way.
    struct Task {
        int Number = 0;
        bool IsFadingOut = false;
    };
    int BeginTask(const Engine::AudioSource& source, bool isFadingOut = false);
    bool IsStill(const Engine::AudioSource& source, int task) const {
        return m_tasks.at(&source).Number == task;
    }
    Engine::Routine FadeOutCore(Engine::Ref<Engine::AudioSource> source, FadeCallback callback);
    Engine::Routine FadeInCore(Engine::Ref<Engine::AudioSource> source, float volume, FadeCallback callback);

    int32_t FadeChangeCount = 10;
    std::vector<Engine::Ref<Engine::AudioSource>> sources_;
    std::map<const Engine::AudioSource*, Task> m_tasks;
};

} // namespace Core::Sound
