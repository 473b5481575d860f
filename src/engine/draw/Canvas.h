#pragma once

#include "engine/draw/Camera.h"
#include "engine/draw/DrawScope.h"
#include "engine/draw/Drawable.h"

#include <optional>

namespace Engine {

// Shows the widgets below it, in the order of the tree, all at one place in the order of drawing.
//
// A canvas fills the screen: its rectangle takes the screen's size and follows its camera, so that widgets,
// sprites and figures share one world. Without a camera it lies over everything else. One that does not fill
// the screen stands in the world like a sprite, such as a gauge over a character's head. A canvas on another
// canvas only changes the order of drawing.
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

    // A point on the screen in the coordinates of a rectangle, seen as its canvas is seen.
    static Vector2 ScreenToLocal(Vector2 point, const SceneObject& rectangle);
    static Vector2 WorldToScreen(Vector2 point, const SceneObject& rectangle);

    void Fit(); // to the screen as it is now; one that no longer fills it gets its own place back
    void OnCreated() override;
    void OnEnabled() override { Fit(); }
    void Shape(DrawScope& scope) const override;

private:
    bool IsOnAnother() const;

    // Where a rectangle lies in its parent.
    struct Place {
        Vector2 AnchorMin, AnchorMax, Pivot, Position, SizeDelta;
        Vector3 Scale;
    };

    Ref<Camera> m_camera;
    bool m_fillsScreen = true;
    std::optional<Place> m_ownPlace; // while it fills the screen
    Sorting m_sorting;
};

} // namespace Engine
