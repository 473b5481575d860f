#include "ui/effects/Gradient.h"

#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"

namespace Gui {
namespace {

// The area covered by a text's lines, or the whole rectangle of anything else.
Engine::Rectangle DrawnArea(const Engine::SceneObject& object) {
    const Engine::Ref<Engine::Label> label = object.GetComponent<Engine::Label>();
    if (!label || label->Text().empty()) return object.Area();
    const auto& lines = label->Layout().Lines();
    float left = label->LineStart(lines.front()).X, right = left;
    for (const Engine::TextLayout::Line& line : lines) {
        const float start = label->LineStart(line).X;
        left = std::min(left, start);
        right = std::max(right, start + line.Width);
    }
    const float height = label->Layout().Size().Y;
    return {left, label->LineStart(lines.front()).Y - height, right - left, height};
}

} // namespace

COMPONENT_TYPE(GradientBase, Engine::Drawable);
COMPONENT_TYPE(VerticalGradient, GradientBase, OPTIONAL_FIELD("top", top), OPTIONAL_FIELD("bottom", bottom));
COMPONENT_TYPE(Gradient, GradientBase, OPTIONAL_FIELD("top", top), OPTIONAL_FIELD("bottom", bottom),
               OPTIONAL_FIELD("left", left), OPTIONAL_FIELD("right", right));

void GradientBase::ApplyTo(Engine::DrawScope& scope) const {
    if (!IsEnabled()) return;
    m_colours.Area = GetRect();
    ApplyVertices(m_colours);
    scope.Colours = &m_colours;
}

Engine::Rectangle GradientBase::GetRect() const {
    const Engine::Rectangle area = DrawnArea(Host()); // relative to the pivot
    const float left = std::min(0.0f, area.X), bottom = std::min(0.0f, area.Y);
    return {left, bottom, std::max(0.0f, area.Right()) - left, std::max(0.0f, area.Top()) - bottom};
}

void VerticalGradient::ApplyVertices(Engine::AreaColours& corners) const {
    corners.LeftBottom = corners.RightBottom = bottom;
    corners.LeftTop = corners.RightTop = top;
}

void Gradient::ApplyVertices(Engine::AreaColours& corners) const {
    corners.LeftBottom = bottom * left;
    corners.RightBottom = bottom * right;
    corners.LeftTop = top * left;
    corners.RightTop = top * right;
}

void Gradient::SetAlphaAll(float alpha) {
    for (Engine::Colour* colour : {&top, &bottom, &left, &right}) colour->A = alpha;
}

} // namespace Gui
