#include "tools/sounds/VorbisWriter.h"

#include <vorbis/vorbisenc.h>

namespace Tools {
namespace {

// Music gets a lower quality: it plays in the background, and makes up most of a new player's download.
constexpr float Quality = 0.35f, QualityOfMusic = 0.05f;
constexpr size_t LengthOfMusic = 20 * StereoSound::Rate; // shorter sounds are effects
constexpr size_t Portion = 4096;                         // samples that are encoded at once

void Append(std::vector<std::byte>& file, const ogg_page& page) {
    const auto append = [&](const unsigned char* data, long length) {
        const std::byte* bytes = reinterpret_cast<const std::byte*>(data);
        file.insert(file.end(), bytes, bytes + length);
    };
    append(page.header, page.header_len);
    append(page.body, page.body_len);
}

} // namespace

std::vector<std::byte> WriteVorbis(const StereoSound& sound) {
    std::vector<std::byte> file;
    vorbis_info info;
    vorbis_info_init(&info);
    const float quality = sound.Length() < LengthOfMusic ? Quality : QualityOfMusic;
    if (vorbis_encode_init_vbr(&info, /*channels=*/2, StereoSound::Rate, quality) != 0)
        throw std::runtime_error("the Vorbis encoder rejected its settings");
    vorbis_comment comment;
    vorbis_comment_init(&comment);

    vorbis_dsp_state encoder;
    vorbis_block block;
    ogg_stream_state stream;
    vorbis_analysis_init(&encoder, &info);
    vorbis_block_init(&encoder, &block);
    ogg_stream_init(&stream, /*serialno=*/1); // usually random, but equal sounds should give equal files

    ogg_packet headers[3];
    vorbis_analysis_headerout(&encoder, &comment, &headers[0], &headers[1], &headers[2]);
    for (ogg_packet& header : headers) ogg_stream_packetin(&stream, &header);
    ogg_page page;
    while (ogg_stream_flush(&stream, &page)) Append(file, page);

    size_t start = 0;
    bool isEnd = false;
    while (!isEnd) {
        const size_t count = std::min(Portion, sound.Length() - start);
        isEnd = count == 0;
        if (!isEnd) {
            float** buffer = vorbis_analysis_buffer(&encoder, static_cast<int>(count));
            std::copy_n(sound.Left.begin() + static_cast<long>(start), count, buffer[0]);
            std::copy_n(sound.Right.begin() + static_cast<long>(start), count, buffer[1]);
        }
        vorbis_analysis_wrote(&encoder, static_cast<int>(count)); // 0 marks the end
        while (vorbis_analysis_blockout(&encoder, &block) == 1) {
            vorbis_analysis(&block, nullptr);
            vorbis_bitrate_addblock(&block);
            ogg_packet packet;
            while (vorbis_bitrate_flushpacket(&encoder, &packet)) {
                ogg_stream_packetin(&stream, &packet);
                while (ogg_stream_pageout(&stream, &page)) Append(file, page);
            }
        }
        start += count;
    }
    while (ogg_stream_flush(&stream, &page)) Append(file, page);

    ogg_stream_clear(&stream);
    vorbis_block_clear(&block);
    vorbis_dsp_clear(&encoder);
    vorbis_comment_clear(&comment);
    vorbis_info_clear(&info);
    return file;
}

} // namespace Tools
