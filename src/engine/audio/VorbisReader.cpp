#include "engine/audio/VorbisReader.h"

#include <SDL_audio.h>
#include <vorbis/vorbisfile.h>

#include <cstdio>

namespace Engine {
namespace {

constexpr double LongestSound = 3600; // seconds; longer files count as damaged
constexpr int MaxChannels = 8;        // the most that SDL converts
constexpr int MaxFramesAtATime = 4096;

} // namespace

VorbisReader::VorbisReader(SharedBytes file)
    : m_input{std::move(file)}, m_vorbis(new OggVorbis_File), m_converter(nullptr, SDL_FreeAudioStream) {
    const ov_callbacks fromMemory{
        .read_func = [](void* target, size_t size, size_t count, void* source) -> size_t {
            Input& input = *static_cast<Input*>(source);
            const size_t length = std::min(size * count, input.File.View.size() - input.Position);
            std::copy_n(input.File.View.data() + input.Position, length, static_cast<std::byte*>(target));
            input.Position += length;
            return length;
        },
        .seek_func = [](void* source, ogg_int64_t offset, int whence) -> int {
            Input& input = *static_cast<Input*>(source);
            const int64_t size = static_cast<int64_t>(input.File.View.size());
            int64_t start = 0; // for SEEK_SET
            if (whence == SEEK_CUR) start = static_cast<int64_t>(input.Position);
            if (whence == SEEK_END) start = size;
            if (offset < -start || offset > size - start) return -1;
            input.Position = static_cast<size_t>(start + offset);
            return 0;
        },
        .close_func = nullptr,
        .tell_func = [](void* source) -> long {
            return static_cast<long>(static_cast<Input*>(source)->Position);
        },
    };
    if (ov_open_callbacks(&m_input, m_vorbis.get(), /*initial=*/nullptr, /*ibytes=*/0, fromMemory) != 0)
        throw BrokenSound("it isn't an Ogg Vorbis file");

    const vorbis_info* info = ov_info(m_vorbis.get(), 0);
    const double seconds = ov_time_total(m_vorbis.get(), -1); // of the whole file
    const bool isValid = info && info->channels <= MaxChannels && ov_streams(m_vorbis.get()) == 1 &&
                         seconds >= 0 && seconds <= LongestSound;
    if (!isValid) {
        ov_clear(m_vorbis.get());
        throw BrokenSound("its header is invalid");
    }
    m_channels = info->channels;
    m_rate = static_cast<int>(info->rate);
    m_seconds = static_cast<float>(seconds);
}

VorbisReader::~VorbisReader() {
    ov_clear(m_vorbis.get());
}

void VorbisReader::ReleaseConverter() {
    m_converter.reset();
}

size_t VorbisReader::Read(std::span<float> samples, bool loop) {
    if (!m_converter)
        m_converter.reset(
            SDL_NewAudioStream(AUDIO_F32SYS, static_cast<Uint8>(m_channels), m_rate, AUDIO_F32SYS, 2, Rate));
    const int wantedBytes = static_cast<int>(samples.size_bytes());
    while (SDL_AudioStreamAvailable(m_converter.get()) < wantedBytes && DecodeMore(loop)) {
    }
    const int bytes = SDL_AudioStreamGet(m_converter.get(), samples.data(), wantedBytes);
    return static_cast<size_t>(std::max(0, bytes)) / sizeof(float); // below 0 after an error
}

bool VorbisReader::DecodeMore(bool loop) {
    if (m_isAtEnd) return false;
    float** channels = nullptr; // the samples of each channel
    const auto decode = [&] { return ov_read_float(m_vorbis.get(), &channels, MaxFramesAtATime, nullptr); };
    long count = decode();
    while (count == OV_HOLE) count = decode(); // after a gap in the data
    const bool isOver = count <= 0;
    if (isOver && loop && ov_pcm_seek(m_vorbis.get(), 0) == 0) count = decode(); // back at the beginning
    if (count <= 0) {
        m_isAtEnd = true;
        SDL_AudioStreamFlush(m_converter.get());
        return false;
    }
    m_interleaved.resize(static_cast<size_t>(count * m_channels));
    for (long frame = 0; frame < count; ++frame)
        for (int channel = 0; channel < m_channels; ++channel)
            m_interleaved[static_cast<size_t>(frame * m_channels + channel)] = channels[channel][frame];
    return SDL_AudioStreamPut(m_converter.get(), m_interleaved.data(),
                              static_cast<int>(m_interleaved.size() * sizeof(float))) == 0;
}

} // namespace Engine
