#include "engine/draw/PictureFile.h"

#include <SDL_image.h>

namespace Engine {
namespace {

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

Surface Decode(std::span<const std::byte> file) {
    const std::unique_ptr<SDL_RWops, decltype(&SDL_RWclose)> stream(
        SDL_RWFromConstMem(file.data(), static_cast<int>(file.size())), SDL_RWclose);
    if (!stream || !(IMG_isPNG(stream.get()) || IMG_isJPG(stream.get())))
        throw BrokenBytes("the file is neither PNG nor JPEG");
    return {IMG_Load_RW(stream.get(), /*freesrc=*/0), SDL_FreeSurface};
}

} // namespace

Pixels ReadPictureFile(std::span<const std::byte> file) {
    const Surface decoded = Decode(file);
    constexpr uint32_t Format = SDL_PIXELFORMAT_ARGB8888;
    const Surface converted(decoded ? SDL_ConvertSurfaceFormat(decoded.get(), Format, /*flags=*/0) : nullptr,
                            SDL_FreeSurface);
    if (!converted) throw BrokenBytes(std::string("the picture can't be read: ") + SDL_GetError());
    Pixels pixels(converted->w, converted->h);
    SDL_PremultiplyAlpha(converted->w, converted->h, Format, converted->pixels, converted->pitch, Format,
                         pixels.Data.data(), /*dst_pitch=*/converted->w * 4);
    return pixels;
}

bool WritePictureFile(const Pixels& picture, const std::string& path) {
    // The surface refers to the pixels, which are only read.
    const Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(
                              const_cast<uint32_t*>(picture.Data.data()), picture.Width, picture.Height,
                              /*depth=*/32, /*pitch=*/picture.Width * 4,
                              picture.IsOpaque ? SDL_PIXELFORMAT_XRGB8888 : SDL_PIXELFORMAT_ARGB8888),
                          SDL_FreeSurface);
    return surface && IMG_SavePNG(surface.get(), path.c_str()) == 0;
}

} // namespace Engine
