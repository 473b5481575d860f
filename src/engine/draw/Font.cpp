#include "engine/draw/Font.h"

#include "engine/Log.h"
#include "engine/ProgramWide.h"
#include "engine/assets/Pack.h"
#include "engine/draw/Picture.h"

#include <SDL_ttf.h>

namespace Engine {
namespace {

constexpr int MeasuringSize = 256;
constexpr int LargestSize = 1000;
constexpr int ThickestOutline = 100;
constexpr size_t FirstFallback = 2; // in m_files
constexpr size_t MaxGlyphs = 20000;

// Japanese puts the dots of an ellipsis at half height. The typeface has them on the baseline, as in English.
constexpr char32_t Ellipsis = 0x2026;
constexpr float EllipsisRise = 0.28f; // as a share of the font size

class Typeface {
public:
    Typeface() { TTF_Init(); }
    ~Typeface() {
        Forget();
        TTF_Quit();
    }

    void SetFiles(const std::string& normal, const std::string& bold) {
        Forget();
        m_files[0] = normal;
        m_files[1] = bold;
    }

    float Advance(char32_t character, bool isBold) {
        const auto [place, isNew] = m_advances.try_emplace(character << 1 | uint32_t{isBold}, 1.0f);
        if (isNew) {
            int advance = MeasuringSize; // a square, if there is no font
            if (TTF_Font* font = OpenFor(character, isBold, MeasuringSize))
                TTF_GlyphMetrics32(font, character, nullptr, nullptr, nullptr, nullptr, &advance);
            place->second = static_cast<float>(advance) / MeasuringSize;
        }
        return place->second;
    }

    const Glyph& GetGlyph(char32_t character, int pixelSize, bool isBold, int outline) {
        const uint64_t key = uint64_t{character} << 32 | static_cast<uint64_t>(pixelSize) << 16 |
                             static_cast<uint64_t>(outline) << 1 | uint64_t{isBold};
        const auto [place, isNew] = m_glyphs.try_emplace(key);
        if (isNew) place->second = Paint(character, pixelSize, isBold, outline);
        return place->second;
    }

    size_t GlyphCount() const { return m_glyphs.size(); }

    void Forget() {
        m_glyphs.clear();
        m_advances.clear();
        for (const OpenFont& font : m_fonts)
            if (font.Face) TTF_CloseFont(font.Face);
        m_fonts = {};
    }

private:
    // Shared by all sizes, because opening a file takes as long as rendering a dozen letters.
    struct OpenFont {
        SharedBytes File; // memory-mapped, to avoid many small reads for each letter
        TTF_Font* Face = nullptr;
        int Size = 0; // the current size; 0: not opened yet
    };

    // Characters that the typeface lacks, such as 【 and ※, come from fallback fonts, which have no bold.
    TTF_Font* OpenFor(char32_t character, bool isBold, int size) {
        for (const size_t file : {size_t{isBold}, FirstFallback, FirstFallback + 1})
            if (TTF_Font* font = Open(file, size); font && TTF_GlyphIsProvided32(font, character))
                return font;
        return Open(isBold, size); // no file has the character
    }

    TTF_Font* Open(size_t file, int size) {
        OpenFont& font = m_fonts[file];
        if (font.Size == 0) Read(font, m_files[file], size); // not opened yet
        if (font.Face && font.Size != size) TTF_SetFontSize(font.Face, size);
        font.Size = size;
        return font.Face;
    }

    static void Read(OpenFont& font, const std::string& file, int size) {
        try {
            font.File = MapFile(file);
            const std::span<const std::byte> bytes = font.File.View;
            font.Face = TTF_OpenFontRW(SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())),
                                       /*freesrc=*/1, size);
            if (!font.Face) throw BrokenBytes(TTF_GetError());
            TTF_SetFontHinting(font.Face, TTF_HINTING_NONE);
        } catch (const BrokenBytes& failure) {
            Log::Error("font " + file + " can't be read: " + failure.what());
        }
    }

    Glyph Paint(char32_t character, int pixelSize, bool isBold, int outline) {
        TTF_Font* font = OpenFor(character, isBold, pixelSize);
        if (!font) return {};
        int left = 0, right = 0;
        TTF_GlyphMetrics32(font, character, &left, &right, nullptr, nullptr, nullptr);

        // Only change the style if needed, since each change clears what the font has cached of the letter.
        const bool lacksBold = isBold && font != m_fonts[isBold].Face; // a fallback font
        if (lacksBold) {
            int boldRight = 0;
            TTF_SetFontStyle(font, TTF_STYLE_BOLD); // thickens letters only to the right
            TTF_GlyphMetrics32(font, character, nullptr, &boldRight, nullptr, nullptr, nullptr);
            left = std::min(0, left) - (boldRight - right) / 2; // centres the letter again
        }
        if (outline > 0) TTF_SetFontOutline(font, outline);
        constexpr SDL_Color White{255, 255, 255, 255};
        SDL_Surface* surface = TTF_RenderGlyph32_Blended(font, character, White);
        if (outline > 0) TTF_SetFontOutline(font, 0);
        if (lacksBold) TTF_SetFontStyle(font, TTF_STYLE_NORMAL);
        if (!surface) return {};

        // The surface is one line high and begins at the letter's place, or further left if the letter does.
        Glyph glyph = Cut(*surface, std::min(0, left) - outline, TTF_FontAscent(font) + outline);
        SDL_FreeSurface(surface);
        if (character == Ellipsis) glyph.Corner.Y += std::round(EllipsisRise * static_cast<float>(pixelSize));
        return glyph;
    }

    // Cuts off the empty edges.
    static Glyph Cut(const SDL_Surface& surface, int left, int baseLine) {
        const auto alpha = [&](int x, int y) {
            return reinterpret_cast<const uint32_t*>(static_cast<const char*>(surface.pixels) +
                                                     static_cast<ptrdiff_t>(y) * surface.pitch)[x] >>
                   24;
        };
        int x0 = surface.w, x1 = 0, y0 = surface.h, y1 = 0;
        for (int y = 0; y < surface.h; ++y)
            for (int x = 0; x < surface.w; ++x) {
                if (alpha(x, y) == 0) continue;
                x0 = std::min(x0, x);
                x1 = std::max(x1, x + 1);
                y0 = std::min(y0, y);
                y1 = std::max(y1, y + 1);
            }
        if (x0 >= x1) return {};

        Pixels pixels(x1 - x0, y1 - y0);
        for (int y = y0; y < y1; ++y)
            for (int x = x0; x < x1; ++x) pixels.At(x - x0, y - y0) = alpha(x, y) * 0x01010101u; // white
        return {MakePtr<Picture>(std::move(pixels)),
                {static_cast<float>(left + x0), static_cast<float>(baseLine - y1)}};
    }

    // The typeface, normal and bold, then the fallbacks.
    std::array<std::string, 4> m_files{"/usr/share/fonts/opentype/mplus/Mplus1-Medium.otf",
                                       "/usr/share/fonts/opentype/mplus/Mplus1-ExtraBold.otf",
                                       "/usr/share/fonts/truetype/droid/DroidSansFallbackFull.ttf",
                                       "/usr/share/fonts/truetype/dejavu/DejaVuSans.ttf"};
    std::array<OpenFont, 4> m_fonts; // by file
    std::unordered_map<uint32_t, float> m_advances;
    std::unordered_map<uint64_t, Glyph> m_glyphs;
};

Typeface& Face() {
    static ProgramWide<Typeface> s_face;
    return s_face.Get();
}

} // namespace

void Font::SetFiles(const std::string& normal, const std::string& bold) {
    Face().SetFiles(normal, bold);
}

float Font::Advance(char32_t character, float size, bool isBold) {
    return Face().Advance(character, isBold) * size;
}

const Glyph& Font::GetGlyph(char32_t character, int pixelSize, bool isBold, int outline) {
    return Face().GetGlyph(character, std::clamp(pixelSize, 1, LargestSize), isBold,
                           std::clamp(outline, 0, ThickestOutline));
}

void Font::Trim() {
    if (Face().GlyphCount() > MaxGlyphs) Face().Forget();
}

} // namespace Engine
