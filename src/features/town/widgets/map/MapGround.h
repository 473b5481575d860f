#pragma once

#include "engine/draw/Drawable.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Picture.h"

namespace Engine {
class Camera;
}

namespace Gui::Town {

// The sea around the town, a picture that repeats.
class MapBackground : public Engine::Component {
    COMPONENT(MapBackground)
public:
    Engine::Ptr<Engine::Picture> Picture;
};

// Paints all that lies and grows on the land: hundreds of pictures that never move. They are painted once, a
// little wider than the screen, and copied from then on, until the camera has gone farther.
class MapGround : public Engine::Drawable {
    COMPONENT(MapGround)
public:
    void Refresh() { m_isStale = true; } // the land has changed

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
    Engine::Rectangle GetView() const;

    Engine::Ref<Engine::Camera> m_camera;
    Engine::Ref<Engine::SceneObject> m_land; // below it are the cells
    std::vector<Part> m_parts;
    Engine::Ptr<Engine::Picture> m_sea;
    bool m_isStale = true;

    Engine::Painter m_painter;
    Engine::Ptr<Engine::Picture> m_picture;
    Engine::Rectangle m_area; // what it shows
    float m_scale = 0;        // its pixels for a unit
    float m_lastScale = 0;
};

} // namespace Gui::Town
