#include "engine/widgets/ScrollView.h"

#include "engine/draw/Canvas.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/stage/SceneObject.h"
#include "engine/time/Clock.h"

namespace Engine {
namespace {

constexpr float WheelStep = 60;
constexpr float SpeedKept = 0.135f;     // how much of its speed flung content keeps after a second
constexpr float PullBackTime = 0.1f;    // for content dragged beyond its end
constexpr float ShareBeyondEnd = 0.5f;  // of a drag, while content is beyond its end
constexpr float SlowestSpeed = 5;       // flung content stops below this
constexpr float ShortestHandle = 0.05f; // as a share of the bar

} // namespace

COMPONENT_TYPE(ScrollBar, Component, FIELD("handle", m_handle), FIELD("vertical", m_isVertical),
               FIELD("interactable", m_isInteractable));
COMPONENT_TYPE(ScrollView, Component, FIELD("content", m_content), OPTIONAL_FIELD("view", m_view),
               OPTIONAL_FIELD("verticalBar", m_verticalBar), OPTIONAL_FIELD("horizontalBar", m_horizontalBar),
               FIELD("vertical", m_isVertical), FIELD("horizontal", m_isHorizontal),
               FIELD("elastic", m_isElastic), FIELD("moves", m_moves));

void ScrollBar::SetValue(float value) {
    value = std::clamp(value, 0.0f, 1.0f);
    if (value == m_value) return;
    m_value = value;
    Show();
    Changed.Fire(value);
}

void ScrollBar::SetHandleSize(float share) {
    m_handleSize = std::clamp(share, ShortestHandle, 1.0f);
    Show();
}

void ScrollBar::Show() {
    if (!m_handle) return;
    const float start = m_value * (1 - m_handleSize);
    if (m_isVertical)
        m_handle->SetAnchors({0, start}, {1, start + m_handleSize});
    else
        m_handle->SetAnchors({start, 0}, {start + m_handleSize, 1});
}

void ScrollBar::OnDrag(const Pointer& pointer) {
    if (!m_isInteractable || !OpacityGroup::AllowsInput(Host())) return;
    const Vector2 now = Canvas::ScreenToLocal(pointer.Position, Host());
    const Vector2 before = Canvas::ScreenToLocal(pointer.Position - pointer.Moved, Host());
    const Vector2 size = Host().Size();
    const float track = (m_isVertical ? size.Y : size.X) * (1 - m_handleSize);
    if (track > 0) SetValue(m_value + (m_isVertical ? now.Y - before.Y : now.X - before.X) / track);
}

SceneObject& ScrollView::View() const {
    return m_view ? *m_view : Host();
}

void ScrollView::SetAxes(bool vertical, bool horizontal) {
    m_isVertical = vertical;
    m_isHorizontal = horizontal;
}

void ScrollView::OnCreated() {
    // The bars also change when the content moves by itself. Setting the position then would stop it.
    if (m_verticalBar)
        m_verticalBar->Changed.Add(this, [this](float value) {
            if (value != VerticalPosition()) SetVerticalPosition(value);
        });
    if (m_horizontalBar)
        m_horizontalBar->Changed.Add(this, [this](float value) {
            if (value != HorizontalPosition()) SetHorizontalPosition(value);
        });
}

// Returns how far the content can move: its anchored position with either end at the edge of the view.
ScrollView::Span ScrollView::Range(bool isVertical) const {
    const SceneObject& view = View();
    const Rectangle shown = view.Area();
    const Rectangle content = m_content->Area();
    const Vector2 anchor = Vector2(m_content->LocalPosition()) - m_content->AnchoredPosition();
    // To show its other end, content moves up or to the left.
    if (isVertical) {
        const float top = shown.Top() - content.Top() - anchor.Y;
        return {top, top + std::max(0.0f, content.Height - shown.Height)};
    }
    const float left = shown.X - content.X - anchor.X;
    return {left - std::max(0.0f, content.Width - shown.Width), left};
}

float ScrollView::VerticalPosition() const {
    const Span range = Range(/*isVertical=*/true);
    if (range.High <= range.Low) return 1;
    return std::clamp(1 - (m_content->AnchoredPosition().Y - range.Low) / (range.High - range.Low), 0.0f,
                      1.0f);
}

void ScrollView::SetVerticalPosition(float position) {
    const Span range = Range(/*isVertical=*/true);
    m_speed.Y = 0;
    // At 1 the top is in view, and the content at its lowest.
    m_content->SetAnchoredPosition(
        {m_content->AnchoredPosition().X,
         range.Low + (1 - std::clamp(position, 0.0f, 1.0f)) * (range.High - range.Low)});
}

float ScrollView::HorizontalPosition() const {
    const Span range = Range(/*isVertical=*/false);
    if (range.High <= range.Low) return 0;
    return std::clamp((range.High - m_content->AnchoredPosition().X) / (range.High - range.Low), 0.0f, 1.0f);
}

void ScrollView::SetHorizontalPosition(float position) {
    const Span range = Range(/*isVertical=*/false);
    m_speed.X = 0;
    m_content->SetAnchoredPosition({range.High - std::clamp(position, 0.0f, 1.0f) * (range.High - range.Low),
                                    m_content->AnchoredPosition().Y});
}

void ScrollView::OnDrag(const Pointer& pointer) {
    const SceneObject& view = View();
    const Vector2 moved = Canvas::ScreenToLocal(pointer.Position, view) -
                          Canvas::ScreenToLocal(pointer.Position - pointer.Moved, view);
    m_pendingMove = m_pendingMove + Vector2{m_isHorizontal ? moved.X : 0, m_isVertical ? moved.Y : 0};
}

// Unlike a finger, the wheel doesn't move content beyond its end.
void ScrollView::OnWheel(const Pointer& pointer) {
    if (!m_content) return;
    const Vector2 place = m_content->AnchoredPosition() + m_pendingMove;
    const auto limited = [](float from, float move, const Span& range) {
        return std::clamp(from + move, std::min(from, range.Low), std::max(from, range.High)) - from;
    };
    if (m_isHorizontal)
        m_pendingMove.X += limited(place.X, pointer.Wheel.X * WheelStep, Range(/*isVertical=*/false));
    if (m_isVertical)
        m_pendingMove.Y += limited(place.Y, -pointer.Wheel.Y * WheelStep, Range(/*isVertical=*/true));
}

// Returns the position, pulled back if it is beyond the end. Content that is pulled back loses its speed.
float ScrollView::Pull(float position, const Span& range, float& speed) const {
    const float nearest = std::clamp(position, range.Low, range.High);
    if (position == nearest) return position;
    if (!m_isElastic) {
        speed = 0;
        return nearest;
    }
    if (m_isDragged) return position;
    speed = 0;
    const float distance = (position - nearest) * std::exp(-Clock::RealStep() / PullBackTime);
    return std::abs(distance) < 0.5f ? nearest : nearest + distance;
}

void ScrollView::OnLateUpdate() {
    if (!m_content) return;
    const float step = Clock::RealStep();
    Vector2 position = m_content->AnchoredPosition();
    const Span vertical = Range(/*isVertical=*/true), horizontal = Range(/*isVertical=*/false);
    if (m_isDragged && step > 0) {
        const auto resisted = [&](float from, float move, const Span& range) {
            const bool isBeyondEnd = from < range.Low || from > range.High;
            return m_isElastic && isBeyondEnd ? move * ShareBeyondEnd : move;
        };
        m_pendingMove = {resisted(position.X, m_pendingMove.X, horizontal),
                         resisted(position.Y, m_pendingMove.Y, vertical)};
        m_speed = m_speed * 0.5f + m_pendingMove * (0.5f / step); // the mean of the last and the new speed
    } else {
        m_speed = m_speed * std::pow(SpeedKept, step);
        if (m_speed.Length() < SlowestSpeed) m_speed = {};
        m_pendingMove = m_pendingMove + m_speed * step;
    }

    position = position + m_pendingMove;
    m_pendingMove = {};
    if (m_isVertical) position.Y = Pull(position.Y, vertical, m_speed.Y);
    if (m_isHorizontal) position.X = Pull(position.X, horizontal, m_speed.X);
    m_content->SetAnchoredPosition(position);
    ReportMove();
}

void ScrollView::ShowBars() {
    const auto show = [](const Ref<ScrollBar>& bar, float value, float shown, float whole) {
        if (!bar) return;
        bar->Host().SetActive(whole > shown + 0.5f); // hidden when everything is in view
        bar->SetHandleSize(whole > 0 ? shown / whole : 1);
        bar->SetValue(value);
    };
    show(m_verticalBar, VerticalPosition(), View().Size().Y, m_content->Size().Y);
    show(m_horizontalBar, HorizontalPosition(), View().Size().X, m_content->Size().X);
}

void ScrollView::ReportMove() {
    const ScrollState now{{HorizontalPosition(), VerticalPosition()}, View().Size(), m_content->Size()};
    if (now == m_lastReported) return;
    m_lastReported = now;
    const Ref<ScrollView> self(this); // a bound call may destroy it
    ShowBars();
    PerformAll(m_moves);
    if (self) Moved.Fire(now.Positions);
}

} // namespace Engine
