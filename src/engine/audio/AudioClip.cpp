#include "engine/audio/AudioClip.h"

#include "engine/Log.h"
#include "engine/audio/VorbisReader.h"

namespace Engine {

Ptr<AudioClip> AudioClip::FromBytes(std::string name, std::vector<std::byte> file) {
    const std::shared_ptr<AudioClip> clip(new AudioClip);
    clip->m_name = std::move(name);
    clip->m_file = std::make_shared<const std::vector<std::byte>>(std::move(file));
    try {
        clip->m_length = VorbisReader(clip->m_file).Seconds();
    } catch (const BrokenSound& broken) {
        Log::Error("sound " + clip->m_name + " stays silent: " + broken.what());
        clip->m_file = nullptr;
    }
    return clip;
}

} // namespace Engine
