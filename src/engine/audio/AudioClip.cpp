#include "engine/audio/AudioClip.h"

#include "engine/Log.h"
#include "engine/audio/VorbisReader.h"

namespace Engine {

const AssetKind AudioClip::Kind{"sound", [](const std::string& name, SharedBytes file) -> AssetMaker {
                                    return [name, file = std::move(file)](Bundle&) {
                                        return MakePtr<AudioClip>(name, file);
                                    };
                                }};

AudioClip::AudioClip(std::string name, SharedBytes file) : Asset(std::move(name)), m_file(std::move(file)) {
    try {
        m_length = VorbisReader(m_file).Seconds();
    } catch (const BrokenSound& broken) {
        Log::Error("sound " + Name() + " can't be played: " + broken.what());
        m_file = {};
    }
}

void AudioClip::Release() {
    Asset::Release();
    m_file = {};
    m_length = 0;
}

} // namespace Engine
