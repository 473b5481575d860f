#include "engine/draw/GlowFilter.h"

#include "engine/draw/Picture.h"
#include "engine/draw/PixelMath.h"
#include "engine/draw/ThreadPool.h"

// Optimised in test builds too, where most code isn't, because tests also draw pictures.
#pragma GCC optimize("O3")

namespace Engine {
namespace {

constexpr int Side = 8;        // frame pixels per pixel of the small picture, in each direction
constexpr float Bright = 135;  // of 255; darker pixels don't glow
constexpr int RowsAtOnce = 16; // taken by a thread at a time

// Returns 16 times the interpolated value. That fits into 16 bits, as the values are at most 16 × 255.
Pair Between(Pair a, Pair b, Pair partsOfB) {
    return a * 16 + (b - a) * partsOfB;
}

Pair AtMost255(Pair sum) {
    using Signed = int16_t __attribute__((vector_size(16))); // faster to compare
    const Signed value = reinterpret_cast<Signed>(sum);
    return reinterpret_cast<Pair>(value > 255 ? Signed{} + 255 : value);
}

bool IsBlack(Pair light) {
    uint64_t first; // of two equal pixels
    std::memcpy(&first, &light, sizeof first);
    return first == 0;
}

// Ways to apply light to two pixels at once.
struct AddLight {
    static constexpr bool IncludesBlack = false; // black light changes nothing
    Pair operator()(Pair pixels, Pair light) const { return AtMost255(pixels + light); }
};
struct BlendLight {
    static constexpr bool IncludesBlack = true;
    uint32_t Parts; // of 256
    Pair operator()(Pair pixels, Pair soft) const {
        soft[3] = soft[7] = 255;
        return Mix(pixels, soft, Parts);
    }
};

template <class Work> void ForEachRow(ThreadPool& threadPool, int count, const Work& work) {
    threadPool.RunParts((count + RowsAtOnce - 1) / RowsAtOnce, [&](int part) {
        for (int y = part * RowsAtOnce; y < std::min(count, (part + 1) * RowsAtOnce); ++y) work(y);
    });
}

} // namespace

void GlowFilter::Picture::Resize(int width, int height) {
    if (width == Width && height == Height) return;
    Width = width;
    Height = height;
    Data.assign(static_cast<size_t>(width) * static_cast<size_t>(height), Light{});
}

GlowFilter::Light GlowFilter::Mean(const Pixels& frame, int column, int row) {
    const uint32_t* from = frame.Data.data() + static_cast<size_t>(row) * Side * frame.Width +
                           static_cast<size_t>(column) * Side;
    Pair sum{};
    for (int y = 0; y < Side; ++y, from += frame.Width)
        for (int x = 0; x < Side; x += 2) sum += LoadPair(from + x);
    sum += SwapPixels(sum); // adds the two pixels of the pair
    constexpr float PixelShare = 1.0f / (Side * Side);
    return Light{sum[0] * PixelShare, sum[1] * PixelShare, sum[2] * PixelShare, 0};
}

GlowFilter::Light GlowFilter::BrightPart(const Pixels& frame, int column, int row) {
    const Light mean = Mean(frame, column, row);
    const float grey = mean[0] * 0.11f + mean[1] * 0.59f + mean[2] * 0.3f; // blue, green, red
    return mean * (std::max(0.0f, grey - Bright) / (255 - Bright));
}

// Three box blurs in a row come close to a Gaussian blur.
void GlowFilter::Blur(Light* row, int count, int radius) {
    thread_local std::vector<Light> s_before;
    s_before.resize(static_cast<size_t>(count));
    const float share = 1.0f / static_cast<float>(2 * radius + 1);
    for (int pass = 0; pass < 3; ++pass) {
        std::copy_n(row, count, s_before.begin());
        const auto at = [&](int x) { return s_before[static_cast<size_t>(std::clamp(x, 0, count - 1))]; };
        Light sum{}; // of the pixels up to `radius` away from x
        for (int x = -radius; x < radius; ++x) sum += at(x);
        for (int x = 0; x < count; ++x) {
            sum += at(x + radius);
            row[x] = sum * share;
            sum -= at(x - radius);
        }
    }
}

// Applies the small picture to a row of the frame. Interpolates between the centres of its pixels, first
// vertically, then horizontally.
template <class ApplyLight>
void GlowFilter::ApplyToRow(Pixels& frame, int y, const ApplyLight& applyLight) const {
    // The rows of the small picture whose centres are above and below y.
    const int above = (y + Side / 2) / Side - 1;
    const int partsOfLower = 2 * ((y + Side / 2) % Side) + 1; // of 16
    const int last = m_light.Height - 1;
    const auto rowOf = [&](int number) {
        return m_cells.data() + static_cast<size_t>(std::clamp(number, 0, last) * m_light.Width);
    };
    const Pair* const upper = rowOf(above);
    const Pair* const lower = rowOf(above + 1);
    const auto at = [&](int column) { // 16 times the light
        const int x = std::clamp(column, 0, m_light.Width - 1);
        return Between(upper[x], lower[x], Pair{} + static_cast<uint16_t>(partsOfLower)) >> 4;
    };

    uint32_t* const row = frame.Data.data() + static_cast<size_t>(y) * frame.Width;
    Pair left = at(-1);
    for (int column = 0, x = -Side / 2; x < frame.Width; ++column, x += Side) {
        const Pair right = at(column);
        // Always pairs of pixels: an odd last one stays as it is.
        const int begin = std::max(0, -x), end = std::min(Side, frame.Width - x) & ~1;
        if (applyLight.IncludesBlack || !IsBlack(left) || !IsBlack(right))
            for (int pixel = begin; pixel < end; pixel += 2) {
                // How much of the right column each of the two pixels gets, of 16.
                const auto p = static_cast<uint16_t>(2 * pixel + 1), q = static_cast<uint16_t>(p + 2);
                const Pair light = Between(left, right, Pair{p, p, p, p, q, q, q, q}) >> 8;
                StorePair(row + x + pixel, applyLight(LoadPair(row + x + pixel), light));
            }
        left = right;
    }
}

template <class LightAt>
void GlowFilter::FillAndBlur(const Pixels& frame, ThreadPool& threadPool, const LightAt& lightAt) {
    const int columns = frame.Width / Side, rows = frame.Height / Side;
    m_light.Resize(columns, rows);
    m_turned.Resize(rows, columns);
    const int radius = std::max(1, rows / 45); // the same share of the frame at every resolution

    // Blurs the rows, and then the columns as the rows of m_turned.
    ForEachRow(threadPool, rows, [&](int y) {
        Light* const row = m_light.Row(y);
        for (int x = 0; x < columns; ++x) row[x] = lightAt(x, y);
        Blur(row, columns, radius);
        for (int x = 0; x < columns; ++x) m_turned.Row(x)[y] = row[x];
    });
    ForEachRow(threadPool, columns, [&](int x) { Blur(m_turned.Row(x), rows, radius); });

    m_cells.resize(m_light.Data.size());
    ForEachRow(threadPool, rows, [&](int y) {
        for (int x = 0; x < columns; ++x) {
            const Light light = m_turned.Row(x)[y];
            const auto times16 = [&](int channel) {
                return static_cast<uint16_t>(std::min(light[channel], 255.0f) * 16);
            };
            const uint16_t blue = times16(0), green = times16(1), red = times16(2);
            // Twice, because light is applied to two pixels at once.
            m_cells[static_cast<size_t>(y * columns + x)] = Pair{blue, green, red, 0, blue, green, red, 0};
        }
    });
}

void GlowFilter::Apply(Pixels& frame, float intensity, ThreadPool& threadPool) {
    if (!(intensity > 0) || frame.Width < Side || frame.Height < Side) return;
    FillAndBlur(frame, threadPool, [&](int x, int y) { return BrightPart(frame, x, y) * intensity; });
    ForEachRow(threadPool, frame.Height, [&](int y) { ApplyToRow(frame, y, AddLight()); });
}

void GlowFilter::BlurFrame(Pixels& frame, float strength, ThreadPool& threadPool) {
    if (!(strength > 0) || frame.Width < Side || frame.Height < Side) return;
    const BlendLight mix{static_cast<uint32_t>(std::min(strength, 1.0f) * 256)};
    FillAndBlur(frame, threadPool, [&](int x, int y) { return Mean(frame, x, y); });
    ForEachRow(threadPool, frame.Height, [&](int y) { ApplyToRow(frame, y, mix); });
}

} // namespace Engine
