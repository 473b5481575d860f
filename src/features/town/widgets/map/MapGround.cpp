#include "features/town/widgets/map/MapGround.h"

#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/stage/SceneObject.h"
#include "features/town/widgets/map/GridManager.h"

namespace Gui::Town {

using Engine::Rectangle;
using Engine::Vector2;

COMPONENT_TYPE(MapBackground, Engine::Component, FIELD("picture", Picture));
COMPONENT_TYPE(MapGround, Engine::Drawable, FIELD("camera", m_camera), FIELD("land", m_land));

namespace {

constexpr float Unit = 1 / Engine::SpriteRenderer::PixelsPerUnit;
constexpr float Margin = 0.12f;     // added on each side, as a share of the screen
constexpr float MaxStretch = 0.15f; // the natural logarithm of the factor
constexpr float Overlap = 1.015f;   // enlarges tiles, because their edges are soft

} // namespace

void MapGround::Collect() {
    m_isStale = false;
    m_picture = nullptr;
    m_parts.clear();
    for (const auto& cell : m_land->GetComponentsBelow<GlassHandler>())
        for (const GlassHandler::StaticPicture& still : cell->StaticPictures())
            m_parts.push_back({.Picture = still.Picture,
                               .Place = still.Place,
                               .Order = still.Order,
                               .IsTile = still.Order < GlassHandler::FirstPlant});
    std::ranges::stable_sort(m_parts, {}, &Part::Order);
    // The newest map comes last.
    for (const auto& background : m_land->GetComponentsBelow<MapBackground>()) m_sea = background->Picture;
}

Rectangle MapGround::GetView() const {
    const Vector2 middle = m_camera->Host().WorldPosition();
    const float height = m_camera->Size() * 2;
    const float width = height * Engine::Screen::Width() / Engine::Screen::Height;
    return {middle.X - width / 2, middle.Y - height / 2, width, height};
}

void MapGround::Paint(Engine::Painter& painter, const Rectangle& area) const {
    if (m_sea) {
        // From the first copy that reaches into the area. DrawSlanted leaves no gaps between the copies.
        const Vector2 size = m_sea->Size() * Unit;
        for (float x = std::floor(area.X / size.X) * size.X; x < area.Right(); x += size.X)
            for (float y = std::floor(area.Y / size.Y) * size.Y; y < area.Top(); y += size.Y)
                painter.DrawSlanted(*m_sea, {0, 0, m_sea->Size().X, m_sea->Size().Y},
                                    {Unit, 0, 0, Unit, x, y});
    }
    for (const Part& part : m_parts) {
        const float unit = part.IsTile ? Unit * Overlap : Unit;
        const Vector2 size = part.Picture->Size();
        const Vector2 corner = part.Place - size * (unit / 2);
        const Rectangle seen = Engine::Intersect(area, {corner.X, corner.Y, size.X * unit, size.Y * unit});
        if (seen.Width <= 0 || seen.Height <= 0) continue;
        painter.DrawPart(*part.Picture, {0, 0, size.X, size.Y}, {unit, 0, 0, unit, corner.X, corner.Y});
    }
}

void MapGround::DrawOn(Engine::Painter& painter) {
    if (m_isStale) Collect();
    const Rectangle view = GetView();
    const float scale = painter.PixelsPerUnit();
    const bool isZooming = m_lastScale != scale;
    m_lastScale = scale;

    const bool coversView = m_picture && Engine::Intersect(m_area, view) == view;
    const bool isSharp = coversView && m_scale == scale;
    // While the camera zooms, nobody notices that the picture is slightly stretched.
    if (coversView && !isSharp && isZooming && std::abs(std::log(scale / m_scale)) < MaxStretch)
        return painter.Draw(*m_picture, m_area);

    if (!isSharp) MakePicture(view, scale);
    painter.DrawExact(*m_picture, {0, 0, m_picture->Size().X, m_picture->Size().Y}, {m_area.X, m_area.Y});
}

// Paints the view with a margin around it.
void MapGround::MakePicture(const Rectangle& view, float scale) {
    const float width = std::ceil(view.Width * (1 + 2 * Margin) * scale);
    const float height = std::ceil(view.Height * (1 + 2 * Margin) * scale);
    m_scale = scale;
    m_area = {view.Centre().X - width / 2 / scale, view.Centre().Y - height / 2 / scale, width / scale,
              height / scale};
    Engine::Pixels pixels(static_cast<int>(width), static_cast<int>(height));
    // On the map, y points up; in the picture, it points down.
    m_painter.MakePicture(pixels, {scale, 0, 0, -scale, -m_area.X * scale, m_area.Top() * scale},
                          [this](Engine::Painter& own) { Paint(own, m_area); });
    m_picture = Engine::MakePtr<Engine::Picture>(std::move(pixels));
}

} // namespace Gui::Town
