#include "tests/play/FlashMeter.h"

#include "engine/draw/PictureFile.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <iostream>

namespace Play {

using Engine::Pixels;

namespace {

constexpr int CellSize = 16;                     // pixels, on a screen that is 750 high
constexpr int FieldColumns = 21, FieldRows = 16; // 341 × 256 on 1024 × 768
constexpr int LargeEnough = FieldColumns * FieldRows / 4;
constexpr int TooManyChanges = 8; // a fourth flash
constexpr int Shrinking = 4;

float LinearLight(uint32_t value) {
    static const auto s_values = [] {
        std::array<float, 256> values{};
        for (size_t i = 0; i < values.size(); ++i) {
            const float part = static_cast<float>(i) / 255;
            values[i] = part <= 0.04045f ? part / 12.92f : std::pow((part + 0.055f) / 1.055f, 2.4f);
        }
        return values;
    }();
    return s_values[value & 255];
}

// Counts how often a value rises and falls in turn, by at least a given amount.
class UpsAndDowns {
public:
    explicit UpsAndDowns(float least) : m_least(least) {}

    template <class Counts> void Follow(float value, const Counts& countsFrom) {
        m_low = std::min(m_low, value);
        m_high = std::max(m_high, value);
        if (m_way <= 0 && value - m_low >= m_least && countsFrom(m_low)) Turn(1, value);
        if (m_way >= 0 && m_high - value >= m_least && countsFrom(value)) Turn(-1, value);
    }
    int Count() const { return m_count; }

private:
    void Turn(int way, float value) {
        m_way = way;
        m_low = m_high = value;
        ++m_count;
    }

    float m_least, m_low = 1e9f, m_high = -1e9f;
    int m_way = 0, m_count = 0;
};

} // namespace

bool FlashMeter::IsWanted() {
    return std::getenv("FLASHES") != nullptr;
}

FlashMeter::FlashMeter() {
    const testing::TestInfo* test = testing::UnitTest::GetInstance()->current_test_info();
    m_name = std::string(test->test_suite_name()) + "." + test->name();
    std::replace(m_name.begin(), m_name.end(), '/', '-');
}

FlashMeter::~FlashMeter() {
    if (m_worst > 0) Report();
    std::cout << m_name << ": at most " << m_most / 2 << " flashes a second, after "
              << static_cast<int>(m_mostAt) << " s" << std::endl;
}

void FlashMeter::See(const Pixels& frame, float seconds) {
    m_time += seconds;
    if (frame.Data.empty()) return;
    if (m_columns != frame.Width / CellSize || m_rows != frame.Height / CellSize) m_second.clear();
    m_columns = frame.Width / CellSize;
    m_rows = frame.Height / CellSize;
    while (!m_second.empty() && m_second.front().Time <= m_time - 1) m_second.pop_front();

    Pixels small(frame.Width / Shrinking, frame.Height / Shrinking);
    for (int y = 0; y < small.Height; ++y)
        for (int x = 0; x < small.Width; ++x) small.At(x, y) = frame.At(x * Shrinking, y * Shrinking);
    Looks sharp = LookAt(frame), blurred = Blur(sharp);
    m_second.push_back({m_time, std::move(sharp), std::move(blurred), std::move(small)});

    const int changes = CountChanges();
    if (changes > m_most) {
        m_most = changes;
        m_mostAt = m_time;
    }
    if (changes >= TooManyChanges) {
        m_flashedAt = m_time;
        if (changes > std::exchange(m_worst, std::max(m_worst, changes))) SavePicture();
    } else if (m_worst > 0 && m_time - m_flashedAt > 1) {
        Report();
    }
    if (m_worst == 0 && m_time - m_blinkedAt > 1 && HasBlinked()) {
        m_blinkedAt = m_time;
        SavePicture();
        std::cout << "a blink after " << static_cast<int>(m_time) << " s, " << PathOfPicture() << std::endl;
        ++m_count;
    }
}

bool FlashMeter::HasBlinked() const {
    const auto first =
        std::ranges::find_if(m_second, [this](const Moment& moment) { return moment.Time > m_time - 0.5f; });
    const Looks &before = first->Sharp, &after = m_second.back().Sharp;
    return std::any_of(first, m_second.end(), [&](const Moment& moment) {
        int count = 0, darker = 0, lighter = 0;
        for (size_t cell = 0; cell < before.size(); ++cell) {
            const int row = static_cast<int>(cell) / m_columns, column = static_cast<int>(cell) % m_columns;
            if (std::min(row, m_rows - 1 - row) >= m_rows / 10 &&
                std::min(column, m_columns - 1 - column) >= m_columns / 10)
                continue;
            const float now = moment.Sharp[cell].Light; // a factor of two is a blink, even on dark pages
            darker += now < std::min(before[cell].Light, after[cell].Light) / 2;
            lighter += now > std::max(before[cell].Light, after[cell].Light) * 2;
            ++count;
        }
        return std::max(darker, lighter) > count * 2 / 3; // a large window may cover some of the edge
    });
}

FlashMeter::Looks FlashMeter::LookAt(const Pixels& frame) const {
    Looks looks;
    for (int row = 0; row < m_rows; ++row)
        for (int column = 0; column < m_columns; ++column) {
            float red = 0, green = 0, blue = 0;
            for (int y = row * CellSize; y < (row + 1) * CellSize; y += 2) {
                const uint32_t* pixels =
                    &frame.Data[static_cast<size_t>(y) * frame.Width + column * CellSize];
                for (int x = 0; x < CellSize; x += 2) {
                    red += LinearLight(pixels[x] >> 16);
                    green += LinearLight(pixels[x] >> 8);
                    blue += LinearLight(pixels[x]);
                }
            }
            constexpr float Share = 4.0f / (CellSize * CellSize);
            looks.push_back({(0.2126f * red + 0.7152f * green + 0.0722f * blue) * Share,
                             std::max(red - green - blue, 0.0f) * Share, red > 0.8f * (red + green + blue)});
        }
    return looks;
}

FlashMeter::Looks FlashMeter::Blur(const Looks& sharp) const {
    Looks looks;
    for (int row = 0; row < m_rows; ++row)
        for (int column = 0; column < m_columns; ++column) {
            Look sum;
            float count = 0, pure = 0;
            for (int y = std::max(row - 1, 0); y <= std::min(row + 1, m_rows - 1); ++y)
                for (int x = std::max(column - 1, 0); x <= std::min(column + 1, m_columns - 1); ++x) {
                    const Look& look = sharp[static_cast<size_t>(y) * m_columns + x];
                    sum.Light += look.Light;
                    sum.Red += look.Red;
                    pure += look.IsPureRed;
                    ++count;
                }
            looks.push_back({sum.Light / count, sum.Red / count, pure > count / 2});
        }
    return looks;
}

int FlashMeter::CountChanges(size_t cell, Looks Moment::*looks) const {
    UpsAndDowns light(0.1f), red(20.0f / 320);
    bool wasPure = false;
    for (const Moment& moment : m_second) {
        const Look& look = (moment.*looks)[cell];
        light.Follow(look.Light, [](float darker) { return darker < 0.8f; });
        red.Follow(look.Red, [&](float) { return wasPure || look.IsPureRed; });
        wasPure = look.IsPureRed;
    }
    return std::max(light.Count(), red.Count());
}

int FlashMeter::CountChanges() {
    m_changes.clear();
    for (size_t cell = 0; cell < m_second.back().Sharp.size(); ++cell)
        m_changes.push_back(
            std::min(CountChanges(cell, &Moment::Sharp), CountChanges(cell, &Moment::Blurred)));
    int most = 0;
    while (IsLargeEnough(most + 1)) ++most;
    return most;
}

bool FlashMeter::IsLargeEnough(int changes) const {
    // For each corner: how many cells above and to the left of it have changed that often.
    const int width = m_columns + 1;
    std::vector<int> sums(static_cast<size_t>(width) * (m_rows + 1));
    for (int row = 0; row < m_rows; ++row)
        for (int column = 0, inRow = 0; column < m_columns; ++column) {
            inRow += m_changes[static_cast<size_t>(row) * m_columns + column] >= changes;
            int* const sum = &sums[static_cast<size_t>(row + 1) * width + column + 1];
            *sum = sum[-width] + inRow;
        }
    for (int row = FieldRows; row <= m_rows; ++row)
        for (int column = FieldColumns; column <= m_columns; ++column) {
            const int* const below = &sums[static_cast<size_t>(row) * width + column];
            const int* const above = below - FieldRows * width;
            if (below[0] - below[-FieldColumns] - above[0] + above[-FieldColumns] >= LargeEnough) return true;
        }
    return false;
}

std::string FlashMeter::PathOfPicture() const {
    return "build/flashes/" + m_name + "-" + std::to_string(m_count) + ".png";
}

void FlashMeter::Report() {
    std::cout << std::exchange(m_worst, 0) / 2 << " flashes a second, " << PathOfPicture() << std::endl;
    ++m_count;
}

void FlashMeter::SavePicture() const {
    constexpr size_t Across = 6;
    const Pixels& size = m_second.back().Small;
    Pixels sheet(size.Width * static_cast<int>(Across),
                 size.Height * static_cast<int>(m_second.size() / Across + 1));
    sheet.IsOpaque = true;
    const auto put = [&](size_t place, const auto& colourAt) {
        const int left = static_cast<int>(place % Across) * size.Width;
        const int top = static_cast<int>(place / Across) * size.Height;
        for (int y = 0; y < size.Height - 2; ++y)
            for (int x = 0; x < size.Width - 2; ++x) sheet.At(left + x, top + y) = colourAt(x, y);
    };
    for (size_t i = 0; i < m_second.size(); ++i)
        put(i, [&](int x, int y) { return m_second[i].Small.At(x, y); });
    put(m_second.size(), [&](int x, int y) {
        const int column = std::min(x * Shrinking / CellSize, m_columns - 1);
        const int row = std::min(y * Shrinking / CellSize, m_rows - 1);
        return std::min(m_changes[static_cast<size_t>(row) * m_columns + column] * 32, 255) * 0x10101u;
    });
    std::filesystem::create_directories("build/flashes");
    Engine::WritePictureFile(sheet, PathOfPicture());
}

} // namespace Play
