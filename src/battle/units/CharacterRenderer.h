#pragma once

#include "engine/Math.h"
#include "engine/Ref.h"

#include <string_view>

namespace Engine {
class Figure;
}

namespace Gui::Battle {

// Sets the layer, drawing order, tint and transparency of a figure.
class CharacterRenderer {
public:
    explicit CharacterRenderer(Engine::Ref<Engine::Figure> figure) : m_figure(figure) {}

    void SetLayer(std::string_view layer);
    void SetSorting(std::string_view sortingLayer, int32_t order);
    void SetColor(Engine::Colour colour);
    void SetAlpha(float alpha);

private:
    void Apply();

    Engine::Ref<Engine::Figure> m_figure;
    Engine::Colour m_colour;
    float m_alpha = 1;
};

} // namespace Gui::Battle
