#pragma once

// The game does not use this file yet.

#include "engine/data/Digest.h"

namespace Core {

struct HashUtils {
    static std::string GetSHA256Hash(std::string_view str, std::string_view key) {
        return Engine::KeyedDigestOf(str, key);
    }
};

} // namespace Core
