#include "ui/effects/Shade.h"

#include "engine/draw/Canvas.h"
#include "engine/draw/Image.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/stage/SceneObject.h"
#include "ui/effects/Darkness.h"

namespace Gui {

COMPONENT_TYPE(Shade, Core::BaseBehaviour, OPTIONAL_FIELD("rest", m_fadeOutImage));

void Shade::OnCreated() {
    m_image = Host().GetComponent<Engine::Image>();
    m_alpha = m_image->Alpha();
}

void Shade::OnEnabled() {
    if (const Engine::Ref<Darkness> darkness = Darkness::Instance()) darkness->Add(*this);
}

void Shade::OnDisabled() {
    if (const Engine::Ref<Darkness> darkness = Darkness::Instance()) darkness->Remove(*this);
    m_image->SetAlpha(m_alpha);
}

float Shade::Opacity() const {
    float opacity = 1;
    for (Engine::Ref<Engine::SceneObject> at = Host(); at; at = at->Parent())
        if (const auto group = at->GetComponent<Engine::OpacityGroup>()) opacity *= group->Alpha();
    return opacity;
}

float Shade::Depth() const {
    return m_alpha * Opacity();
}

float Shade::Show(float depth) {
    const float opacity = Opacity();
    // The groups around the image make it more transparent. A higher alpha makes up for that, up to 1.
    m_image->SetAlpha(opacity > 0 ? depth / opacity : 0);
    return m_image->Alpha() * opacity;
}

int32_t Shade::Order() const {
    const auto canvas = Host().GetComponentInParents<Engine::Canvas>();
    return canvas ? canvas->SortingOrder() : 0;
}

} // namespace Gui
