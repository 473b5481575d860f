#include "ui/windows/QuestionPlace.h"

#include "engine/draw/Canvas.h"
#include "engine/input/InputDispatcher.h"
#include "engine/stage/SceneObject.h"
#include "engine/widgets/LayoutGroup.h"

namespace Gui {

COMPONENT_TYPE(QuestionPlace, Engine::Component, FIELD("yes", m_yes), FIELD("no", m_no));

using Engine::Vector2;

void QuestionPlace::OnEnabled() {
    constexpr float Margin = 30; // fingers don't hit the same place twice
    Engine::SceneObject& window = Host();
    if (!m_usualPosition) m_usualPosition = window.AnchoredPosition();
    window.SetAnchoredPosition(*m_usualPosition);

    const bool isQuestion = m_yes->IsActiveSelf() && m_no->IsActiveSelf(); // a message shows only one of them
    const std::optional<Vector2> lastTap = Engine::InputDispatcher::Instance().LastPosition();
    if (!isQuestion || !lastTap) return;
    window.SetLocalScale(1); // closing has shrunk it
    Engine::LayoutGroup::ArrangeBelow(window);
    const Engine::Rectangle yes = m_yes->Area();
    const Engine::Rectangle around{yes.X - Margin, yes.Y - Margin, yes.Width + 2 * Margin,
                                   yes.Height + 2 * Margin};
    const Vector2 tap = Engine::Canvas::ScreenToLocal(*lastTap, *m_yes);
    if (!around.Contains(tap)) return;
    const float up = tap.Y - around.Y, down = around.Top() - tap.Y;
    window.SetAnchoredPosition(*m_usualPosition + Vector2{0, up < down ? up : -down});
}

} // namespace Gui
