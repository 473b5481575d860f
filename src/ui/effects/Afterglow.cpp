#include "ui/effects/Afterglow.h"

#include "engine/draw/Image.h"
#include "engine/draw/Renderer.h"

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
    if (m_image->Sprite() || !m_image->Host().IsActiveSelf() || m_image->Alpha() < m_strength) return 0;
    End();
    return m_strength;
}

void Afterglow::Begin(Engine::Colour colour) {
    Engine::Tweens::KillOf(*m_image);
    m_image->SetColour(colour);
    m_strength = colour.A;
    m_image->Host().SetActive(true);
    m_image->FadeTo(0, Length).SetEase(Engine::Ease::Linear).UseRealTime().OnComplete(this, [this] {
        End();
    });
}

void Afterglow::End() {
    Engine::Tweens::KillOf(*m_image);
    m_image->Host().SetActive(false);
    m_image->SetSprite(nullptr);
}

} // namespace Gui
