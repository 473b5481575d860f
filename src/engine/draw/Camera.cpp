#include "engine/draw/Camera.h"

#include "engine/draw/Renderer.h"
#include "engine/draw/Screen.h"

namespace Engine {

COMPONENT_TYPE(Camera, Component, OPTIONAL_FIELD("size", m_size), OPTIONAL_FIELD("order", m_order),
               OPTIONAL_FIELD("layers", m_layers));

void Camera::OnCreated() {
    Renderer::Instance().Register(*this);
}

bool Camera::Sees(const SceneObject& object) const {
    return m_layers.empty() || std::find(m_layers.begin(), m_layers.end(), object.Layer()) != m_layers.end();
}

Transform Camera::WorldToScreen() const {
    const Vector2 position = Host().WorldPosition();
    const float scale = m_size == 0 ? 0 : Screen::Height / (2 * m_size);
    const Vector2 screenCentre = Screen::Size() * 0.5f;
    return {scale, 0, 0, scale, screenCentre.X - position.X * scale, screenCentre.Y - position.Y * scale};
}

Vector2 Camera::WorldToScreen(Vector2 point) const {
    return WorldToScreen().Apply(point);
}
Vector2 Camera::ScreenToWorld(Vector2 point) const {
    return WorldToScreen().Inverse().Apply(point);
}
Vector2 Camera::ScreenToLocal(Vector2 point, const SceneObject& rectangle) const {
    return (WorldToScreen() * rectangle.WorldTransform()).Inverse().Apply(point);
}

} // namespace Engine
