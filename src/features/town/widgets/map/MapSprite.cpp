#include "features/town/widgets/map/MapSprite.h"

#include "engine/draw/Painter.h"
#include "engine/draw/Sampler.h"

namespace Gui::Town {

COMPONENT_TYPE(MapSprite, Engine::SpriteRenderer);

namespace {

Engine::Ptr<Engine::Picture> Resize(const Engine::Picture& picture, float scale) {
    // The sampler skips pixels when it shrinks a picture much, so start from a smaller one.
    size_t halvings = 0;
    for (; scale < 0.6f && halvings < 6; ++halvings) scale *= 2;
    const Engine::Pixels& source = halvings > 0 ? picture.Halved(halvings) : picture.GetPixels();
    Engine::Pixels pixels(
        std::max(1, static_cast<int>(std::lround(static_cast<float>(source.Width) * scale))),
        std::max(1, static_cast<int>(std::lround(static_cast<float>(source.Height) * scale))));
    const Engine::Vector2 step{static_cast<float>(source.Width) / static_cast<float>(pixels.Width),
                               static_cast<float>(source.Height) / static_cast<float>(pixels.Height)};
    const Engine::Sampler sampler(source);
    for (int y = 0; y < pixels.Height; ++y)
        sampler.FillRow(&pixels.At(0, y), pixels.Width, {step.X / 2, (static_cast<float>(y) + 0.5f) * step.Y},
                        {step.X, 0});
    return Engine::MakePtr<Engine::Picture>(std::move(pixels));
}

} // namespace

void MapSprite::DrawOn(Engine::Painter& painter) {
    if (!Sprite() || Sprite()->IsReleased()) return;
    const float scale = painter.PixelsPerUnit() / PixelsPerUnit;
    const bool isScaleChanging = m_lastScale != scale;
    m_lastScale = scale;
    // While the sprite grows or the camera zooms, a copy would be used only once.
    if (isScaleChanging) return SpriteRenderer::DrawOn(painter);

    if (m_copyScale != scale || !(m_original == Sprite())) {
        m_copy = Resize(*Sprite(), scale);
        m_copyScale = scale;
        m_original = Sprite();
    }
    const Engine::Vector2 size = m_copy->Size();
    const Engine::Vector2 lowerLeft = size * (-0.5f / painter.PixelsPerUnit());
    painter.DrawExact(*m_copy, {0, 0, size.X, size.Y}, lowerLeft, GetColour(), GetMaterial());
}

} // namespace Gui::Town
