#pragma once

#include "engine/assets/Pack.h"

#include <string>

// Returns the file of a 200 KB bundle that can't be compressed.
inline const std::string& NoiseBundle() {
    static const std::string bytes = [] {
        std::vector<std::byte> noise(200'000);
        uint32_t state = 1;
        for (std::byte& byte : noise)
            byte = static_cast<std::byte>((state = state * 1664525 + 1013904223) >> 24);
        Engine::PackWriter writer("noise");
        writer.Add("noise", "text", noise);
        const std::vector<std::byte> pack = writer.Write();
        return std::string(reinterpret_cast<const char*>(pack.data()), pack.size());
    }();
    return bytes;
}
