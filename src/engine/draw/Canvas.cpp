#include "engine/draw/Canvas.h"

#include "engine/draw/Renderer.h"
#include "engine/draw/Screen.h"

namespace Engine {
namespace {

// Without a camera, a unit is a screen unit, and the origin is the middle of the screen.
Transform OverlayToScreen() {
    const Vector2 centre = Screen::Size() * 0.5f;
    return {1, 0, 0, 1, centre.X, centre.Y};
}

// As the nearest canvas with a camera shows the rectangle.
Transform WorldToScreenOf(const SceneObject& rectangle) {
    for (const SceneObject* object = &rectangle; object; object = object->Parent().Get())
        if (const Ref<Canvas> canvas = object->GetComponent<Canvas>())
            if (const Ref<Camera> camera = canvas->GetCamera()) return camera->WorldToScreen();
    return OverlayToScreen();
}

} // namespace

COMPONENT_TYPE(Canvas, Drawable, OPTIONAL_FIELD("camera", m_camera),
               OPTIONAL_FIELD("fillsScreen", m_fillsScreen), OPTIONAL_FIELD("sortingLayer", m_sorting.Layer),
               OPTIONAL_FIELD("order", m_sorting.Order));

void Canvas::SetCamera(Ref<Camera> camera) {
    m_camera = camera;
    Fit();
}

void Canvas::SetFillsScreen(bool fills) {
    m_fillsScreen = fills;
    Fit();
}

bool Canvas::IsNested() const {
    return Host().Parent() && Host().Parent()->GetComponentInParents<Canvas>();
}

void Canvas::OnCreated() {
    Renderer::Instance().Register(*this);
}

void Canvas::Fit() {
    SceneObject& host = Host();
    if (!m_fillsScreen || IsNested()) {
        // If it has filled the screen until now, it returns to its own place.
        if (!m_ownPlace) return;
        host.SetAnchors(m_ownPlace->AnchorMin, m_ownPlace->AnchorMax);
        host.SetPivot(m_ownPlace->Pivot);
        host.SetSizeDelta(m_ownPlace->SizeDelta);
        host.SetLocalScale(m_ownPlace->Scale);
        host.SetAnchoredPosition(m_ownPlace->Position);
        m_ownPlace.reset();
        return;
    }

    if (!m_ownPlace)
        m_ownPlace = Place{.AnchorMin = host.AnchorMin(),
                           .AnchorMax = host.AnchorMax(),
                           .Pivot = host.Pivot(),
                           .Position = host.AnchoredPosition(),
                           .SizeDelta = host.SizeDelta(),
                           .Scale = host.LocalScale()};
    const float screenUnit = m_camera ? 2 * m_camera->Size() / Screen::Height : 1; // its length in the world
    const Vector3 parentScale = host.Parent() ? host.Parent()->WorldScale() : Vector3{1, 1, 1};
    host.SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
    host.SetPivot({0.5f, 0.5f});
    host.SetSize(Screen::Size());
    host.SetLocalScale({parentScale.X == 0 ? 0 : screenUnit / parentScale.X,
                        parentScale.Y == 0 ? 0 : screenUnit / parentScale.Y, 1});
    const Vector2 centre = m_camera ? Vector2(m_camera->Host().WorldPosition()) : Vector2{};
    host.SetWorldPosition(centre);
}

void Canvas::ApplyTo(DrawScope& scope) const {
    if (!IsEnabled()) scope.IsHidden = true;
    scope.Sort(m_sorting);
    if (!m_fillsScreen || scope.IsOnScreen) return; // the outermost canvas decides on the camera
    scope.IsOnScreen = true;
    scope.OnlyCamera = m_camera.Get();
    if (m_camera && !m_camera->IsActiveAndEnabled()) scope.IsHidden = true;
}

Vector2 Canvas::ScreenToLocal(Vector2 point, const SceneObject& rectangle) {
    return (WorldToScreenOf(rectangle) * rectangle.WorldTransform()).Inverse().Apply(point);
}

Vector2 Canvas::WorldToScreen(Vector2 point, const SceneObject& rectangle) {
    return WorldToScreenOf(rectangle).Apply(point);
}

} // namespace Engine
