#pragma once

#include "engine/assets/Asset.h"

namespace Engine {

// A sound or a piece of music: an Ogg Vorbis file, decoded while it plays.
class AudioClip final : public Asset {
public:
    static const AssetKind Kind;

    // A broken file is logged once; its clip has no length and plays as silence.
    AudioClip(std::string name, SharedBytes file);

    float Length() const { return m_length; } // seconds
    const SharedBytes& File() const { return m_file; }

    void Release() override;

private:
    SharedBytes m_file;
    float m_length = 0;
};

} // namespace Engine
