#include "tools/pictures/Lettering.h"

#include "engine/draw/Font.h"
#include "engine/draw/Picture.h"
#include "engine/text/Utf.h"
#include "tools/pack/Files.h"

#include <map>
#include <mutex>
#include <set>
#include <sstream>

namespace Tools {
namespace {

using Engine::Colour;
using Row = std::map<std::string, std::string>;

// Returns the rows of a master table. Cells are found by the column's name, without its type.
std::vector<Row> ReadTable(const std::filesystem::path& file) {
    std::vector<std::string> columns;
    std::vector<Row> rows;
    std::istringstream lines(ReadFile(file));
    for (std::string line; std::getline(lines, line);) {
        if (line.empty() || line.front() == '#') continue;
        std::istringstream cells(line);
        const bool isHead = columns.empty();
        if (!isHead) rows.emplace_back();
        size_t column = 0;
        for (std::string cell; std::getline(cells, cell, '\t'); ++column) {
            if (isHead)
                columns.push_back(cell.substr(0, cell.find(':')));
            else if (column < columns.size())
                rows.back()[columns[column]] = cell;
        }
    }
    return rows;
}

struct Look {
    std::string_view Name; // part of the recipe's key
    Colour Top, Bottom;
};
constexpr Look OfSkill{"skill 1", {1, 0.96f, 0.72f}, {0.96f, 0.63f, 0.18f}};
constexpr Look OfBoss{"boss 1", {1, 0.78f, 0.66f}, {0.82f, 0.2f, 0.24f}};

constexpr int LetterSize = 72;
constexpr bool IsBold = true;
// The letters have three outlines, one upon the other. These are their widths.
constexpr int Rim = 12;    // dark, around everything
constexpr int Inset = 7;   // cream, within the rim
constexpr int Contour = 2; // dark, close to the letters
constexpr Colour Dark{0.29f, 0.19f, 0.25f}, Cream{1, 0.96f, 0.9f};

// Returns the pixel with the colour painted over it. Pixels are 0xAARRGGBB.
uint32_t PaintOver(uint32_t pixel, Colour colour, float alpha) {
    const auto mix = [&](int shift, float value) {
        const float old = static_cast<float>(pixel >> shift & 255);
        return static_cast<uint32_t>(value * 255 * alpha + old * (1 - alpha) + 0.5f) << shift;
    };
    return mix(24, 1) | mix(16, colour.R) | mix(8, colour.G) | mix(0, colour.B);
}

Colour Mix(Colour from, Colour to, float part) {
    return {std::lerp(from.R, to.R, part), std::lerp(from.G, to.G, part), std::lerp(from.B, to.B, part)};
}

std::vector<std::byte> Write(const std::string& text, const Look& look) {
    static std::mutex s_font; // recipes run in parallel, but the font isn't thread-safe
    const std::lock_guard lock(s_font);

    const std::u32string letters = Engine::ToCharacters(text);
    float width = 0;
    for (const char32_t letter : letters) width += Engine::Font::Advance(letter, LetterSize, IsBold);
    Engine::Pixels pixels(static_cast<int>(width) + 2 * Rim + 2,
                          static_cast<int>(Engine::Font::LineHeight(LetterSize)) + 2 * Rim);
    const float baseLine = static_cast<float>(Rim) + Engine::Font::BaseLine(LetterSize);

    // Paints all letters, thicker by the outline, in a colour that changes from top to bottom.
    const auto paint = [&](int outline, Colour top, Colour bottom) {
        float pen = Rim + 1;
        for (const char32_t letter : letters) {
            const Engine::Glyph& glyph = Engine::Font::GetGlyph(letter, LetterSize, IsBold, outline);
            const float start = pen;
            pen += Engine::Font::Advance(letter, LetterSize, IsBold);
            if (!glyph.Image) continue;

            const Engine::Pixels& shape = glyph.Image->GetPixels();
            const int left = static_cast<int>(start + glyph.Corner.X);
            const int upper = static_cast<int>(baseLine - glyph.Corner.Y) - shape.Height;
            for (int y = 0; y < shape.Height; ++y)
                for (int x = 0; x < shape.Width; ++x) {
                    const int toX = left + x, toY = upper + y;
                    if (toX < 0 || toY < 0 || toX >= pixels.Width || toY >= pixels.Height) continue;
                    const float part = static_cast<float>(toY) / static_cast<float>(pixels.Height);
                    const float alpha = static_cast<float>(shape.At(x, y) >> 24) / 255;
                    uint32_t& pixel = pixels.At(toX, toY);
                    pixel = PaintOver(pixel, Mix(top, bottom, part), alpha);
                }
        }
    };
    paint(Rim, Dark, Dark);
    paint(Inset, Cream, Cream);
    paint(Contour, Dark, Dark);
    paint(/*outline=*/0, look.Top, look.Bottom);
    return Engine::Picture::Pack(pixels, {});
}

Recipe MakeRecipe(const std::string& name, const std::string& text, const Look& look) {
    return {"lettering " + std::string(look.Name) + ' ' + name + ' ' + text, [=] {
                return std::vector<MadeAsset>{{name, std::string(Engine::Picture::Kind.Name),
                                               Engine::StoredBytes::Make(Write(text, look)), name}};
            }};
}

} // namespace

std::vector<Recipe> Lettering(const std::filesystem::path& masterFolder) {
    std::vector<Recipe> recipes;
    std::set<std::string> drawn; // two enemies may share a figure
    const auto add = [&](const char* characters, const char* skills) {
        std::map<std::string, std::string> names;
        for (Row& skill : ReadTable(masterFolder / skills)) names[skill["skill_id"]] = skill["skill_name"];
        for (Row& character : ReadTable(masterFolder / characters)) {
            const std::string& asset = character["character_assetname"];
            if (!drawn.insert(asset).second) continue;
            // Characters without a skill get an empty picture, so that nothing waits for a missing one.
            recipes.push_back(MakeRecipe("spname_" + asset, names[character["skill_id"]], OfSkill));
            const bool isLargeBoss = !character["character_base_id"].empty(); // a column of enemies only
            if (isLargeBoss)
                recipes.push_back(MakeRecipe("spname_boss_" + asset, character["character_name"], OfBoss));
        }
    };
    add("character/CharacterMain.tsv", "skill/CharacterSkillMain.tsv");
    add("enemy/EnemyMain.tsv", "enemy/EnemySkillMain.tsv");
    return recipes;
}

} // namespace Tools
