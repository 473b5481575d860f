#pragma once

#include "engine/figure/FigurePose.h"
#include "tools/figures/Drawing.h"

#include <filesystem>
#include <string>
#include <vector>

typedef struct _cairo_surface cairo_surface_t;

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

    void WriteAtlas(const std::filesystem::path& file) const;
    // The canvas has the figure's own space: lengths in world units, y upwards.
    void Paint(cairo_t* canvas, const Engine::FigurePose& pose) const;

private:
    void Paint(cairo_t* canvas, const Engine::FigurePiece& piece, const Picture& picture) const;

    std::vector<std::unique_ptr<Drawing>> m_drawings;
    std::vector<Picture> m_pictures;
    float m_pixels = 1;
    int m_atlasHeight = 0;
};

using Surface = std::unique_ptr<cairo_surface_t, void (*)(cairo_surface_t*)>;
using Canvas = std::unique_ptr<cairo_t, void (*)(cairo_t*)>;
Surface MakeSurface(int width, int height);
Canvas MakeCanvas(const Surface& surface);
void WritePng(const Surface& surface, const std::filesystem::path& file);

} // namespace Tools
