#pragma once

#include "engine/ProgramWide.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Picture.h"
#include "engine/stage/Component.h"

#include <string>

namespace Engine {

class Camera;
class Canvas;
class Drawable;
class Graphic;
class SceneObject;

// Draws each frame from what the cameras see.
class Renderer {
public:
    static Renderer& Instance();

    // Drawing can be switched off in a run without a window.
    bool IsDrawing() const { return m_isDrawing; }
    void SetDrawing(bool drawing) { m_isDrawing = drawing; }

    // The last frame drawn. While drawing is off, DrawNow makes a new one.
    const Pixels& Frame() const { return m_frame; }
    void DrawNow();
    bool SavePicture(const std::string& path); // as PNG; draws it if need be

    // Returns the topmost graphic at this point that catches touches, transparent or not. Each graphic's area
    // is enlarged by this share of its reach.
    Ref<Graphic> TopmostAt(Vector2 screenPoint, float shareOfReach = 0);

    // Fits all canvases to the screen's size and their cameras.
    void FitCanvases();

    // New cameras and canvases register themselves here.
    void Register(Camera& camera);
    void Register(Canvas& canvas);

private:
    friend class ProgramWide<Renderer>;
    Renderer();

    // What a camera sees. The last view has no camera: it shows the canvases drawn over everything else.
    struct View {
        const Camera* Eye;
        Transform WorldToScreen;
    };
    void CollectViews();

    // Calls `see` for each active drawable, in tree order, and for each view that shows it. Fully transparent
    // objects matter only for touches.
    template <class See> void Walk(bool withTransparent, const See& see);
    template <class See>
    void Walk(const SceneObject& object, DrawScope scope, bool withTransparent, const See& see);

    bool m_isDrawing = true;
    Pixels m_frame;
    Painter m_painter;
    std::vector<Ref<Camera>> m_cameras;
    std::vector<Ref<Canvas>> m_canvases;
    std::vector<View> m_views;
};

} // namespace Engine
