#pragma once

#include "engine/Math.h"
#include "engine/Object.h"
#include "engine/Ptr.h"
#include "engine/assets/Asset.h"

#include <cstdint>
#include <span>
#include <string>
#include <vector>

namespace Engine {

// Rows of pixels from the top down, each 0xAARRGGBB with premultiplied alpha.
struct Pixels {
    int Width = 0, Height = 0;
    bool IsOpaque = false; // every pixel is known to be opaque
    std::vector<uint32_t> Data;

    Pixels() = default;
    Pixels(int width, int height, uint32_t colour = 0)
        : Width(width), Height(height),
          Data(static_cast<size_t>(width) * static_cast<size_t>(height), colour) {}
    uint32_t& At(int x, int y) { return Data.at(static_cast<size_t>(y) * Width + x); }
    uint32_t At(int x, int y) const { return Data.at(static_cast<size_t>(y) * Width + x); }
};

// The width of the edges that a nine-slice picture doesn't stretch.
struct PictureBorder {
    float Left = 0, Bottom = 0, Right = 0, Top = 0;
    bool IsEmpty() const { return Left == 0 && Bottom == 0 && Right == 0 && Top == 0; }
};

// A picture asset. Once released it draws nothing, though widgets may still hold it.
class Picture final : public Asset {
public:
    explicit Picture(Pixels pixels, PictureBorder border = {}, std::string name = {});

    // The format stored in bundles, ready to draw: loading is little more than copying.
    static const AssetKind Kind;
    static std::vector<std::byte> Pack(const Pixels& pixels, PictureBorder border);

    Vector2 Size() const { return {static_cast<float>(m_pixels.Width), static_cast<float>(m_pixels.Height)}; }
    const PictureBorder& Border() const { return m_border; }
    void SetBorder(PictureBorder border) { m_border = border; }
    // In pixels from the lower left corner; the centre unless set.
    Vector2 Pivot() const { return m_pivot; }
    void SetPivot(Vector2 pivot) { m_pivot = pivot; }
    const Pixels& GetPixels() const { return m_pixels; }
    // The picture halved this many times, which prevents flicker when it is drawn small. Made on first use.
    const Pixels& Halved(size_t times) const;

    void Release() override;

private:
    Pixels m_pixels;
    mutable std::vector<std::unique_ptr<Pixels>> m_halved;
    PictureBorder m_border;
    Vector2 m_pivot;
};

} // namespace Engine
