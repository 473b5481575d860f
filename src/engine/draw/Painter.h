#pragma once

#include "engine/draw/DrawScope.h"
#include "engine/draw/Material.h"

#include <vector>

namespace Engine {

class Picture;
struct Pixels;

// What drawables draw with, in the coordinates of their own object. Opacity, masks and the place in the order
// of drawing are taken care of. The pictures drawn must live until the frame is finished.
class Painter {
public:
    void Fill(const Rectangle& area, Colour colour);
    // Straight and sharp: edges fall on whole pixels.
    void Draw(const Picture& picture, const Rectangle& area, Colour colour = {}, Material material = {});
    // A part of the picture, measured in its pixels from its lower left corner.
    void DrawPart(const Picture& picture, const Rectangle& part, const Rectangle& area, Colour colour = {},
                  Material material = {});
    // Anywhere, turned, mirrored or skewed: the part's lower left corner goes to the place's origin, and one
    // of its pixels is one unit long there. Edges are smooth; this is for figures and sprites that move.
    void DrawPart(const Picture& picture, const Rectangle& part, const Transform& place, Colour colour = {},
                  Material material = {});

    // How many pixels of the screen one unit of the object takes: texts choose their glyphs by it.
    float PixelsPerUnit() const;
    // Nothing of this area would be seen.
    bool IsOutside(const Rectangle& area) const;
    const DrawScope& Scope() const { return *m_scope; }

private:
    friend class Renderer;

    struct Stroke {
        const Pixels* Source; // null for a plain rectangle
        Rectangle Part;
        Transform
            ToFrame; // from the part's pixels, its lower left corner at the origin, to those of the frame
        Rectangle Clip;
        Colour Tint;
        Material Look;
    };
    // Strokes that stay together when the picture is put in order.
    struct Run {
        int32_t Camera, Layer, Order;
        size_t First, Count;
    };

    void Begin(const DrawScope& scope, const Transform& worldToFrame, int32_t camera);
    void Add(const Pixels* source, const Rectangle& part, const Transform& toFrame, Colour colour,
             Material material);
    void Finish(Pixels& frame);

    const DrawScope* m_scope = nullptr;
    Transform m_toFrame;
    Rectangle m_clip;
    std::vector<Stroke> m_strokes;
    std::vector<Run> m_runs;
    Rectangle m_frame;
};

} // namespace Engine
