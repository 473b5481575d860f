#include "engine/widgets/Slider.h"

#include "engine/draw/Canvas.h"

namespace Engine {

COMPONENT_TYPE(Slider, Selectable, FIELD("minimum", m_minimum), FIELD("maximum", m_maximum),
               FIELD("value", m_value), FIELD("whole", m_isWhole), OPTIONAL_FIELD("fill", m_fill),
               OPTIONAL_FIELD("handle", m_handle));

void Slider::SetRange(float minimum, float maximum) {
    m_minimum = minimum;
    m_maximum = maximum;
    SetValue(m_value);
    ShowValue(); // the same value is now at another place
}

void Slider::SetValue(float value) {
    if (m_isWhole) value = std::round(value);
    value = std::clamp(value, m_minimum, std::max(m_minimum, m_maximum));
    if (value == m_value) return;
    m_value = value;
    ShowValue();
    Changed.Fire(m_value);
}

float Slider::NormalisedValue() const {
    return m_maximum > m_minimum ? (m_value - m_minimum) / (m_maximum - m_minimum) : 0;
}

void Slider::ShowValue() {
    const float share = std::clamp(NormalisedValue(), 0.0f, 1.0f);
    if (m_fill) m_fill->SetFill(share);
    if (m_handle) m_handle->SetAnchors({share, m_handle->AnchorMin().Y}, {share, m_handle->AnchorMax().Y});
}

void Slider::OnPress(const Pointer& pointer) {
    Selectable::OnPress(pointer);
    Follow(pointer);
}

void Slider::Follow(const Pointer& pointer) {
    if (!Reacts() || !m_handle) return;
    const SceneObject& track = m_handle->Parent() ? *m_handle->Parent() : Host();
    const Rectangle area = track.Area();
    const float x = Canvas::ScreenToLocal(pointer.Position, track).X;
    if (area.Width > 0) SetNormalisedValue(std::clamp((x - area.X) / area.Width, 0.0f, 1.0f));
}

} // namespace Engine
