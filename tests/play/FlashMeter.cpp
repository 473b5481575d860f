#include "tests/play/FlashMeter.h"

#include <SDL_image.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <iostream>

namespace Play {

using Engine::Pixels;

namespace {

constexpr int Cell = 16;                        // pixels; a screen is some 48 of them high
constexpr int FieldColumns = 21, FieldRows = 16; // 341 × 256 on 1024 × 768
constexpr int EnoughCells = FieldColumns * FieldRows / 4;
constexpr int TooManyChanges = 8; // four there and back
constexpr int Shrunk = 4;

const std::array<float, 256>& Linear() {
    static const auto s_linear = [] {
        std::array<float, 256> values{};
        for (size_t i = 0; i < values.size(); ++i) {
            const float value = static_cast<float>(i) / 255;
            values[i] = value <= 0.04045f ? value / 12.92f : std::pow((value + 0.055f) / 1.055f, 2.4f);
        }
        return values;
    }();
    return s_linear;
}

// Goes along a value and counts how often it has risen or fallen by so much, turn about.
class Zigzag {
public:
    explicit Zigzag(float least) : m_least(least) {}
    // Whether it has now turned, where that counts between these two.
    template <class Counts> void Take(float value, const Counts& counts) {
        m_low = std::min(m_low, value);
        m_high = std::max(m_high, value);
        if (m_way <= 0 && value - m_low >= m_least && counts(m_low)) Turn(1, value);
        if (m_way >= 0 && m_high - value >= m_least && counts(value)) Turn(-1, value);
    }
    int Turns() const { return m_turns; }

private:
    void Turn(int way, float value) {
        m_way = way;
        m_low = m_high = value;
        ++m_turns;
    }
    float m_least, m_low = 1e9f, m_high = -1e9f;
    int m_way = 0, m_turns = 0;
};

} // namespace

bool FlashMeter::IsWanted() {
    return std::getenv("FLASHES") != nullptr;
}

FlashMeter::FlashMeter() {
    const testing::TestInfo* test = testing::UnitTest::GetInstance()->current_test_info();
    m_name = test ? std::string(test->test_suite_name()) + "." + test->name() : "Flashes";
    std::replace(m_name.begin(), m_name.end(), '/', '-');
}

FlashMeter::~FlashMeter() {
    if (m_worst > 0) Tell();
    std::cout << m_name << ": " << m_most / 2 << " a second at most, at " << static_cast<int>(m_mostAt) << " s"
              << std::endl;
}

void FlashMeter::See(const Pixels& frame, float seconds) {
    m_time += seconds;
    if (frame.Data.empty()) return;
    if (m_columns != frame.Width / Cell || m_rows != frame.Height / Cell) m_second.clear();
    m_columns = frame.Width / Cell;
    m_rows = frame.Height / Cell;
    while (!m_second.empty() && m_second.front().Seconds < m_time - 1) m_second.pop_front();

    Moment now{m_time, {}, Pixels(frame.Width / Shrunk, frame.Height / Shrunk)};
    std::vector<Look> fine;
    for (int row = 0; row < m_rows; ++row)
        for (int column = 0; column < m_columns; ++column) {
            float red = 0, green = 0, blue = 0;
            for (int y = row * Cell; y < (row + 1) * Cell; y += 2) {
                const uint32_t* pixel = &frame.Data[static_cast<size_t>(y) * frame.Width + column * Cell];
                for (int x = 0; x < Cell; x += 2) {
                    red += Linear()[pixel[x] >> 16 & 255];
                    green += Linear()[pixel[x] >> 8 & 255];
                    blue += Linear()[pixel[x] & 255];
                }
            }
            constexpr float Share = 4.0f / (Cell * Cell);
            const float all = red + green + blue;
            fine.push_back({(0.2126f * red + 0.7152f * green + 0.0722f * blue) * Share,
                                 std::max(red - green - blue, 0.0f) * Share, all > 0 && red / all >= 0.8f});
        }
    for (int row = 0; row < m_rows; ++row)
        for (int column = 0; column < m_columns; ++column) {
            Look sum;
            int count = 0, pure = 0;
            for (int y = std::max(row - 1, 0); y <= std::min(row + 1, m_rows - 1); ++y)
                for (int x = std::max(column - 1, 0); x <= std::min(column + 1, m_columns - 1); ++x) {
                    const Look& look = fine[static_cast<size_t>(y) * m_columns + x];
                    sum.Light += look.Light;
                    sum.Red += look.Red;
                    pure += look.IsPureRed;
                    ++count;
                }
            now.Cells.push_back({sum.Light / count, sum.Red / count, pure * 2 > count});
        }
    for (int y = 0; y < now.Small.Height; ++y)
        for (int x = 0; x < now.Small.Width; ++x)
            now.Small.Data[static_cast<size_t>(y) * now.Small.Width + x] =
                frame.Data[static_cast<size_t>(y) * Shrunk * frame.Width + x * Shrunk];
    m_second.push_back(std::move(now));

    const int changes = MostChanges();
    if (changes > m_most) {
        m_most = changes;
        m_mostAt = m_time;
    }
    if (changes >= TooManyChanges) {
        m_flashedAt = m_time;
        if (changes > m_worst) Save(PathOfPicture());
        m_worst = std::max(m_worst, changes);
    } else if (m_worst > 0 && m_time - m_flashedAt > 1) {
        Tell();
    }
}

std::string FlashMeter::PathOfPicture() const {
    return "build/flashes/" + m_name + "-" + std::to_string(m_count) + ".png";
}

void FlashMeter::Tell() {
    std::cout << std::exchange(m_worst, 0) / 2 << " a second, " << PathOfPicture() << std::endl;
    ++m_count;
}

int FlashMeter::MostChanges() {
    m_changes.assign(m_second.back().Cells.size(), 0);
    for (size_t cell = 0; cell < m_changes.size(); ++cell) {
        Zigzag light(0.1f), red(20.0f / 320);
        bool wasPure = false;
        for (const Moment& moment : m_second) {
            const Look& look = moment.Cells[cell];
            light.Take(look.Light, [](float darker) { return darker < 0.8f; });
            red.Take(look.Red, [&](float) { return wasPure || look.IsPureRed; });
            wasPure = look.IsPureRed;
        }
        m_changes[cell] = std::max(light.Turns(), red.Turns());
    }
    int most = 0;
    while (CoverEnough(most + 1)) ++most;
    return most;
}

bool FlashMeter::CoverEnough(int changes) const {
    // How many cells above and left of each corner have changed so often.
    const int width = m_columns + 1;
    std::vector<int> sums(static_cast<size_t>(width) * (m_rows + 1));
    for (int row = 0; row < m_rows; ++row)
        for (int column = 0, inRow = 0; column < m_columns; ++column) {
            inRow += m_changes[static_cast<size_t>(row) * m_columns + column] >= changes;
            sums[static_cast<size_t>(row + 1) * width + column + 1] =
                sums[static_cast<size_t>(row) * width + column + 1] + inRow;
        }
    if (sums.back() < EnoughCells) return false;
    for (int row = FieldRows; row <= m_rows; ++row)
        for (int column = FieldColumns; column <= m_columns; ++column) {
            const int* last = &sums[static_cast<size_t>(row) * width + column];
            const int* first = last - FieldRows * width;
            if (*last - last[-FieldColumns] - *first + first[-FieldColumns] >= EnoughCells) return true;
        }
    return false;
}

void FlashMeter::Save(const std::string& path) const {
    constexpr int Across = 6;
    const Pixels& size = m_second.back().Small;
    const int down = (static_cast<int>(m_second.size()) + Across) / Across;
    Pixels sheet(size.Width * Across, size.Height * down);
    const auto put = [&](size_t place, const auto& colourAt) {
        const int left = static_cast<int>(place % Across) * size.Width,
                  top = static_cast<int>(place / Across) * size.Height;
        for (int y = 0; y < size.Height - 2; ++y)
            for (int x = 0; x < size.Width - 2; ++x) sheet.At(left + x, top + y) = colourAt(x, y);
    };
    for (size_t i = 0; i < m_second.size(); ++i)
        put(i, [&](int x, int y) { return m_second[i].Small.At(x, y); });
    put(m_second.size(), [&](int x, int y) {
        const int column = x * Shrunk / Cell, row = y * Shrunk / Cell;
        if (column >= m_columns || row >= m_rows) return uint32_t{0};
        return std::min(m_changes[static_cast<size_t>(row) * m_columns + column] * 32, 255) * 0x10101u;
    });
    std::filesystem::create_directories(std::filesystem::path(path).parent_path());
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(sheet.Data.data(), sheet.Width, sheet.Height, 32,
                                                              sheet.Width * 4, SDL_PIXELFORMAT_XRGB8888);
    IMG_SavePNG(surface, path.c_str());
    SDL_FreeSurface(surface);
}

} // namespace Play
