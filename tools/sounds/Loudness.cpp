#include "tools/sounds/Loudness.h"

#include <algorithm>
#include <cmath>

namespace Tools {
namespace {

// Loudness is measured in windows of 0.4 s, each a quarter of a window after the last.
constexpr size_t Window = StereoSound::Rate * 4 / 10;
constexpr size_t Hop = Window / 4;
constexpr float Silence = -70; // LUFS

// A filter with two poles and two zeros, given by its coefficients.
struct Biquad {
    double B0, B1, B2, A1, A2;
    double X1 = 0, X2 = 0, Y1 = 0, Y2 = 0;
    double Next(double x) {
        const double y = B0 * x + B1 * X1 + B2 * X2 - A1 * Y1 - A2 * Y2;
        X2 = std::exchange(X1, x);
        Y2 = std::exchange(Y1, y);
        return y;
    }
};

float ToLufs(double power) {
    return power > 0 ? static_cast<float>(-0.691 + 10 * std::log10(power)) : Silence;
}

// Returns the power as the ear perceives it, for each quarter of a window.
std::vector<double> HeardPower(const StereoSound& sound) {
    // With some silence after the end, to fill the last windows.
    std::vector<double> power(sound.Length() / Hop + 4);
    for (const std::vector<float>* side : {&sound.Left, &sound.Right}) {
        // Loudness meters hear like people: the head amplifies high sounds, and the ear misses very low ones.
        // These are the two filters of ITU-R BS.1770, for 44,100 samples a second.
        Biquad head{1.5308412300498355, -2.6509799951536985, 1.1690790799210682, -1.6636551132560204,
                    0.7125954280732254};
        Biquad lows{1, -2, 1, -1.9891696736297957, 0.9891990357870394};
        for (size_t i = 0; i < side->size(); ++i) {
            const double heard = lows.Next(head.Next((*side)[i]));
            power[i / Hop] += heard * heard;
        }
    }
    return power;
}

std::vector<double> WindowPower(const StereoSound& sound) {
    const std::vector<double> quarters = HeardPower(sound);
    std::vector<double> windows;
    for (size_t i = 0; i + 3 < quarters.size(); ++i)
        windows.push_back((quarters[i] + quarters[i + 1] + quarters[i + 2] + quarters[i + 3]) / Window);
    return windows;
}

float MeanAbove(const std::vector<double>& windows, float threshold) {
    double sum = 0;
    size_t count = 0;
    for (const double power : windows) {
        if (ToLufs(power) <= threshold) continue;
        sum += power;
        ++count;
    }
    return count ? ToLufs(sum / static_cast<double>(count)) : Silence;
}

} // namespace

float MeasureWhole(const StereoSound& sound) {
    std::vector<double> windows = WindowPower(sound);
    if (windows.size() > 4) windows.resize(windows.size() - 4); // these reach beyond the end
    constexpr float quiet = 10; // passages so much below the average don't count
    return MeanAbove(windows, MeanAbove(windows, Silence) - quiet);
}

float MeasureLoudestMoment(const StereoSound& sound) {
    const std::vector<double> windows = WindowPower(sound);
    return ToLufs(*std::max_element(windows.begin(), windows.end()));
}

float Peak(const StereoSound& sound) {
    float peak = 0;
    for (const std::vector<float>* side : {&sound.Left, &sound.Right})
        for (const float sample : *side) peak = std::max(peak, std::abs(sample));
    return peak;
}

void Limit(StereoSound& sound, float ceiling) {
    if (Peak(sound) <= ceiling) return;
    constexpr size_t ahead = 96; // samples: the gain begins to fall 2 ms before a peak
    constexpr float recoverySeconds = 0.12f;
    const float recovery = std::exp(-1 / (recoverySeconds * StereoSound::Rate));

    const size_t length = sound.Length();
    std::vector<float> gain(length);
    for (size_t i = 0; i < length; ++i) {
        const float peak = std::max(std::abs(sound.Left[i]), std::abs(sound.Right[i]));
        gain[i] = peak > ceiling ? ceiling / peak : 1;
    }

    // The backward pass lowers the gain ahead of a peak, the forward pass lets it recover afterwards.
    float held = 1;
    for (size_t i = length; i-- > 0;) {
        held = std::min(gain[i], held + 1.0f / ahead);
        gain[i] = held;
    }
    held = 1;
    for (size_t i = 0; i < length; ++i) {
        held = std::min(gain[i], 1 - (1 - held) * recovery);
        sound.Left[i] *= held;
        sound.Right[i] *= held;
    }
}

} // namespace Tools
