#pragma once

#include "engine/draw/DrawScope.h"
#include "engine/draw/Drawable.h"
#include "engine/draw/Material.h"
#include "engine/draw/Picture.h"
#include "engine/time/Tween.h"

namespace Engine {

// Shows a picture in the world, centred on its object; 100 pixels are one unit long.
class SpriteRenderer : public Drawable {
    COMPONENT(SpriteRenderer)
public:
    static constexpr float PixelsPerUnit = 100;

    const Ptr<Picture>& Sprite() const { return m_sprite; }
    void SetSprite(Ptr<Picture> sprite) { m_sprite = std::move(sprite); }
    Colour GetColour() const { return m_colour; }
    void SetColour(Colour colour) { m_colour = colour; }
    Tween FadeTo(float alpha, float seconds);
    Material GetMaterial() const { return m_material; }
    void SetMaterial(Material material) { m_material = material; }
    void SetFlip(bool horizontally, bool vertically = false);

    const std::string& SortingLayer() const { return m_sorting.Layer; }
    void SetSortingLayer(std::string layer) { m_sorting.Layer = std::move(layer); }
    int32_t SortingOrder() const { return m_sorting.Order; }
    void SetSortingOrder(int32_t order) { m_sorting.Order = order; }

    void DrawOn(Painter& painter) override;
    const Sorting* OwnSorting() const override { return &m_sorting; }

private:
    Ptr<Picture> m_sprite;
    Colour m_colour;
    Material m_material = Material::Plain;
    bool m_isFlippedX = false, m_isFlippedY = false;
    Sorting m_sorting;
};

} // namespace Engine
