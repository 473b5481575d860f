#include "ui/effects/UISkewImage.h"

#include "engine/draw/Painter.h"
#include "engine/stage/SceneObject.h"
#include "ui/effects/PlainPicture.h"

namespace Gui {

COMPONENT_TYPE(UISkewImage, Engine::Image, OPTIONAL_FIELD("offsetLB", OffsetLB),
               OPTIONAL_FIELD("offsetRB", OffsetRB), OPTIONAL_FIELD("offsetLT", OffsetLT),
               OPTIONAL_FIELD("offsetRT", OffsetRT));

void UISkewImage::DrawOn(Engine::Painter& painter) {
    using Engine::Vector2;
    const bool isStraight =
        OffsetLB == Engine::Vector3{} && OffsetRB == OffsetLB && OffsetLT == OffsetLB && OffsetRT == OffsetLB;
    if (isStraight || (Sprite() && Sprite()->IsReleased())) return Image::DrawOn(painter);

    const Engine::Picture& picture = Sprite() ? *Sprite() : PlainPicture();
    const Engine::Rectangle area = Host().Area();
    const Vector2 leftBottom{area.X + OffsetLB.X, area.Y + OffsetLB.Y};
    const Vector2 rightBottom{area.Right() + OffsetRB.X, area.Y + OffsetRB.Y};
    const Vector2 leftTop{area.X + OffsetLT.X, area.Top() + OffsetLT.Y};
    const Vector2 rightTop{area.Right() + OffsetRT.X, area.Top() + OffsetRT.Y};

    // Drawn as two triangles: the picture is slanted to fit each, and clipped along the diagonal they share.
    // The first extends one pixel beyond it, so that no gap shows.
    const Vector2 size = picture.Size();
    const Vector2 diagonal = rightTop - leftBottom;
    const Vector2 onePixelBelow =
        Vector2{diagonal.Y, -diagonal.X} * (1 / std::max(diagonal.Length() * painter.PixelsPerUnit(), 1e-6f));
    // Shares of a circle: the half on either side of the diagonal.
    constexpr float Above = -0.5f, Below = 0.5f;
    const auto draw = [&](Vector2 alongX, Vector2 alongY, Vector2 clipCentre, float visibleHalf) {
        painter.SetClipWedge(clipCentre, diagonal, visibleHalf);
        painter.DrawPart(picture, {0, 0, size.X, size.Y},
                         Engine::Transform{alongX.X / size.X, alongX.Y / size.X, alongY.X / size.Y,
                                           alongY.Y / size.Y, leftBottom.X, leftBottom.Y},
                         GetColour(), GetMaterial());
    };
    draw(rightTop - leftTop, leftTop - leftBottom, leftBottom + onePixelBelow, Above);
    draw(rightBottom - leftBottom, rightTop - rightBottom, leftBottom, Below);
    painter.ClearClipWedge();
}

} // namespace Gui
