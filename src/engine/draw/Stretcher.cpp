#include "engine/draw/Stretcher.h"

#include "engine/draw/Picture.h"
#include "engine/draw/PixelMath.h"

#include <limits>

#pragma GCC optimize("O3")

namespace Engine {
namespace {

// Interpolates two points of a row, each between the given pixel and the next; 65536 is one pixel.
Pair MixNeighbours(const uint32_t* one, const uint32_t* other, int x, int otherX) {
    const Pair a = LoadPair(one), b = LoadPair(other);
    const Pair here = __builtin_shufflevector(a, b, 0, 1, 2, 3, 8, 9, 10, 11);
    const Pair next = __builtin_shufflevector(a, b, 4, 5, 6, 7, 12, 13, 14, 15);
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
      m_x(static_cast<int>(std::lround((x - 0.5f) * 65536))),
      m_step(static_cast<int>(std::lround(step * 65536))), m_count(count) {
    for (Row& row : m_rows) row.Stretched.resize(static_cast<size_t>(count) + 1);
}

void Stretcher::FillRow(uint32_t* row, float y) {
    const int place = static_cast<int>(std::lround((y - 0.5f) * 256));
    const int number = std::clamp(place >> 8, m_top, m_bottom), below = std::min(number + 1, m_bottom);
    const auto partsOfBelow = place < m_top * 256 ? 0u : static_cast<uint32_t>(place & 255);
    const Row& first = Stretch(number, below);
    if (partsOfBelow == 0 || below == number) {
        std::copy_n(first.Stretched.data(), m_count, row);
        return;
    }
    const Row& second = Stretch(below, number);
    if (first.IsUniform && second.IsUniform) {
        uint32_t mixed[2];
        StorePair(mixed, Mix(Twice(first.Stretched[0]), Twice(second.Stretched[0]), partsOfBelow));
        std::fill_n(row, m_count, mixed[0]);
        return;
    }
    for (int index = 0; index < m_count; index += 2)
        StorePair(row + index, Mix(LoadPair(&first.Stretched[static_cast<size_t>(index)]),
                                   LoadPair(&second.Stretched[static_cast<size_t>(index)]), partsOfBelow));
}

const Stretcher::Row& Stretcher::Stretch(int number, int otherInUse) {
    for (const Row& row : m_rows)
        if (row.Number == number) return row;
    Row& row = m_rows[m_rows[0].Number == otherInUse ? 1 : 0];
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
    if (m_step == 65536 && (m_x & 0xffff) == 0 && first >= m_left && first + m_count - 1 <= m_right) {
        std::copy_n(from + first, m_count, row.Stretched.data());
        return row;
    }
    // Most points are between two pixels of the part. Those are made two at a time, except in mirrored rows,
    // where it isn't worth it.
    const int left = m_left, right = m_right, step = m_step, count = m_count;
    const int start = left * 65536, end = step > 0 ? right * 65536 : std::numeric_limits<int>::min();
    uint32_t* const to = row.Stretched.data();
    int index = 0, x = m_x;
    const auto make = [&] {
        const int column = x >> 16;
        const uint32_t two[2] = {from[std::clamp(column, left, right)],
                                 from[std::clamp(column + 1, left, right)]};
        StorePair(to + index, MixNeighbours(two, two, x, x)); // the row has room for one more
    };
    for (; index < count && x < start; ++index, x += step) make();
    for (; index + 1 < count && x + step < end; index += 2, x += 2 * step)
        StorePair(to + index, MixNeighbours(from + (x >> 16), from + ((x + step) >> 16), x, x + step));
    for (; index < count; ++index, x += step) make();
    return row;
}

} // namespace Engine
