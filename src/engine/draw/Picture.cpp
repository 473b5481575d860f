#include "engine/draw/Picture.h"

#include <algorithm>

namespace Engine {
namespace {

Pixels Halve(const Pixels& whole) {
    Pixels half((whole.Width + 1) / 2, (whole.Height + 1) / 2);
    half.IsOpaque = whole.IsOpaque;
    for (int y = 0; y < half.Height; ++y)
        for (int x = 0; x < half.Width; ++x) {
            const int right = std::min(2 * x + 1, whole.Width - 1),
                      down = std::min(2 * y + 1, whole.Height - 1);
            const uint32_t four[] = {whole.At(2 * x, 2 * y), whole.At(right, 2 * y), whole.At(2 * x, down),
                                     whole.At(right, down)};
            uint32_t mean = 0;
            for (int shift = 0; shift < 32; shift += 8) {
                uint32_t sum = 2; // rounds the mean
                for (const uint32_t pixel : four) sum += pixel >> shift & 255;
                mean |= sum / 4 << shift;
            }
            half.At(x, y) = mean;
        }
    return half;
}

} // namespace

Picture::Picture(Pixels pixels, PictureBorder border, std::string name)
    : Asset(std::move(name)), m_pixels(std::move(pixels)), m_border(border), m_pivot(Size() * 0.5f) {
    m_pixels.IsOpaque = std::all_of(m_pixels.Data.begin(), m_pixels.Data.end(),
                                    [](uint32_t pixel) { return pixel >> 24 == 255; });
}

const Pixels& Picture::Halved(size_t times) const {
    while (m_halved.size() < times)
        m_halved.push_back(std::make_unique<Pixels>(Halve(Halved(m_halved.size()))));
    return times == 0 ? m_pixels : *m_halved[times - 1];
}

void Picture::Release() {
    Asset::Release();
    m_pixels = {};
    m_halved.clear();
}

} // namespace Engine
