#include "engine/draw/LineRenderer.h"

#include "engine/draw/Painter.h"

namespace Engine {

COMPONENT_TYPE(LineRenderer, Drawable);

void LineRenderer::DrawOn(Painter& painter) {
    for (size_t next = 1; next < m_points.size(); ++next) {
        const Vector2 from = m_points[next - 1], way = m_points[next] - from;
        const float length = way.Length();
        if (length == 0) continue;
        const Vector2 along = way * (1 / length);
        painter.Fill({0, -m_width / 2, length, m_width},
                     Transform{along.X, along.Y, -along.Y, along.X, from.X, from.Y}, m_colour, m_material);
    }
}

} // namespace Engine
