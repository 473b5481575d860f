#include "ui/effects/UISlicedSkewedImage.h"

#include "engine/draw/Painter.h"
#include "engine/stage/SceneObject.h"
#include "ui/effects/PlainPicture.h"

namespace Gui {

COMPONENT_TYPE(UISlicedSkewedImage, Engine::Image, OPTIONAL_FIELD("skew", Skew),
               OPTIONAL_FIELD("sliceOffset", SliceOffsetV));

void UISlicedSkewedImage::DrawOn(Engine::Painter& painter) {
    using Engine::Vector2;
    const bool isStraight = Skew == Vector2{} && SliceOffsetV == Vector2{};
    if (isStraight || (Sprite() && Sprite()->IsReleased())) return Image::DrawOn(painter);

    const Engine::Rectangle area = Host().Area();
    if (!Sprite()) {
        const Vector2 size = PlainPicture().Size();
        const Engine::Transform lean{1, Skew.Y, Skew.X, 1, 0, 0};
        const Engine::Transform fit{area.Width / size.X, 0, 0, area.Height / size.Y, area.X, area.Y};
        return painter.DrawPart(PlainPicture(), {0, 0, size.X, size.Y}, lean * fit, GetColour(),
                                GetMaterial());
    }

    const Slices slices = SlicesIn(area);
    const std::array<float, 4> raised{0, SliceOffsetV.X, SliceOffsetV.Y, 0}; // the outer edges stay
    const auto corner = [&](size_t column, size_t row) {
        const float x = slices.ToX[column], y = slices.ToY[row];
        return Vector2{x + Skew.X * y, y + Skew.Y * x + raised[row]};
    };
    for (size_t row = 0; row < 3; ++row)
        for (size_t column = 0; column < 3; ++column) {
            const Engine::Rectangle part{slices.FromX[column], slices.FromY[row],
                                         slices.FromX[column + 1] - slices.FromX[column],
                                         slices.FromY[row + 1] - slices.FromY[row]};
            constexpr float MinSize = 1e-6f; // in place of 0, if a part is empty
            const Vector2 origin = corner(column, row);
            const Vector2 alongX = (corner(column + 1, row) - origin) * (1 / std::max(part.Width, MinSize));
            const Vector2 alongY = (corner(column, row + 1) - origin) * (1 / std::max(part.Height, MinSize));
            painter.DrawSlanted(*Sprite(), part, {alongX.X, alongX.Y, alongY.X, alongY.Y, origin.X, origin.Y},
                                GetColour(), GetMaterial());
        }
}

} // namespace Gui
