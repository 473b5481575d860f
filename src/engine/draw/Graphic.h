#pragma once

#include "engine/draw/Drawable.h"
#include "engine/draw/Material.h"
#include "engine/time/Tween.h"

namespace Engine {

// A widget's visible part, drawn in its object's rectangle.
class Graphic : public Drawable {
    COMPONENT(Graphic)
public:
    Colour GetColour() const { return m_colour; }
    void SetColour(Colour colour) { m_colour = colour; }
    float Alpha() const { return m_colour.A; }
    void SetAlpha(float alpha) { m_colour.A = std::clamp(alpha, 0.0f, 1.0f); }
    Tween FadeTo(float alpha, float seconds);
    Tween ColourTo(Colour colour, float seconds);

    Material GetMaterial() const { return m_material; }
    void SetMaterial(Material material) { m_material = material; }

    // When off, touches go through to what is behind.
    bool CatchesTouches() const { return m_catchesTouches; }
    void SetCatchesTouches(bool catches) { m_catchesTouches = catches; }

    // How far beyond its edges a touch still counts, on each side: see InputDispatcher::WidgetAt.
    Vector2 Reach() const { return m_reach; }
    void SetReach(Vector2 reach) { m_reach = reach; }

protected:
    Colour m_colour;
    Material m_material = Material::Plain;
    bool m_catchesTouches = true;
    Vector2 m_reach;
};

} // namespace Engine
