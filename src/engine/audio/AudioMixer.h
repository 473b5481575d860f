#pragma once

#include "engine/data/Bytes.h"

#include <atomic>
#include <chrono>
#include <cstddef>
#include <cstdint>
#include <memory>
#include <mutex>
#include <span>
#include <vector>

namespace Engine {

class VorbisReader;

// One playing sound, controlled by the source that plays it.
struct AudioVoice {
    SharedBytes File;
    std::atomic<bool> IsLooped{false};
    bool IgnoresListener = false;
    std::atomic<float> Volume{1};
    std::atomic<bool> IsPaused{false};
    std::atomic<bool> IsStopped{false};
};

// Mixes all voices for the sound device, which requests samples on a thread of its own. A windowless run
// opens no device: nothing is decoded then, but sources still keep time.
class AudioMixer {
public:
    static AudioMixer& Current();

    // Without a sound device the game stays silent, with a warning in the log. Sounds that are playing when a
    // device closes continue on the next one.
    void OpenDevice();
    void CloseDevice();
    bool HasDevice() const { return m_device != 0; }
    // Call this regularly: the device is lost when the desktop's sound server restarts.
    void ReplaceLostDevice();
    bool IsDeviceLost() const { return m_isLost; } // and can't be reopened yet

    void Start(std::shared_ptr<AudioVoice> voice);

    // When off, only voices that ignore the listener are heard.
    void SetListening(bool listening) { m_isListening = listening; }

    // Writes the next stereo samples (left, right, left, ...).
    void Render(std::span<float> samples);

    AudioMixer();
    ~AudioMixer();

private:
    struct Playing;
    bool TryToOpen();
    // Adds the voice's next samples; false when it has ended.
    bool Add(Playing& playing, std::span<float> samples);

    std::atomic<bool> m_isListening{true};
    uint32_t m_device = 0;
    bool m_isLost = false;
    std::chrono::steady_clock::time_point m_nextTry;
    std::mutex m_mutex; // guards only m_arrivals, so that the game never waits for the decoders
    std::vector<std::shared_ptr<AudioVoice>> m_arrivals;
    std::vector<Playing> m_playing;
    std::vector<float> m_buffer;
};

} // namespace Engine
