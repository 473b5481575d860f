#pragma once

#include "engine/Math.h"
#include "engine/Ptr.h"

#include <string>

namespace Engine {

class Picture;

// The picture of a letter, and the offset of its lower left corner from the letter's place on the baseline,
// in pixels; y grows upwards.
struct Glyph {
    Ptr<Picture> Image; // none for a space
    Vector2 Corner;
};

// The game's typeface, normal and bold. Each letter is rendered once per size and cached for all texts.
class Font {
public:
    // Sets the two font files, if they aren't where the system keeps them.
    static void SetFiles(const std::string& normal, const std::string& bold);

    static float LineHeight(float size) { return size * 1.2f; }
    static float BaseLine(float size) { return size * 0.98f; } // distance from the line's upper edge
    static float Advance(char32_t character, float size, bool isBold);

    // Returns the letter in white. An outline makes it thicker by that many pixels.
    static const Glyph& GetGlyph(char32_t character, int pixelSize, bool isBold, int outline = 0);

    // Clears the cache when it holds very many letters. To be called between frames.
    static void Trim();
};

} // namespace Engine
