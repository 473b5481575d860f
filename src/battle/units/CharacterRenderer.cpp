#include "battle/units/CharacterRenderer.h"

#include "engine/figure/Figure.h"
#include "engine/stage/SceneObject.h"

namespace Gui::Battle {

void CharacterRenderer::SetLayer(std::string_view layer) {
    if (m_figure) m_figure->Host().SetLayer(layer, /*withChildren=*/true);
}

void CharacterRenderer::SetSorting(std::string_view sortingLayer, int32_t order) {
    if (!m_figure) return;
    m_figure->SetSortingLayer(std::string(sortingLayer));
    m_figure->SetSortingOrder(order);
}

void CharacterRenderer::SetColor(Engine::Colour colour) {
    m_colour = colour;
    Apply();
}

void CharacterRenderer::SetAlpha(float alpha) {
    m_alpha = alpha;
    Apply();
}

void CharacterRenderer::Apply() {
    if (m_figure) m_figure->SetColour(m_colour.WithAlpha(m_colour.A * m_alpha));
}

} // namespace Gui::Battle
