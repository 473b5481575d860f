#include "ui/effects/Afterglow.h"

#include "engine/draw/Image.h"
#include "engine/draw/Renderer.h"
#include "engine/time/Clock.h"

namespace Gui {

COMPONENT_TYPE(Afterglow, Core::BaseBehaviour, FIELD("image", m_image));

void Afterglow::OfScreen() {
    const Engine::Ref<Afterglow> self = Instance();
    const Engine::Renderer& screen = Engine::Renderer::Instance();
    if (!self || !screen.IsDrawing() || screen.Frame().Data.empty()) return;
    self->m_image->SetSprite(Engine::MakePtr<Engine::Picture>(screen.Frame()));
    self->Begin({});
}

void Afterglow::OfShade(Engine::Colour colour) {
    if (m_image->Sprite()) return; // it is dark in the picture, too
    if (m_image->Host().IsActiveSelf()) colour.A = std::max(colour.A, m_image->Alpha());
    Begin(colour);
}

float Afterglow::TakeShade() {
    const bool isLater = Engine::Clock::RealSeconds() > m_begun;
    if (isLater || m_image->Sprite() || !m_image->Host().IsActiveSelf()) return 0;
    End();
    return m_strength;
}

void Afterglow::Begin(Engine::Colour colour) {
    m_image->SetColour(colour);
    m_strength = colour.A;
    m_begun = Engine::Clock::RealSeconds();
    m_image->Host().SetActive(true);
}

// Not a tween: the way from the title into the game stops them all, and this would stay over every screen.
void Afterglow::OnUpdate() {
    if (!m_image->Host().IsActiveSelf()) return;
    const float left = 1 - (Engine::Clock::RealSeconds() - m_begun) / Length;
    if (left <= 0) return End();
    m_image->SetAlpha(m_strength * left);
}

void Afterglow::End() {
    m_image->Host().SetActive(false);
    m_image->SetSprite(nullptr);
}

} // namespace Gui
