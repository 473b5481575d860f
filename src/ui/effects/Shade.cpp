#include "ui/effects/Shade.h"

#include "engine/ProgramWide.h"
#include "engine/draw/Image.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/stage/SceneObject.h"
#include "ui/effects/Afterglow.h"

namespace Gui {

COMPONENT_TYPE(Shade, Core::BaseBehaviour, OPTIONAL_FIELD("afterglow", m_afterglow));

void Shade::OnCreated() {
    m_image = Host().GetComponent<Engine::Image>();
    m_alpha = m_image->Alpha();
    if (!m_afterglow) m_afterglow = Afterglow::Instance();
}

Engine::Ref<Shade>& Shade::Latest() {
    static Engine::ProgramWide<Engine::Ref<Shade>> s_latest;
    return s_latest.Get();
}

bool Shade::IsUp() {
    const Engine::Ref<Shade> latest = Latest();
    return latest && latest->IsActiveAndEnabled();
}

void Shade::OnEnabled() {
    Latest() = *this;
    FadeFrom(m_afterglow ? m_afterglow->TakeShade() : 0);
}

void Shade::FadeFrom(float alpha) {
    Engine::Tweens::KillOf(*m_image);
    m_image->SetAlpha(alpha);
    m_image->FadeTo(m_alpha, Afterglow::Length).SetEase(Engine::Ease::Linear).UseRealTime();
}

void Shade::OnDisabled() {
    Engine::Tweens::KillOf(*m_image);
    Engine::Colour seen = m_image->GetColour();
    for (Engine::Ref<Engine::SceneObject> at = Host(); at; at = at->Parent())
        if (const auto group = at->GetComponent<Engine::OpacityGroup>()) seen.A *= group->Alpha();
    const Engine::Ref<Shade> later = Latest();
    if (later && later != this && later->IsActiveAndEnabled())
        later->FadeFrom(1 - (1 - seen.A) * (1 - later->m_image->Alpha()));
    else if (m_afterglow)
        m_afterglow->OfShade(seen);
}

} // namespace Gui
