#include "engine/draw/Picture.h"

#include "engine/Log.h"

#include <SDL_image.h>

namespace Engine {
namespace {

constexpr int LargestSide = 8192;

uint32_t Multiplied(uint32_t pixel) {
    const uint32_t alpha = pixel >> 24;
    const auto part = [&](int shift) { return (((pixel >> shift) & 255) * alpha + 127) / 255 << shift; };
    return alpha << 24 | part(16) | part(8) | part(0);
}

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
                uint32_t sum = 2;
                for (const uint32_t pixel : four) sum += pixel >> shift & 255;
                mean |= sum / 4 << shift;
            }
            half.At(x, y) = mean;
        }
    return half;
}

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

Ptr<Picture> FromSurface(SDL_Surface* loaded, const std::string& name) {
    const Surface original(loaded, SDL_FreeSurface);
    if (!original) {
        Log::Error("picture " + name + " can't be read: " + IMG_GetError());
        return {};
    }
    if (original->w > LargestSide || original->h > LargestSide) {
        Log::Error("picture " + name + " is too large");
        return {};
    }
    const Surface plain(SDL_ConvertSurfaceFormat(original.get(), SDL_PIXELFORMAT_ARGB8888, 0),
                        SDL_FreeSurface);
    if (!plain) {
        Log::Error("picture " + name + " can't be converted: " + SDL_GetError());
        return {};
    }
    Pixels pixels(plain->w, plain->h);
    for (int y = 0; y < plain->h; ++y) {
        const auto* row = reinterpret_cast<const uint32_t*>(static_cast<const char*>(plain->pixels) +
                                                            static_cast<ptrdiff_t>(y) * plain->pitch);
        std::transform(row, row + plain->w, &pixels.At(0, y), Multiplied);
    }
    Ptr<Picture> picture = MakePtr<Picture>(std::move(pixels));
    picture->SetName(name);
    return picture;
}

} // namespace

Picture::Picture(Pixels pixels, PictureBorder border) : m_pixels(std::move(pixels)), m_border(border) {
    m_pixels.IsOpaque = std::all_of(m_pixels.Data.begin(), m_pixels.Data.end(),
                                    [](uint32_t pixel) { return pixel >> 24 == 255; });
}

const Pixels& Picture::Halved(size_t times) const {
    while (m_halved.size() < times)
        m_halved.push_back(std::make_unique<Pixels>(Halve(Halved(m_halved.size()))));
    return times == 0 ? m_pixels : *m_halved[times - 1];
}

void Picture::Release() {
    m_pixels = {};
    m_halved.clear();
}

Ptr<Picture> Picture::Read(std::span<const std::byte> bytes, const std::string& name) {
    return FromSurface(IMG_Load_RW(SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())), 1),
                       name);
}

Ptr<Picture> Picture::ReadFile(const std::string& path) {
    return FromSurface(IMG_Load(path.c_str()), path);
}

} // namespace Engine
