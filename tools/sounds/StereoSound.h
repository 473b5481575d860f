#pragma once

#include <cstddef>
#include <vector>

namespace Tools {

// Samples on their way through the studio.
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

constexpr float Rate = StereoSound::Rate; // for formulas

} // namespace Tools
