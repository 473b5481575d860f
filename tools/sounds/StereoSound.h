#pragma once

#include <cstddef>
#include <vector>

namespace Tools {

// An uncompressed stereo sound.
struct StereoSound {
    static constexpr int Rate = 44100;

    std::vector<float> Left, Right;

    StereoSound() = default;
    explicit StereoSound(size_t length) : Left(length), Right(length) {}
    size_t Length() const { return Left.size(); }
    float Seconds() const { return static_cast<float>(Length()) / Rate; }
    void Resize(size_t length) {
        Left.resize(length);
        Right.resize(length);
    }
};

constexpr float Rate = StereoSound::Rate; // as a float, for formulas

} // namespace Tools
