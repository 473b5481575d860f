#pragma once

#include "engine/draw/DrawScope.h"
#include "engine/draw/GlowFilter.h"
#include "engine/draw/Rasteriser.h"
#include "engine/draw/ThreadPool.h"

#include <deque>
#include <span>
#include <vector>

namespace Engine {

class Picture;

// The drawing interface for drawables, in their own object's coordinates. It applies opacity, masks and
// drawing order. Pictures must stay alive until the frame is finished.
class Painter {
public:
    void Fill(const Rectangle& area, Colour colour);
    // Fills an area that `place` rotates, scales and moves within the object.
    void Fill(const Rectangle& area, const Transform& place, Colour colour, Material material = {});
    // For widgets: edges are moved to whole pixels, so that they are sharp.
    void Draw(const Picture& picture, const Rectangle& area, Colour colour = {}, Material material = {});
    // A part of the picture, measured in its pixels from its lower left corner.
    void DrawPart(const Picture& picture, const Rectangle& part, const Rectangle& area, Colour colour = {},
                  Material material = {});
    // For figures and other pictures that rotate, shrink or move slowly: edges are smooth. The part's lower
    // left corner is at the origin of `place`, where one of its pixels is one unit long. Parts that share a
    // picture need two transparent pixels between them.
    void DrawPart(const Picture& picture, const Rectangle& part, const Transform& place, Colour colour = {},
                  Material material = {});
    // For slanted rectangles that touch each other: their edges are not smoothed, so that no gap shows.
    void DrawSlanted(const Picture& picture, const Rectangle& part, const Transform& place,
                     Colour colour = {}, Material material = {});
    // For letters and prepared pictures: copies pixels one to one, at the nearest whole position.
    void DrawExact(const Picture& picture, const Rectangle& part, Vector2 lowerLeft, Colour colour = {},
                   Material material = {});

    // Blurs everything drawn below, in the whole frame. The strength is from 0 to 1.
    void BlurFrame(float strength);

    // Until ClearClipWedge, draws only within a sector around the centre. The sector starts in the direction
    // `first` and covers a share of the full circle: clockwise, or anticlockwise when the share is negative.
    void SetClipWedge(Vector2 centre, Vector2 first, float share);
    void ClearClipWedge() { m_clipWedge.reset(); }

    // Draws into a picture that can be kept and reused. Needs a separate Painter: the one passed to DrawOn
    // would lose the frame's commands.
    void MakePicture(Pixels& picture, const Transform& worldToPicture,
                     const std::function<void(Painter&)>& draw);

    // Frame pixels per unit of the object; texts choose the size of their letters by it.
    float PixelsPerUnit() const { return m_pixelsPerUnit; }
    // Whether no part of this area would be visible.
    bool IsOutside(const Rectangle& area) const;

private:
    friend class Renderer;

    // Consecutive commands with the same place in the drawing order.
    struct Run {
        int32_t Camera, Layer, Order;
        size_t First, End;
    };

    void Begin(const DrawScope& scope, const Transform& worldToFrame, const Rectangle& frame, int32_t camera);
    void Add(const Picture& picture, const Rectangle& part, const Transform& toFrame, bool isSmooth,
             Colour colour, Material material);
    void Add(DrawCommand command);
    // Executes all commands. `glows` says how much the frame glows after each camera.
    void Finish(Pixels& frame, const std::vector<float>& glows);
    void Rasterise(Pixels& frame, std::span<const DrawCommand* const> commands, bool isFirst);

    const DrawScope* m_scope = nullptr;
    Transform m_toFrame;
    float m_pixelsPerUnit = 1;
    Rectangle m_clip;
    std::optional<Wedge> m_clipWedge;
    std::deque<Shading> m_shadings; // a deque, because commands point into it
    const Shading* m_shades = nullptr;
    std::vector<DrawCommand> m_commands;
    std::vector<Run> m_runs;
    ThreadPool m_threadPool;
    GlowFilter m_glow;
};

} // namespace Engine
