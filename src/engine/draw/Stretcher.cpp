#include "engine/draw/Stretcher.h"

#include "engine/draw/Picture.h"
#include "engine/draw/PixelMath.h"

#include <limits>

#pragma GCC optimize("O3")

namespace Engine {
namespace {

constexpr int OnePixel = 65536; // in fixed-point numbers

// Interpolates two points of a row, each between the given pixel and the next.
Pair MixNeighbours(const uint32_t* one, const uint32_t* other, int x, int otherX) {
    const Pair a = LoadPair(one), b = LoadPair(other);
    const Pair here = __builtin_shufflevector(a, b, 0, 1, 2, 3, 8, 9, 10, 11);
    const Pair next = __builtin_shufflevector(a, b, 4, 5, 6, 7, 12, 13, 14, 15);
    // How far each point is on the way to the next pixel, of 256.
    const auto p = static_cast<uint16_t>(x >> 8 & 255), q = static_cast<uint16_t>(otherX >> 8 & 255);
    const Pair parts{p, p, p, p, q, q, q, q};
    return (here * (256 - parts) + next * parts) >> 8;
}

} // namespace

Stretcher::Stretcher(const Pixels& source, const Rectangle& part, float x, float step, int count)
    : m_source(source), m_left(std::clamp(static_cast<int>(std::floor(part.X)), 0, source.Width - 1)),
      m_top(std::clamp(static_cast<int>(std::floor(part.Y)), 0, source.Height - 1)),
      m_right(std::clamp(static_cast<int>(std::ceil(part.Right())) - 1, m_left, source.Width - 1)),
      m_bottom(std::clamp(static_cast<int>(std::ceil(part.Top())) - 1, m_top, source.Height - 1)),
      m_x(static_cast<int>(std::lround((x - 0.5f) * OnePixel))),
      m_step(static_cast<int>(std::lround(step * OnePixel))), m_count(count) {
    for (Row& row : m_rows) row.Stretched.resize(static_cast<size_t>(count) + 1);
}

void Stretcher::FillRow(uint32_t* row, float y) {
    const int place = static_cast<int>(std::lround((y - 0.5f) * 256)); // 256 is one row
    const int number = std::clamp(place >> 8, m_top, m_bottom), below = std::min(number + 1, m_bottom);
    const auto partsOfBelow = place < m_top * 256 ? 0u : static_cast<uint32_t>(place & 255);
    const Row& upper = Stretch(number, below);
    if (partsOfBelow == 0 || below == number) {
        std::copy_n(upper.Stretched.data(), m_count, row);
        return;
    }
    const Row& lower = Stretch(below, number);
    if (upper.IsUniform && lower.IsUniform) {
        uint32_t mixed[2];
        StorePair(mixed, Mix(Twice(upper.Stretched[0]), Twice(lower.Stretched[0]), partsOfBelow));
        std::fill_n(row, m_count, mixed[0]);
        return;
    }
    for (int index = 0; index < m_count; index += 2)
        StorePair(row + index, Mix(LoadPair(&upper.Stretched[static_cast<size_t>(index)]),
                                   LoadPair(&lower.Stretched[static_cast<size_t>(index)]), partsOfBelow));
}

const Stretcher::Row& Stretcher::Stretch(int number, int otherInUse) {
    for (const Row& row : m_rows)
        if (row.Number == number) return row;
    Row& row = m_rows[m_rows[0].Number == otherInUse ? 1 : 0]; // FillRow still needs the other one
    row.Number = number;

    const uint32_t* const from = m_source.Data.data() + static_cast<size_t>(number) * m_source.Width;
    const uint32_t colour = from[m_left];
    row.IsUniform =
        std::all_of(from + m_left, from + m_right + 1, [=](uint32_t pixel) { return pixel == colour; });
    if (row.IsUniform) {
        std::fill_n(row.Stretched.data(), m_count, colour);
        return row;
    }

    const int first = m_x >> 16;
    const bool isPlainCopy = m_step == OnePixel && m_x % OnePixel == 0;
    if (isPlainCopy && first >= m_left && first + m_count - 1 <= m_right) {
        std::copy_n(from + first, m_count, row.Stretched.data());
        return row;
    }

    // Most points are between two pixels of the part. Those are made two at a time, except in mirrored rows,
    // where it isn't worth it.
    const int left = m_left, right = m_right, step = m_step, count = m_count;
    const int start = left * OnePixel, end = step > 0 ? right * OnePixel : std::numeric_limits<int>::min();
    uint32_t* const to = row.Stretched.data();
    int index = 0, x = m_x;
    const auto makeOne = [&] {
        const int column = x >> 16;
        const uint32_t two[2] = {from[std::clamp(column, left, right)],
                                 from[std::clamp(column + 1, left, right)]};
        StorePair(to + index, MixNeighbours(two, two, x, x)); // the row has room for one more
    };
    for (; index < count && x < start; ++index, x += step) makeOne();
    for (; index + 1 < count && x + step < end; index += 2, x += 2 * step)
        StorePair(to + index, MixNeighbours(from + (x >> 16), from + ((x + step) >> 16), x, x + step));
    for (; index < count; ++index, x += step) makeOne();
    return row;
}

} // namespace Engine
