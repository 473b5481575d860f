#include "framework/sound/SoundPlayer.h"

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"

namespace Core::Sound {

using Engine::AudioSource;
using Engine::Ref;

COMPONENT_TYPE(SoundPlayer, BaseBehaviour, OPTIONAL_FIELD("FadeChangeCount", FadeChangeCount),
               FIELD("sources_", sources_));

namespace {

bool HasClip(const AudioSource& source, std::string_view name) {
    return source.Clip() && source.Clip()->Name() == name;
}

} // namespace

void SoundPlayer::Play(const Clip& clip, float volume, bool loop) {
    const auto hasSameClip = [&](const Ref<AudioSource>& source) { return source->Clip() == clip; };
    const auto isFree = [](const Ref<AudioSource>& source) { return !source->IsPlaying(); };
    auto found = sources_.end();
    // A clip that isn't looped prefers the source that has played it before, even if it overlaps with itself.
    if (!loop) found = std::ranges::find_if(sources_, hasSameClip);
    if (found == sources_.end()) found = std::ranges::find_if(sources_, isFree);
    if (found != sources_.end()) Play(static_cast<size_t>(found - sources_.begin()), clip, volume, loop);
}

void SoundPlayer::Play(size_t index, const Clip& clip, float volume, bool loop) {
    AudioSource& source = *sources_.at(index);
    BeginTask(source);
    source.SetLooped(loop);
    source.SetClip(clip);
    source.SetVolume(volume);
    if (loop)
        source.Play();
    else
        source.PlayOneShot(clip, volume); // applied twice: the source's own volume counts as well
}

bool SoundPlayer::IsPlaying(const Clip& clip) const {
    return clip && std::ranges::any_of(sources_, [&](const Ref<AudioSource>& source) {
               return source->Clip() == clip && source->IsPlaying();
           });
}

void SoundPlayer::Stop(size_t index) {
    sources_.at(index)->Stop();
}

void SoundPlayer::Stop(const Clip& clip) {
    for (const Ref<AudioSource>& source : sources_)
        if (source->Clip() == clip && source->IsPlaying()) return source->Stop();
}

void SoundPlayer::Stop(std::string_view assetName) {
    for (const Ref<AudioSource>& source : sources_)
        if (HasClip(*source, assetName)) source->Stop();
}

void SoundPlayer::AllStop() {
    for (const Ref<AudioSource>& source : sources_) source->Stop();
}

void SoundPlayer::Suspend(size_t index) {
    sources_.at(index)->Pause();
}
void SoundPlayer::Suspend(std::string_view assetName) {
    if (AudioSource* source = FindWithClip(assetName)) source->Pause();
}
void SoundPlayer::AllSuspend() {
    for (const Ref<AudioSource>& source : sources_) source->Pause();
}

void SoundPlayer::Resume(size_t index) {
    sources_.at(index)->Resume();
}
void SoundPlayer::Resume(std::string_view assetName) {
    if (AudioSource* source = FindWithClip(assetName)) source->Resume();
}
void SoundPlayer::AllResume() {
    for (const Ref<AudioSource>& source : sources_) source->Resume();
}

void SoundPlayer::ClearAllClip() {
    for (const Ref<AudioSource>& source : sources_) source->SetClip(nullptr);
}

void SoundPlayer::SetVolume(float volume) {
    for (const Ref<AudioSource>& source : sources_) source->SetVolume(volume);
}

void SoundPlayer::SetAllMute(bool mute) {
    for (const Ref<AudioSource>& source : sources_) source->SetMuted(mute);
}

void SoundPlayer::FadeOut(FadeCallback callback) {
    for (const Ref<AudioSource>& source : sources_)
        if (source->IsPlaying()) StartRoutine(FadeOutCore(source, callback));
}

void SoundPlayer::FadeOut(std::string_view assetName, FadeCallback callback) {
    if (AudioSource* source = FindPlaying(assetName)) StartRoutine(FadeOutCore(source, std::move(callback)));
}

void SoundPlayer::FadeIn(float volume, FadeCallback callback) {
    for (const Ref<AudioSource>& source : sources_)
        if (source->IsPlaying() && !m_tasks[source.Get()].IsFadingOut)
            StartRoutine(FadeInCore(source, volume, callback));
}

void SoundPlayer::FadeIn(std::string_view assetName, float volume, FadeCallback callback) {
    if (AudioSource* source = FindPlaying(assetName))
        StartRoutine(FadeInCore(source, volume, std::move(callback)));
}

AudioSource* SoundPlayer::FindPlaying(std::string_view assetName) const {
    for (const Ref<AudioSource>& source : sources_)
        if (HasClip(*source, assetName) && source->IsPlaying()) return source.Get();
    return nullptr;
}

AudioSource* SoundPlayer::FindWithClip(std::string_view assetName) const {
    for (const Ref<AudioSource>& source : sources_)
        if (HasClip(*source, assetName)) return source.Get();
    return nullptr;
}

int SoundPlayer::BeginTask(const AudioSource& source, bool isFadingOut) {
    Task& task = m_tasks[&source];
    task.IsFadingOut = isFadingOut;
    return ++task.Number;
}

Engine::Routine SoundPlayer::FadeOutCore(Ref<AudioSource> source, FadeCallback callback) {
    const std::string name = source->Clip() ? source->Clip()->Name() : std::string();
    const int task = BeginTask(*source, /*isFadingOut=*/true);
    const float step = source->Volume() / static_cast<float>(FadeChangeCount);
    while (IsCurrentTask(*source, task) && source->Volume() > 0) {
        source->SetVolume(source->Volume() - step);
        co_await Engine::NextFrame();
    }
    if (IsCurrentTask(*source, task)) {
        source->Stop();
        m_tasks[source.Get()].IsFadingOut = false;
    }
    if (callback) callback(name); // also if a new task has cancelled the fade
}

Engine::Routine SoundPlayer::FadeInCore(Ref<AudioSource> source, float volume, FadeCallback callback) {
    const std::string name = source->Clip() ? source->Clip()->Name() : std::string();
    const int task = BeginTask(*source);
    const float target = std::min(volume, 1.0f);
    const float step = target / static_cast<float>(FadeChangeCount);
    source->SetVolume(0);
    while (IsCurrentTask(*source, task) && source->Volume() < target) {
        source->SetVolume(source->Volume() + step);
        co_await Engine::NextFrame();
    }
    if (IsCurrentTask(*source, task)) source->SetVolume(target);
    if (callback) callback(name); // also if a new task has cancelled the fade
}

} // namespace Core::Sound
