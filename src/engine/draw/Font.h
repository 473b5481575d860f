#pragma once

#include "engine/Math.h"

#include <string>

namespace Engine {

class Picture;

// A letter's picture and where that stands from the letter's place on the base line, in pixels.
struct Glyph {
    const Picture* Sheet;
    Rectangle Part;
    Vector2 Offset; // of the lower left corner; y grows upwards
};

// The game's typeface in a normal and a bold cut. Letters are painted once for each size and kept.
class Font {
public:
    // Where the files are; read at first use.
    static void SetFiles(const std::string& normal, const std::string& bold);

    static float Advance(char32_t character, float size, bool isBold);
    static float LineHeight(float size);
    static float Ascent(float size);
    static const Glyph& GetGlyph(char32_t character, int pixelSize, bool isBold);
};

} // namespace Engine
