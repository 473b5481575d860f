#include "engine/draw/Rasteriser.h"

#include "engine/draw/DrawScope.h"
#include "engine/draw/Picture.h"

namespace Engine {

void Rasterise(Pixels& frame, const Pixels* source, const Rectangle& part, const Transform& toFrame,
               const Rectangle& clip, Colour tint, Material material) {
    const Rectangle seen =
        Intersect(Intersect(BoundsOf({0, 0, part.Width, part.Height}, toFrame), clip),
                  {0, 0, static_cast<float>(frame.Width), static_cast<float>(frame.Height)});
    const int left = static_cast<int>(std::floor(seen.X)), right = static_cast<int>(std::ceil(seen.Right()));
    const int top = static_cast<int>(std::floor(seen.Y)), bottom = static_cast<int>(std::ceil(seen.Top()));
    const Transform back = toFrame.Inverse();
    for (int y = top; y < bottom; ++y)
        for (int x = left; x < right; ++x) {
            const Vector2 middle{static_cast<float>(x) + 0.5f, static_cast<float>(y) + 0.5f};
            const Vector2 at = back.Apply(middle);
            if (!clip.Contains(middle) || at.X < 0 || at.Y < 0 || at.X >= part.Width || at.Y >= part.Height)
                continue;
            uint32_t pixel = 0xffffffff;
            if (source) {
                const int column = std::clamp(static_cast<int>(part.X + at.X), 0, source->Width - 1);
                const int row =
                    std::clamp(source->Height - 1 - static_cast<int>(part.Y + at.Y), 0, source->Height - 1);
                pixel = source->At(column, row);
            }
            float channels[3] = {static_cast<float>(pixel >> 16 & 255), static_cast<float>(pixel >> 8 & 255),
                                 static_cast<float>(pixel & 255)};
            if (material == Material::Greyscale)
                channels[0] = channels[1] = channels[2] =
                    0.299f * channels[0] + 0.587f * channels[1] + 0.114f * channels[2];
            const float alpha = static_cast<float>(pixel >> 24) / 255 * tint.A;
            const float tints[3] = {tint.R, tint.G, tint.B};
            uint32_t& under = frame.At(x, y);
            uint32_t mixed = 0xff000000;
            for (int channel = 0; channel < 3; ++channel) {
                const int shift = 16 - 8 * channel;
                const float below = static_cast<float>(under >> shift & 255);
                const float value = channels[channel] * tints[channel] * tint.A + below * (1 - alpha);
                mixed |= static_cast<uint32_t>(std::min(255.0f, value + 0.5f)) << shift;
            }
            under = mixed;
        }
}

} // namespace Engine
