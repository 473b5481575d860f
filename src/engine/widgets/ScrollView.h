#pragma once

#include "engine/Event.h"
#include "engine/input/Pointer.h"
#include "engine/stage/BoundCall.h"
#include "engine/stage/Component.h"

namespace Engine {

class SceneObject;
class ScrollView;

// Shows which part of the content is in view, and scrolls it. The handle is as long as the visible share.
class ScrollBar : public Component, public DragListener {
    COMPONENT(ScrollBar)
public:
    float Value() const { return m_value; } // 0 to 1, like the scroll view's position
    void SetValue(float value);
    float HandleSize() const { return m_handleSize; }
    void SetHandleSize(float share);
    bool IsInteractable() const { return m_isInteractable; }
    void SetInteractable(bool interactable) { m_isInteractable = interactable; }

    Event<float> Changed;

    void OnDragBegin(const Pointer&) override {}
    void OnDrag(const Pointer& pointer) override;
    void OnDragEnd(const Pointer&) override {}

private:
    void Show();

    float m_value = 1;
    float m_handleSize = 1;
    bool m_isVertical = true;
    bool m_isInteractable = true;
    Ref<SceneObject> m_handle;
};

// A view of content that is larger than itself. Its own pivot and the content's should be at the top edge.
class ScrollView : public Component, public DragListener, public WheelListener {
    COMPONENT(ScrollView)
public:
    SceneObject& Content() const { return *m_content; }
    void SetContent(Ref<SceneObject> content) { m_content = content; }
    SceneObject& View() const; // the rectangle in which the content is visible

    void SetAxes(bool vertical, bool horizontal);

    // Vertical positions go from 0 at the bottom to 1 at the top, horizontal ones from 0 at the left. Content
    // that fits the view stays at the top.
    float VerticalPosition() const;
    void SetVerticalPosition(float position);
    float HorizontalPosition() const;
    void SetHorizontalPosition(float position);
    void StopMoving() { m_speed = {}; }

    // Fired with the new positions, and also when the view or the content changes size. Calls bound by the
    // scene file come first.
    Event<Vector2> Moved;

    void OnCreated() override;
    void OnLateUpdate() override;
    void OnTouched(const Pointer&) override { StopMoving(); }
    void OnDragBegin(const Pointer&) override { m_isDragged = true; }
    void OnDrag(const Pointer& pointer) override;
    void OnDragEnd(const Pointer&) override { m_isDragged = false; }
    void OnWheel(const Pointer& pointer) override;

private:
    struct Span {
        float Low, High; // allowed range of the content's anchored position
    };
    struct ScrollState {
        Vector2 Positions{-1, -1}, Shown, Whole;
        friend bool operator==(const ScrollState&, const ScrollState&) = default;
    };
    Span Range(bool isVertical) const;
    float Pull(float position, const Span& range, float& speed) const;
    void ReportMove();
    void ShowBars();

    Ref<SceneObject> m_content, m_view;
    Ref<ScrollBar> m_verticalBar, m_horizontalBar;
    bool m_isVertical = true, m_isHorizontal = false, m_isElastic = true;
    bool m_isDragged = false;
    Vector2 m_speed, m_pendingMove;
    ScrollState m_lastReported;
    std::vector<BoundCall> m_moves;
};

} // namespace Engine
