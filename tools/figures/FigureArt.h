#pragma once

#include "engine/draw/Picture.h"
#include "engine/figure/FigurePose.h"
#include "tools/figures/Drawing.h"

#include <memory>
#include <string>
#include <vector>

namespace Tools {

// All pictures that one figure can show. They share an atlas, in which the game finds them; the build also
// paints them as drawings, sharp at any size.
class FigureArt {
public:
    // Of several drawings with a group of the same name the last one counts.
    void Add(const std::string& path, const Paints& paints);

    struct Picture {
        std::string Name; // of the group: the slot alone, or slot.look
        const Drawing* Source = nullptr;
        Engine::Rectangle InDrawing;
        Engine::Rectangle InAtlas;
    };
    // Gives each picture its place; pixels is the size of one step of the drawings.
    void Arrange(float pixels);
    const std::vector<Picture>& Pictures() const { return m_pictures; }

    Engine::Pixels PaintAtlas() const;
    // The canvas has the figure's own space: lengths in world units, y upwards.
    void Paint(cairo_t* canvas, const Engine::FigurePose& pose) const;

private:
    void Paint(cairo_t* canvas, const Engine::FigurePiece& piece, const Picture& picture) const;

    std::vector<std::unique_ptr<Drawing>> m_drawings;
    std::vector<Picture> m_pictures;
    float m_pixels = 1;
    int m_atlasHeight = 0;
};

} // namespace Tools
