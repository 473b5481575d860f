#pragma once

#include "engine/Math.h"
#include "engine/Ptr.h"

#include <string>

namespace Engine {

class Picture;

// The picture of a letter, and where its lower left corner lies from the letter's place on the base line, in
// pixels; y grows upwards.
struct Glyph {
    Ptr<Picture> Image; // none for a space
    Vector2 Corner;
};

// The game's typeface in a normal and a bold cut. Each letter is painted once for a size and kept for all
// texts.
class Font {
public:
    // Where the two files are, if not where the system keeps them.
    static void SetFiles(const std::string& normal, const std::string& bold);

    static float LineHeight(float size) { return size * 1.2f; }
    static float BaseLine(float size) { return size * 0.98f; } // below the line's upper edge
    static float Advance(char32_t character, float size, bool isBold);

    // In white. An outline of some pixels makes the letter that much fatter.
    static const Glyph& GetGlyph(char32_t character, int pixelSize, bool isBold, int outline = 0);

    // Between frames: forgets all letters once there are very many.
    static void Trim();
};

} // namespace Engine
