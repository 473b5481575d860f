#include "battle/units/CharacterRenderer.h"

#include "engine/figure/Figure.h"
#include "engine/stage/SceneObject.h"

namespace Gui::Battle {

Engine::Vector2 CharacterRenderer::size() const {
    if (!m_figure) return {};
    const Engine::Rectangle bounds = m_figure->Bounds();
    return {bounds.Width, bounds.Height};
}

void CharacterRenderer::SetActive(bool isActive) {
    if (m_figure) m_figure->Host().SetActive(isActive);
}

void CharacterRenderer::SetLayer(std::string_view layer) {
    if (m_figure) m_figure->Host().SetLayer(layer, true);
}

void CharacterRenderer::SetSorting(std::string_view sortingLayer, int32_t order) {
    if (!m_figure) return;
    m_figure->SetSortingLayer(std::string(sortingLayer));
    m_figure->SetSortingOrder(order);
}

void CharacterRenderer::SetFlipX(bool isFlipped) {
    if (m_figure) m_figure->SetFlip(isFlipped);
}

void CharacterRenderer::SetBaseColor(Engine::Colour colour) {
    m_baseColor = colour;
    Apply();
}

void CharacterRenderer::SetColor(Engine::Colour colour) {
    m_addColor = colour;
    Apply();
}

void CharacterRenderer::SetAlpha(float alpha) {
    m_alpha = alpha;
    Apply();
}

void CharacterRenderer::Apply() {
    const Engine::Colour colour = m_baseColor * m_addColor;
    if (m_figure) m_figure->SetColour(colour.WithAlpha(colour.A * m_alpha));
}

} // namespace Gui::Battle
