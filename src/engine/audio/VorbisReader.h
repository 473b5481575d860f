#pragma once

#include "engine/data/Bytes.h"

#include <cstddef>
#include <memory>
#include <span>
#include <stdexcept>
#include <vector>

struct OggVorbis_File;
struct _SDL_AudioStream;

namespace Engine {

class BrokenSound : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// Reads an Ogg Vorbis file in memory as stereo samples (left, right, left, ...) at one rate for all files.
class VorbisReader {
public:
    static constexpr int Rate = 44100;

    explicit VorbisReader(SharedBytes file); // throws BrokenSound
    ~VorbisReader();
    VorbisReader(const VorbisReader&) = delete;
    VorbisReader& operator=(const VorbisReader&) = delete;

    float Seconds() const { return m_seconds; }

    // Returns the number of samples read. It is smaller than requested only at the end of the sound, and
    // never with loop, which continues from the beginning without a gap.
    size_t Read(std::span<float> samples, bool loop);

    // Call this before SDL shuts down audio: SDL 3 destroys all converters then. The next Read continues.
    void ReleaseConverter();

private:
    bool DecodeMore(bool loop);

    struct Input {
        SharedBytes File;
        size_t Position = 0;
    };
    Input m_input;
    std::unique_ptr<OggVorbis_File> m_vorbis;
    std::unique_ptr<_SDL_AudioStream, void (*)(_SDL_AudioStream*)> m_converter;
    std::vector<float> m_interleaved;
    int m_channels = 0, m_rate = 0;
    float m_seconds = 0;
    bool m_isAtEnd = false;
};

} // namespace Engine
