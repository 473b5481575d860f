#pragma once

#include "engine/draw/PixelMath.h"

#include <vector>

namespace Engine {

class Crew;
struct Pixels;

// Lets the bright parts of a frame shine over what lies around them. The light is worked out on a picture an
// eighth as wide and high, so that it takes well below a millisecond.
class GlowFilter {
public:
    void Apply(Pixels& frame, float intensity, Crew& crew);

private:
    using Light = float __attribute__((vector_size(16))); // the channels of a pixel, from 0 to 255
    struct Picture {
        int Width = 0, Height = 0;
        std::vector<Light> Data;

        void Resize(int width, int height);
        Light* Row(int y) { return Data.data() + static_cast<size_t>(y) * static_cast<size_t>(Width); }
    };

    static Light Brightness(const Pixels& frame, int column, int row);
    static void Blur(Light* row, int count, int radius);
    void Add(Pixels& frame, int y) const;

    Picture m_light, m_turned; // the second lies on its side
    std::vector<Pair> m_cells; // what is added: two pixels alike, in 16ths
};

} // namespace Engine
