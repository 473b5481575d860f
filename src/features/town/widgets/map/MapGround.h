#pragma once

#include "engine/draw/Drawable.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Picture.h"

namespace Engine {
class Camera;
}

namespace Gui::Town {

// The sea around the town: a repeating picture.
class MapBackground : public Engine::Component {
    COMPONENT(MapBackground)
public:
    Engine::Ptr<Engine::Picture> Picture;
};

// Draws the ground and plants of the map: hundreds of pictures that never move. They are painted once, into a
// picture a little larger than the screen, which is reused until the camera zooms or moves beyond it.
class MapGround : public Engine::Drawable {
    COMPONENT(MapGround)
public:
    void Refresh() { m_isStale = true; } // after the map has changed

    void DrawOn(Engine::Painter& painter) override;

private:
    struct Part {
        Engine::Ptr<Engine::Picture> Picture;
        Engine::Vector2 Place;
        int32_t Order;
        bool IsTile;
    };
    void Collect();
    void Paint(Engine::Painter& painter, const Engine::Rectangle& area) const;
    void MakePicture(const Engine::Rectangle& view, float scale);
    Engine::Rectangle GetView() const;

    Engine::Ref<Engine::Camera> m_camera;
    Engine::Ref<Engine::SceneObject> m_land; // the parent of the cells
    std::vector<Part> m_parts;
    Engine::Ptr<Engine::Picture> m_sea;
    bool m_isStale = true;

    Engine::Painter m_painter;
    Engine::Ptr<Engine::Picture> m_picture;
    Engine::Rectangle m_area; // the part of the map in m_picture
    float m_scale = 0;        // pixels per unit in m_picture
    float m_lastScale = 0;
};

} // namespace Gui::Town
