#pragma once

#include "engine/stage/SceneObject.h"

namespace Engine {

// Looks at the world from its object's place, without perspective, and fills the screen with what it sees.
class Camera : public Component {
    COMPONENT(Camera)
public:
    // Half the height that it sees, in the world's units.
    float Size() const { return m_size; }
    void SetSize(float size) { m_size = size; }

    // Later ones draw over earlier ones.
    int32_t Order() const { return m_order; }
    void SetOrder(int32_t order) { m_order = order; }

    // The object layers that it draws; none named: all. What stands on a canvas is drawn by the canvas's
    // camera alone, whatever its layer.
    void SetLayers(std::vector<std::string> layers) { m_layers = std::move(layers); }
    bool Sees(const SceneObject& object) const;

    // Points on the screen are in its units, from the lower left corner.
    Vector2 ScreenToWorld(Vector2 point) const;
    Vector2 WorldToScreen(Vector2 point) const;
    Transform WorldToScreen() const;

    // A point on the screen in the coordinates of a rectangle that this camera shows.
    Vector2 ScreenToLocal(Vector2 point, const SceneObject& rectangle) const;

    void OnCreated() override;

private:
    float m_size = 375;
    int32_t m_order = 0;
    std::vector<std::string> m_layers;
};

} // namespace Engine
