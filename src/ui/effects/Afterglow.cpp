#include "ui/effects/Afterglow.h"

#include "engine/draw/Image.h"
#include "engine/draw/Renderer.h"
#include "engine/time/Clock.h"

namespace Gui {

COMPONENT_TYPE(Afterglow, Core::BaseBehaviour, FIELD("image", m_image));

void Afterglow::FadeOutLastFrame() {
    const Engine::Ref<Afterglow> self = Instance();
    const Engine::Renderer& screen = Engine::Renderer::Instance();
    if (!self || !screen.IsDrawing() || screen.Frame().Data.empty()) return;
    self->m_image->SetSprite(Engine::MakePtr<Engine::Picture>(screen.Frame()));
    self->m_image->SetAlpha(1);
    self->m_image->Host().SetActive(true);
    self->m_begun = Engine::Clock::RealSeconds();
}

// Not a tween: entering the game from the title stops all tweens, and this would stay over every screen.
void Afterglow::OnUpdate() {
    if (!m_image->Host().IsActiveSelf()) return;
    m_image->SetAlpha(1 - (Engine::Clock::RealSeconds() - m_begun) / Length);
    if (m_image->Alpha() > 0) return;
    m_image->Host().SetActive(false);
    m_image->SetSprite(nullptr);
}

} // namespace Gui
