#include "engine/draw/Font.h"

#include "engine/Log.h"
#include "engine/ProgramWide.h"
#include "engine/draw/Picture.h"

#include <SDL_ttf.h>

namespace Engine {
namespace {

constexpr int MeasuringSize = 100;

struct FontFiles {
    std::string Normal = "/usr/share/fonts/opentype/mplus/Mplus1-Medium.otf";
    std::string Bold = "/usr/share/fonts/opentype/mplus/Mplus1-ExtraBold.otf";
    std::map<std::pair<bool, int>, TTF_Font*> Sizes;
    std::map<std::tuple<char32_t, int, bool>, Glyph> Glyphs;
    std::vector<Ptr<Picture>> Sheets;

    FontFiles() { TTF_Init(); }
    ~FontFiles() {
        for (const auto& [key, font] : Sizes) TTF_CloseFont(font);
        TTF_Quit();
    }

    TTF_Font* Get(bool isBold, int size) {
        const auto [place, isNew] = Sizes.try_emplace({isBold, size});
        if (isNew) {
            place->second = TTF_OpenFont((isBold ? Bold : Normal).c_str(), size);
            if (!place->second) Log::Error(std::string("font can't be read: ") + TTF_GetError());
        }
        return place->second;
    }
};

FontFiles& Files() {
    static ProgramWide<FontFiles> s_files;
    return s_files.Get();
}

} // namespace

void Font::SetFiles(const std::string& normal, const std::string& bold) {
    Files().Normal = normal;
    Files().Bold = bold;
}

float Font::Advance(char32_t character, float size, bool isBold) {
    int advance = MeasuringSize;
    if (TTF_Font* font = Files().Get(isBold, MeasuringSize))
        TTF_GlyphMetrics32(font, character, nullptr, nullptr, nullptr, nullptr, &advance);
    return static_cast<float>(advance) * size / MeasuringSize;
}

float Font::LineHeight(float size) {
    return size * 1.25f;
}
float Font::Ascent(float size) {
    return size;
}

const Glyph& Font::GetGlyph(char32_t character, int pixelSize, bool isBold) {
    const auto [place, isNew] = Files().Glyphs.try_emplace({character, pixelSize, isBold}, Glyph{});
    Glyph& glyph = place->second;
    if (!isNew) return glyph;
    Pixels pixels(1, 1);
    TTF_Font* font = Files().Get(isBold, pixelSize);
    int left = 0, top = 0;
    if (font) {
        TTF_GlyphMetrics32(font, character, &left, nullptr, nullptr, &top, nullptr);
        if (SDL_Surface* surface = TTF_RenderGlyph32_Blended(font, character, {255, 255, 255, 255})) {
            pixels = Pixels(surface->w, surface->h);
            for (int y = 0; y < surface->h; ++y)
                for (int x = 0; x < surface->w; ++x) {
                    const uint32_t alpha = reinterpret_cast<uint32_t*>(static_cast<char*>(surface->pixels) +
                                                                       y * surface->pitch)[x] >>
                                           24;
                    pixels.At(x, y) = alpha * 0x01010101u;
                }
            SDL_FreeSurface(surface);
        }
        glyph.Offset = {static_cast<float>(std::min(0, left)),
                        static_cast<float>(TTF_FontAscent(font) - pixels.Height)};
    }
    Files().Sheets.push_back(MakePtr<Picture>(std::move(pixels)));
    glyph.Sheet = Files().Sheets.back().Get();
    glyph.Part = {0, 0, glyph.Sheet->Size().X, glyph.Sheet->Size().Y};
    return glyph;
}

} // namespace Engine
