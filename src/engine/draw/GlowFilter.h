#pragma once

#include "engine/draw/PixelMath.h"

#include <vector>

namespace Engine {

class ThreadPool;
struct Pixels;

// Makes the bright parts of a frame glow, or blurs the frame. The light is computed on a picture an eighth as
// wide and high, so that it takes about a millisecond.
class GlowFilter {
public:
    void Apply(Pixels& frame, float intensity, ThreadPool& threadPool);
    void BlurFrame(Pixels& frame, float strength, ThreadPool& threadPool); // from 0 to 1

private:
    using Light = float __attribute__((vector_size(16))); // the channels of a pixel, from 0 to 255
    struct Picture {
        int Width = 0, Height = 0;
        std::vector<Light> Data;

        void Resize(int width, int height);
        Light* Row(int y) { return Data.data() + static_cast<size_t>(y) * static_cast<size_t>(Width); }
    };

    static Light Mean(const Pixels& frame, int column, int row);
    static Light BrightPart(const Pixels& frame, int column, int row);
    static void Blur(Light* row, int count, int radius);
    // Fills the small picture with lightAt(x, y) for each pixel and blurs it.
    template <class LightAt>
    void FillAndBlur(const Pixels& frame, ThreadPool& threadPool, const LightAt& lightAt);
    template <class ApplyLight> void ApplyToRow(Pixels& frame, int y, const ApplyLight& applyLight) const;

    Picture m_light, m_turned; // m_turned has rows and columns swapped
    std::vector<Pair> m_cells; // the blurred picture: each pixel twice, with its channels times 16
};

} // namespace Engine
