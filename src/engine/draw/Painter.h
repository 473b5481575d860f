#pragma once

#include "engine/draw/Crew.h"
#include "engine/draw/DrawScope.h"
#include "engine/draw/GlowFilter.h"
#include "engine/draw/Rasteriser.h"

#include <deque>
#include <span>
#include <vector>

namespace Engine {

class Picture;

// What drawables draw with, in the coordinates of their own object. Opacity, masks and the place in the order
// of drawing are taken care of. The pictures drawn must live until the frame is finished.
class Painter {
public:
    void Fill(const Rectangle& area, Colour colour);
    // The area turned, scaled and moved within the object.
    void Fill(const Rectangle& area, const Transform& place, Colour colour, Material material = {});
    // For widgets: straight and sharp, edges fall on whole pixels.
    void Draw(const Picture& picture, const Rectangle& area, Colour colour = {}, Material material = {});
    // A part of the picture, measured in its pixels from its lower left corner.
    void DrawPart(const Picture& picture, const Rectangle& part, const Rectangle& area, Colour colour = {},
                  Material material = {});
    // For figures and what else turns, shrinks or slowly moves: the part's lower left corner goes to the
    // place's origin, and one of its pixels is one unit long there. Edges are smooth; parts that share a
    // picture need two transparent pixels between them.
    void DrawPart(const Picture& picture, const Rectangle& part, const Transform& place, Colour colour = {},
                  Material material = {});
    // For parts that lie edge to edge, each a slanted rectangle: no gap shows between them.
    void DrawSlanted(const Picture& picture, const Rectangle& part, const Transform& place,
                     Colour colour = {}, Material material = {});
    // For letters: each pixel becomes one of the frame, as near to the point as whole pixels allow.
    void DrawExact(const Picture& picture, const Rectangle& part, Vector2 lowerLeft, Colour colour = {},
                   Material material = {});

    // Takes sharpness from all that has been drawn below, in the whole frame; from 0 to 1.
    void Soften(float strength);

    // Until this is lifted, only what lies between two directions is drawn, as seen from a point: from the
    // first one turns with the clock by a share of the full circle, or against it when the share is negative.
    void LimitTo(Vector2 centre, Vector2 first, float share);
    void LiftLimit() { m_only.reset(); }

    // For what is worth keeping: draws a picture of its own instead of the frame, as the world is seen
    // there.
    void MakePicture(Pixels& picture, const Transform& worldToPicture,
                     const std::function<void(Painter&)>& draw);

    // How many pixels of the frame one unit of the object takes: texts choose their letters by it.
    float PixelsPerUnit() const { return m_pixelsPerUnit; }
    // Nothing of this area would be seen.
    bool IsOutside(const Rectangle& area) const;

private:
    friend class Renderer;

    // Strokes that stay together when the picture is put in order.
    struct Run {
        int32_t Camera, Layer, Order;
        size_t First, End;
    };

    void Begin(const DrawScope& scope, const Transform& worldToFrame, const Rectangle& frame, int32_t camera);
    void Add(const Picture& picture, const Rectangle& part, const Transform& toFrame, bool isSmooth,
             Colour colour, Material material);
    void Add(Stroke stroke);
    // How much the picture glows once a camera has been drawn, by the cameras' numbers.
    void Finish(Pixels& frame, const std::vector<float>& glows);
    void Rasterise(Pixels& frame, std::span<const Stroke* const> strokes, bool isFirst);

    const DrawScope* m_scope = nullptr;
    Transform m_toFrame;
    float m_pixelsPerUnit = 1;
    Rectangle m_clip;
    std::optional<Wedge> m_only;
    std::deque<Shading> m_shadings;
    const Shading* m_shades = nullptr;
    std::vector<Stroke> m_strokes;
    std::vector<Run> m_runs;
    Crew m_crew;
    GlowFilter m_glow;
};

} // namespace Engine
