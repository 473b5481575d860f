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

// Makes the picture of each frame from all that cameras see.
class Renderer {
public:
    static Renderer& Instance();

    // A windowless run that only plays need not draw.
    bool IsDrawing() const { return m_isDrawing; }
    void SetDrawing(bool drawing) { m_isDrawing = drawing; }

    // The last frame. When nothing draws between frames, DrawNow makes one.
    const Pixels& Frame() const { return m_frame; }
    void DrawNow();
    bool SavePicture(const std::string& path); // as PNG; draws it if need be

    // What lies at this point of the screen: of all that catch touches the one drawn last, transparent or
    // not. Those with a reach can be taken as larger by a share of it.
    Ref<Graphic> TopmostAt(Vector2 screenPoint, float shareOfReach = 0);

    // Canvases follow the screen's size and their cameras.
    void FitCanvases();

    // Cameras and canvases tell when they come into being.
    void Welcome(Camera& camera);
    void Welcome(Canvas& canvas);

private:
    friend class ProgramWide<Renderer>;
    Renderer();

    // What a camera sees; the last view, without one, is that of the canvases that lie over everything.
    struct View {
        const Camera* Eye;
        Transform WorldToScreen;
    };
    void PlaceCameras();

    // Shows each drawable that is active, in the order of the tree, to all views that see it. Objects that
    // are wholly transparent count for touches alone.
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
