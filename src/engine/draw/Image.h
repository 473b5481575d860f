#pragma once

#include "engine/draw/Graphic.h"
#include "engine/draw/Picture.h"

namespace Engine {

enum class ImageStyle : int32_t { Simple, NineSlice };
template <> inline constexpr std::array<std::string_view, 2> EnumNames<ImageStyle>{"simple", "nineSlice"};

// The side from which an image fills up.
enum class FillFrom : int32_t { Left, Right, Bottom, Top, Clockwise, Anticlockwise };
template <> inline constexpr std::array<std::string_view, 6> EnumNames<FillFrom>{
    "left", "right", "bottom", "top", "clockwise", "anticlockwise"};

// A picture in a rectangle, or a plain rectangle without one.
class Image : public Graphic {
    COMPONENT(Image)
public:
    const Ptr<Picture>& Sprite() const { return m_sprite; }
    void SetSprite(Ptr<Picture> sprite) { m_sprite = std::move(sprite); }
    void SetNativeSize(); // gives the rectangle the picture's size

    // How much of it is shown, from 0 to 1.
    float Fill() const { return m_fill; }
    void SetFill(float fill) { m_fill = std::clamp(fill, 0.0f, 1.0f); }
    Tween FillTo(float fill, float seconds);
    void SetFillFrom(FillFrom side) { m_fillFrom = side; }

    void SetStyle(ImageStyle style) { m_style = style; }

    void DrawOn(Painter& painter) override;

protected:
    // The lines that cut the picture into nine parts: in its own pixels, and where they are in the rectangle.
    struct Slices {
        std::array<float, 4> FromX, FromY, ToX, ToY;
    };
    Slices SlicesIn(const Rectangle& area) const;

private:
    void DrawNineSlice(Painter& painter, const Rectangle& area) const;

    Ptr<Picture> m_sprite;
    ImageStyle m_style = ImageStyle::NineSlice; // the same as Simple for pictures without a border
    FillFrom m_fillFrom = FillFrom::Left;
    float m_fill = 1;
    bool m_keepsAspect = false;
};

} // namespace Engine
