#pragma once

#include "engine/draw/Camera.h"
#include "engine/draw/DrawScope.h"
#include "engine/draw/Drawable.h"

#include <optional>

namespace Engine {

// Draws the widgets below it in tree order, with one sorting layer and order for all.
//
// Normally, a canvas fills the screen: its rectangle takes the screen's size and follows its camera, so that
// widgets, sprites and figures share one world. Without a camera, it is drawn over everything else. A canvas
// that doesn't fill the screen is placed in the world like a sprite, such as a gauge over a character's head.
// A canvas inside another one only changes the drawing order.
class Canvas : public Drawable {
    COMPONENT(Canvas)
public:
    Ref<Camera> GetCamera() const { return m_camera; }
    void SetCamera(Ref<Camera> camera);

    void SetFillsScreen(bool fills);

    const std::string& SortingLayer() const { return m_sorting.Layer; }
    void SetSortingLayer(std::string layer) { m_sorting.Layer = std::move(layer); }
    int32_t SortingOrder() const { return m_sorting.Order; }
    void SetSortingOrder(int32_t order) { m_sorting.Order = order; }

    // Convert points for a rectangle, using the camera of the canvas that it is on.
    static Vector2 ScreenToLocal(Vector2 point, const SceneObject& rectangle);
    static Vector2 WorldToScreen(Vector2 point, const SceneObject& rectangle);

    // Fits the canvas to the current screen, or restores its own place if it no longer fills the screen.
    void Fit();
    void OnCreated() override;
    void OnEnabled() override { Fit(); }
    void ApplyTo(DrawScope& scope) const override;

private:
    bool IsNested() const;

    // A rectangle's place in its parent.
    struct Place {
        Vector2 AnchorMin, AnchorMax, Pivot, Position, SizeDelta;
        Vector3 Scale;
    };

    Ref<Camera> m_camera;
    bool m_fillsScreen = true;
    std::optional<Place> m_ownPlace; // where it was before it filled the screen
    Sorting m_sorting;
};

} // namespace Engine
