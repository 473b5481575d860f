#pragma once

#include "engine/Object.h"
#include "engine/Ptr.h"

#include <cstddef>
#include <memory>
#include <string>
#include <vector>

namespace Engine {

// A sound or a piece of music: an Ogg Vorbis file, decoded while it plays.
class AudioClip final : public Object {
public:
    // A broken file is logged once; its clip has no length and plays as silence.
    static Ptr<AudioClip> FromBytes(std::string name, std::vector<std::byte> file);

    const std::string& Name() const { return m_name; }
    float Length() const { return m_length; } // seconds

private:
    friend class AudioSource;
    AudioClip() = default;

    std::string m_name;
    float m_length = 0;
    std::shared_ptr<const std::vector<std::byte>> m_file; // the mixer's thread may need it longer than we do
};

} // namespace Engine
