#include "engine/audio/AudioMixer.h"

#include "engine/Log.h"
#include "engine/ProgramWide.h"
#include "engine/audio/VorbisReader.h"

#include <SDL.h>

namespace Engine {
namespace {

// A latency of 46 ms. With half of that, a busy processor leaves gaps in the music.
constexpr int FramesAtATime = 2048;

// A value of Playing::Volume: the sound begins at its full volume.
constexpr float WithoutFadeIn = -1;

// Compresses the loudest parts: many sounds at once may exceed the device's range and would be clipped.
float Soften(float sample) {
    constexpr float Knee = 0.8f;
    const float size = std::abs(sample);
    if (size <= Knee) return sample;
    const float excess = (size - Knee) / (1 - Knee);
    return std::copysign(Knee + (1 - Knee) * excess / (1 + excess), sample);
}

} // namespace

struct AudioMixer::Playing {
    std::shared_ptr<AudioVoice> Voice;
    std::unique_ptr<VorbisReader> Reader;
    float Volume; // fades to the voice's volume, so that no step is heard
};

AudioMixer::AudioMixer() = default;

AudioMixer::~AudioMixer() {
    CloseDevice();
}

AudioMixer& AudioMixer::Current() {
    static ProgramWide<AudioMixer> s_mixer;
    return s_mixer.Get();
}

void AudioMixer::OpenDevice() {
    if (!HasDevice() && !TryToOpen())
        Log::Warning(std::string("no sound, as no audio device can be opened: ") + SDL_GetError());
}

bool AudioMixer::TryToOpen() {
    const SDL_AudioSpec wanted{
        .freq = VorbisReader::Rate,
        .format = AUDIO_F32SYS,
        .channels = 2,
        .samples = FramesAtATime,
        .callback =
            [](void* mixer, Uint8* bytes, int size) {
                static_cast<AudioMixer*>(mixer)->Render(
                    {reinterpret_cast<float*>(bytes), static_cast<size_t>(size) / sizeof(float)});
            },
        .userdata = this,
    };
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return false;
    m_device = SDL_OpenAudioDevice(/*device=*/nullptr, /*iscapture=*/0, &wanted, /*obtained=*/nullptr,
                                   /*allowed_changes=*/0);
    if (!m_device) {
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        return false;
    }
    // Stay with this driver: SDL might take the sound card itself while the desktop's sound server restarts.
    SDL_SetHint(SDL_HINT_AUDIODRIVER, SDL_GetCurrentAudioDriver());
    SDL_PauseAudioDevice(m_device, /*pause_on=*/0);
    return true;
}

void AudioMixer::ReplaceLostDevice() {
    constexpr std::chrono::seconds RetryInterval(2); // each try blocks while the sound server is starting
    const auto now = std::chrono::steady_clock::now();
    const bool isLost = HasDevice() ? SDL_GetAudioDeviceStatus(m_device) == SDL_AUDIO_STOPPED : m_isLost;
    if (isLost && now < m_nextTry) return;
    m_nextTry = now + RetryInterval; // also before a loss, so that the first try comes that much later
    if (!isLost) return;
    CloseDevice();
    m_isLost = !TryToOpen();
}

void AudioMixer::CloseDevice() {
    m_isLost = false; // so that ReplaceLostDevice leaves it closed
    if (!HasDevice()) return;
    SDL_CloseAudioDevice(m_device); // waits until the current mix is done
    for (const Playing& playing : m_playing) playing.Reader->ReleaseConverter();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    m_device = 0;
}

void AudioMixer::Start(std::shared_ptr<AudioVoice> voice) {
    const std::lock_guard lock(m_mutex);
    m_arrivals.push_back(std::move(voice));
}

void AudioMixer::Render(std::span<float> samples) {
    std::vector<std::shared_ptr<AudioVoice>> arrivals;
    {
        const std::lock_guard lock(m_mutex);
        arrivals.swap(m_arrivals);
    }
    // Only loops fade in: they begin with the reverberation of their own end, which would cause a click.
    for (const std::shared_ptr<AudioVoice>& voice : arrivals)
        m_playing.push_back({.Voice = voice,
                             .Reader = std::make_unique<VorbisReader>(voice->File),
                             .Volume = voice->IsLooped ? 0 : WithoutFadeIn});
    std::fill(samples.begin(), samples.end(), 0.0f);
    // Adds all voices to the samples, and removes those that have ended.
    std::erase_if(m_playing, [&](Playing& playing) { return !Add(playing, samples); });
    for (float& sample : samples) sample = Soften(sample);
}

bool AudioMixer::Add(Playing& playing, std::span<float> samples) {
    const AudioVoice& voice = *playing.Voice;
    const bool isStopped = voice.IsStopped;
    const bool isSilent = isStopped || voice.IsPaused;
    const bool hasListener = m_isListening || voice.IgnoresListener;
    const float target = isSilent || !hasListener ? 0 : voice.Volume.load();
    if (playing.Volume == WithoutFadeIn) playing.Volume = target; // so that the sound's start stays sharp
    if (isSilent && playing.Volume == 0) return !isStopped;       // has faded out

    m_buffer.resize(samples.size());
    const size_t count = playing.Reader->Read(m_buffer, voice.IsLooped);
    const float step = (target - playing.Volume) / static_cast<float>(samples.size());
    for (size_t i = 0; i < count; ++i)
        samples[i] += m_buffer[i] * (playing.Volume + step * static_cast<float>(i));
    playing.Volume = target;
    return count == samples.size() && !isStopped; // else the voice has ended
}

} // namespace Engine
