#pragma once

#include "engine/ProgramWide.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Picture.h"
#include "engine/stage/Component.h"

#include <string>

namespace Engine {

class Canvas;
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

    // The widget that a finger at this point of the screen touches: of all that catch touches the one drawn
    // last, transparent or not.
    Ref<Graphic> TopmostAt(Vector2 screenPoint);

    // Canvases follow the screen's size and their cameras.
    void Welcome(Canvas& canvas);
    void FitCanvases();

private:
    friend class ProgramWide<Renderer>;
    Renderer();

    struct View;
    struct Touch;
    std::vector<View> SortedViews() const;
    void Visit(const SceneObject& object, DrawScope scope, const std::vector<View>& views, Touch* touch);

    bool m_isDrawing = true;
    Pixels m_frame;
    Painter m_painter;
    std::vector<Ref<Canvas>> m_canvases;
};

} // namespace Engine
