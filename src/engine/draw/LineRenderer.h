#pragma once

#include "engine/draw/Drawable.h"
#include "engine/draw/Material.h"

#include <vector>

namespace Engine {

// A line from point to point, in the coordinates of its object.
class LineRenderer : public Drawable {
    COMPONENT(LineRenderer)
public:
    void SetPoints(std::vector<Vector2> points) { m_points = std::move(points); }
    void SetWidth(float width) { m_width = width; }
    void SetColour(Colour colour) { m_colour = colour; }
    void SetMaterial(Material material) { m_material = material; }

    void DrawOn(Painter& painter) override;

private:
    std::vector<Vector2> m_points;
    float m_width = 1;
    Colour m_colour;
    Material m_material = Material::Plain;
};

} // namespace Engine
