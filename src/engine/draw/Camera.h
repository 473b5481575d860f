#pragma once

#include "engine/stage/SceneObject.h"

namespace Engine {

// An orthographic camera at its object's position. Its view fills the screen.
class Camera : public Component {
    COMPONENT(Camera)
public:
    // Half the visible height, in world units.
    float Size() const { return m_size; }
    void SetSize(float size) { m_size = size; }

    // Cameras with a higher order draw over those with a lower one.
    int32_t Order() const { return m_order; }
    void SetOrder(int32_t order) { m_order = order; }

    // The object layers that it draws; empty: all. Objects on a canvas that fills the screen are drawn only
    // by the canvas's camera, whatever their layer.
    void SetLayers(std::vector<std::string> layers) { m_layers = std::move(layers); }
    bool Sees(const SceneObject& object) const;

    // Points on the screen are in screen units, from the lower left corner.
    Vector2 ScreenToWorld(Vector2 point) const;
    Vector2 WorldToScreen(Vector2 point) const;
    Transform WorldToScreen() const;

    // Converts a point on the screen to the coordinates of a rectangle that this camera shows.
    Vector2 ScreenToLocal(Vector2 point, const SceneObject& rectangle) const;

    void OnCreated() override;

private:
    float m_size = 375;
    int32_t m_order = 0;
    std::vector<std::string> m_layers;
};

} // namespace Engine
