#pragma once

#include "engine/draw/Picture.h"
#include "engine/figure/FigurePose.h"
#include "tools/figures/Drawing.h"

#include <memory>
#include <string>
#include <vector>

namespace Tools {

// All pictures of one figure. For the game they are packed into an atlas. The build can also paint them from
// the drawings, sharp at any size.
class FigureArt {
public:
    // If several drawings contain the same group, the last one is used.
    void Add(const std::string& path, const Paints& paints);

    struct Picture {
        std::string Name; // the group's id: "slot" or "slot.look"
        const Drawing* Source = nullptr;
        Engine::Rectangle InDrawing;
        Engine::Rectangle InAtlas;
    };
    // Gives each picture its place in the atlas, with this many pixels per drawing unit.
    void Arrange(float pixels);
    const std::vector<Picture>& Pictures() const { return m_pictures; }

    Engine::Pixels PaintAtlas() const;
    // The canvas must use the figure's coordinates: world units, with y pointing up.
    void Paint(cairo_t* canvas, const Engine::FigurePose& pose) const;

private:
    void Paint(cairo_t* canvas, const Engine::FigurePiece& piece, const Picture& picture) const;

    std::vector<std::unique_ptr<Drawing>> m_drawings;
    std::vector<Picture> m_pictures;
    float m_pixels = 1;
    int m_atlasHeight = 0;
};

} // namespace Tools
