#include "engine/draw/Rasteriser.h"

#include "engine/draw/DrawScope.h"
#include "engine/draw/Picture.h"

// Pictures are drawn in tests as well, where nothing else is optimised.
#pragma GCC optimize("O3")

namespace Engine {
namespace {

constexpr int LongestRow = 8192;

// Two pixels, their four channels widened so that they can be multiplied.
using Pair = uint16_t __attribute__((vector_size(16)));
using PairBytes = uint8_t __attribute__((vector_size(8)));

inline Pair Load(const uint32_t* pixels) {
    PairBytes bytes;
    std::memcpy(&bytes, pixels, sizeof bytes);
    return __builtin_convertvector(bytes, Pair);
}

inline void Store(uint32_t* pixels, Pair pair) {
    const PairBytes bytes = __builtin_convertvector(pair, PairBytes);
    std::memcpy(pixels, &bytes, sizeof bytes);
}

inline Pair Twice(uint32_t pixel) {
    const uint32_t pixels[2] = {pixel, pixel};
    return Load(pixels);
}

// a × b / 255, rounded.
inline Pair Multiply(Pair a, Pair b) {
    const Pair product = a * b + 128;
    return (product + (product >> 8)) >> 8;
}

inline Pair Over(Pair above, Pair below) {
    const Pair opacity = __builtin_shuffle(above, Pair{3, 3, 3, 3, 7, 7, 7, 7});
    return above + Multiply(below, 255 - opacity);
}

void BlendRow(uint32_t* to, const uint32_t* from, int count) {
    int index = 0;
    for (; index + 1 < count; index += 2) {
        constexpr uint64_t Opaque = 0xff000000ff000000;
        uint64_t both;
        std::memcpy(&both, from + index, sizeof both);
        if ((both & Opaque) == Opaque)
            std::memcpy(to + index, &both, sizeof both);
        else if (both != 0)
            Store(to + index, Over(Load(from + index), Load(to + index)));
    }
    if (index == count) return;
    uint32_t last[2] = {to[index], 0};
    const uint32_t above[2] = {from[index], 0};
    Store(last, Over(Load(above), Load(last)));
    to[index] = last[0];
}

void LightRow(uint32_t* to, const uint32_t* from, int count) {
    for (int index = 0; index < count; ++index) {
        if (from[index] == 0) continue;
        const uint32_t pixels[2] = {from[index], to[index]};
        const Pair both = Load(pixels);
        const Pair sum = both + __builtin_shuffle(both, Pair{4, 5, 6, 7, 0, 1, 2, 3});
        uint32_t mixed[2];
        Store(mixed, sum > 255 ? Pair{} + 255 : sum);
        to[index] = mixed[0];
    }
}

void TintRow(uint32_t* row, int count, Pair tint) {
    for (int index = 0; index < count; index += 2) Store(row + index, Multiply(Load(row + index), tint));
}

void GreyRow(uint32_t* row, int count) {
    for (int index = 0; index < count; ++index) {
        const uint32_t pixel = row[index];
        const uint32_t grey = ((pixel >> 16 & 255) * 77 + (pixel >> 8 & 255) * 150 + (pixel & 255) * 29) >> 8;
        row[index] = (pixel & 0xff000000) | grey * 0x010101u;
    }
}

void CutRow(uint32_t* row, int count, int x, int y, const Wedge& wedge) {
    const auto behind = [](Vector2 direction, Vector2 point) {
        return direction.X * point.Y - direction.Y * point.X + 0.5f; // half covered on the very line
    };
    for (int index = 0; index < count; ++index) {
        const Vector2 point =
            Vector2{static_cast<float>(x + index) + 0.5f, static_cast<float>(y) + 0.5f} - wedge.Centre;
        const float afterFirst = behind(wedge.First, point), beforeSecond = 1 - behind(wedge.Second, point);
        const float share =
            wedge.IsWide ? std::max(afterFirst, beforeSecond) : std::min(afterFirst, beforeSecond);
        const auto part = static_cast<uint32_t>(std::clamp(share, 0.0f, 1.0f) * 255);
        uint32_t pixel[2] = {row[index], 0};
        Store(pixel, Multiply(Load(pixel), Twice(part * 0x01010101u)));
        row[index] = pixel[0];
    }
}

uint32_t TintPixel(Colour tint) {
    const auto part = [](float value) {
        return static_cast<uint32_t>(std::lround(std::clamp(value, 0.0f, 1.0f) * 255));
    };
    const float alpha = std::clamp(tint.A, 0.0f, 1.0f);
    return part(alpha) << 24 | part(tint.R * alpha) << 16 | part(tint.G * alpha) << 8 | part(tint.B * alpha);
}

struct Span {
    int First, End;
    bool IsEmpty() const { return First >= End; }
};

// Whole numbers x for which low <= start + step * x < high.
Span Narrow(Span span, float start, float step, float low, float high) {
    if (std::abs(step) < 1e-7f) return start >= low && start < high ? span : Span{0, 0};
    float first = (low - start) / step, end = (high - start) / step;
    if (step < 0) std::swap(first, end);
    return {static_cast<int>(std::max<float>(static_cast<float>(span.First), std::ceil(first))),
            static_cast<int>(std::min<float>(static_cast<float>(span.End), std::ceil(end)))};
}

// Looks up points between the pixels of a picture. Places are fixed-point numbers: 65536 is one pixel, and a
// pixel's middle lies at its whole number.
class Sampler {
public:
    Sampler(const Pixels& source, const Rectangle& part, bool isSmooth)
        : m_source(source), m_isSmooth(isSmooth), m_left(isSmooth ? 0 : static_cast<int>(std::floor(part.X))),
          m_top(isSmooth ? 0 : static_cast<int>(std::floor(part.Y))),
          m_right(isSmooth ? source.Width : static_cast<int>(std::ceil(part.Right()))),
          m_bottom(isSmooth ? source.Height : static_cast<int>(std::ceil(part.Top()))) {
        m_left = std::clamp(m_left, 0, source.Width - 1);
        m_top = std::clamp(m_top, 0, source.Height - 1);
        m_right = std::clamp(m_right, m_left + 1, source.Width);
        m_bottom = std::clamp(m_bottom, m_top + 1, source.Height);
    }

    void FillRow(uint32_t* row, int count, int x, int y, int stepX, int stepY) const {
        int index = 0;
        // Between two inner points of a straight line every point is an inner one.
        while (index < count && !IsInner(x, y)) {
            row[index++] = AtEdge(x, y);
            x += stepX;
            y += stepY;
        }
        int inner = count - index;
        while (inner > 0 && !IsInner(x + stepX * (inner - 1), y + stepY * (inner - 1))) --inner;
        for (const int end = index + inner; index < end; ++index) {
            row[index] = AtInner(x, y);
            x += stepX;
            y += stepY;
        }
        for (; index < count; ++index) {
            row[index] = AtEdge(x, y);
            x += stepX;
            y += stepY;
        }
    }

private:
    bool IsInner(int x, int y) const {
        return x >> 16 >= m_left && x >> 16 < m_right - 1 && y >> 16 >= m_top && y >> 16 < m_bottom - 1;
    }

    static uint32_t Mix(const uint32_t* upper, const uint32_t* lower, int x, int y) {
        const auto right = static_cast<uint16_t>(x >> 8 & 255), down = static_cast<uint16_t>(y >> 8 & 255);
        const auto left = static_cast<uint16_t>(256 - right), up = static_cast<uint16_t>(256 - down);
        const Pair column = (Load(upper) * up + Load(lower) * down) >> 8;
        const Pair weighed = column * Pair{left, left, left, left, right, right, right, right};
        const Pair sum = (weighed + __builtin_shuffle(weighed, Pair{4, 5, 6, 7, 0, 1, 2, 3})) >> 8;
        uint32_t pixels[2];
        Store(pixels, sum);
        return pixels[0];
    }

    uint32_t AtInner(int x, int y) const {
        const uint32_t* upper =
            m_source.Data.data() + static_cast<ptrdiff_t>(y >> 16) * m_source.Width + (x >> 16);
        return Mix(upper, upper + m_source.Width, x, y);
    }

    uint32_t AtEdge(int x, int y) const {
        const int column = x >> 16, row = y >> 16;
        const uint32_t upper[2] = {Pixel(column, row), Pixel(column + 1, row)};
        const uint32_t lower[2] = {Pixel(column, row + 1), Pixel(column + 1, row + 1)};
        return Mix(upper, lower, x, y);
    }

    uint32_t Pixel(int x, int y) const {
        if (m_isSmooth && (x < 0 || y < 0 || x >= m_source.Width || y >= m_source.Height)) return 0;
        return m_source.Data[static_cast<size_t>(std::clamp(y, m_top, m_bottom - 1)) * m_source.Width +
                             std::clamp(x, m_left, m_right - 1)];
    }

    const Pixels& m_source;
    bool m_isSmooth;
    int m_left, m_top, m_right, m_bottom;
};

bool IsWhole(float value) {
    return std::abs(value - std::round(value)) < 1.0f / 256;
}

// Pixel for pixel: nothing to look up between them.
bool IsPlainCopy(const Stroke& stroke) {
    const Transform& to = stroke.ToFrame;
    return std::abs(to.XX - 1) < 1e-5f && std::abs(to.YY - 1) < 1e-5f && to.XY == 0 && to.YX == 0 &&
           IsWhole(to.X) && IsWhole(to.Y);
}

Rectangle SeenArea(const Pixels& frame, const Stroke& stroke, bool isCopy) {
    Rectangle part = stroke.Part;
    if (isCopy)
        part = Intersect(part, {0, 0, static_cast<float>(stroke.Source->Width),
                                static_cast<float>(stroke.Source->Height)});
    return Intersect(Intersect(BoundsOf(part, stroke.ToFrame), stroke.Clip),
                     {0, 0, static_cast<float>(frame.Width), static_cast<float>(frame.Height)});
}

} // namespace

void Rasterise(Pixels& frame, const Stroke& stroke) {
    static const Pixels White(1, 1, 0xffffffff);
    const Pixels& source = stroke.Source ? *stroke.Source : White;
    const bool isPlain = !stroke.Source, isCopy = !isPlain && IsPlainCopy(stroke);
    // A pixel belongs to the area when its middle does.
    const Rectangle seen = SeenArea(frame, stroke, isCopy);
    const auto before = [](float edge) { return static_cast<int>(std::ceil(edge - 0.5f)); };
    const Span columns{before(seen.X), before(seen.Right())}, rows{before(seen.Y), before(seen.Top())};
    const uint32_t tint = TintPixel(stroke.Tint);
    if (columns.IsEmpty() || rows.IsEmpty() || columns.End - columns.First > LongestRow || tint >> 24 == 0)
        return;

    const Transform back = stroke.ToFrame.Inverse();
    const Rectangle& part = stroke.Part;
    const Sampler sampler(source, part, stroke.IsSmooth);
    const auto fixed = [](float value) { return static_cast<int>(std::lround(value * 65536)); };
    const int copyX = isCopy ? static_cast<int>(std::lround(stroke.ToFrame.X)) : 0;
    const int copyY = isCopy ? static_cast<int>(std::lround(stroke.ToFrame.Y)) : 0;
    const bool isChanged = tint != 0xffffffff || stroke.Look != Material::Plain || stroke.Only;

    alignas(16) uint32_t buffer[LongestRow + 1];
    if (isPlain) std::fill_n(buffer, columns.End - columns.First, tint);
    for (int y = rows.First; y < rows.End; ++y) {
        const float middle = static_cast<float>(y) + 0.5f;
        const float x0 = back.XX * 0.5f + back.YX * middle + back.X;
        const float y0 = back.XY * 0.5f + back.YY * middle + back.Y;
        Span span = columns;
        if (back.XY != 0 || back.YX != 0) {
            span = Narrow(span, x0, back.XX, part.X, part.Right());
            span = Narrow(span, y0, back.XY, part.Y, part.Top());
            if (span.IsEmpty()) continue;
        }
        const int count = span.End - span.First;
        uint32_t* const to = frame.Data.data() + static_cast<size_t>(y) * frame.Width + span.First;
        if (isPlain && tint >> 24 == 255 && !stroke.Only && stroke.Look != Material::Light) {
            std::fill_n(to, count, tint);
            continue;
        }
        const uint32_t* from = buffer;
        if (isPlain) {
            if (stroke.Only) std::fill_n(buffer, count, tint); // the row before has cut it
        } else if (isCopy) {
            from = source.Data.data() + static_cast<size_t>(y - copyY) * source.Width + (span.First - copyX);
            if (isChanged) from = std::copy_n(from, count, buffer) - count;
        } else {
            const auto first = static_cast<float>(span.First);
            sampler.FillRow(buffer, count, fixed(x0 + back.XX * first - 0.5f),
                            fixed(y0 + back.XY * first - 0.5f), fixed(back.XX), fixed(back.XY));
        }
        if (stroke.Look == Material::Greyscale) GreyRow(buffer, count);
        if (tint != 0xffffffff && !isPlain) TintRow(buffer, count, Twice(tint));
        if (stroke.Only) CutRow(buffer, count, span.First, y, *stroke.Only);
        if (stroke.Look == Material::Light)
            LightRow(to, from, count);
        else if (source.IsOpaque && !isChanged && !stroke.IsSmooth)
            std::copy_n(from, count, to);
        else
            BlendRow(to, from, count);
    }
}

bool CoversAll(const Pixels& frame, const Stroke& stroke) {
    if (stroke.Tint.A < 1 || stroke.IsSmooth || stroke.Only || (stroke.Source && !stroke.Source->IsOpaque))
        return false;
    if (stroke.ToFrame.XY != 0 || stroke.ToFrame.YX != 0) return false;
    const Rectangle seen = SeenArea(frame, stroke, false);
    return seen.X <= 0.5f && seen.Y <= 0.5f && seen.Right() >= static_cast<float>(frame.Width) - 0.5f &&
           seen.Top() >= static_cast<float>(frame.Height) - 0.5f;
}

} // namespace Engine
