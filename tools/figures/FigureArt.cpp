#include "tools/figures/FigureArt.h"

#include "tools/figures/CairoImage.h"

#include <cairo.h>

namespace Tools {
namespace {

constexpr int AtlasWidth = 512;
// The grid of the atlas, and the space between its pictures. For small figures, the atlas is reduced to half
// or a quarter of its size. Even then a pixel must stay free, or a line of the neighbour would show.
constexpr int Grid = 4;

float RoundUp(float length) {
    return std::ceil(length / Grid) * Grid;
}

} // namespace

void FigureArt::Add(const std::string& path, const Paints& paints) {
    m_drawings.push_back(std::make_unique<Drawing>(path, paints));
    const Drawing& drawing = *m_drawings.back();
    for (const std::string& group : drawing.Groups()) {
        std::erase_if(m_pictures, [&](const Picture& old) { return old.Name == group; });
        const Engine::Rectangle ink = drawing.BoundsOf(group); // empty if the group shows nothing
        if (ink.Width > 0 && ink.Height > 0)
            m_pictures.push_back({.Name = group, .Source = &drawing, .InDrawing = ink, .InAtlas = {}});
    }
}

void FigureArt::Arrange(float pixels) {
    m_pixels = pixels;
    std::vector<Picture*> order;
    for (Picture& picture : m_pictures) {
        // Pictures take up whole pixels, and one more for their soft edges.
        const float width = std::ceil(picture.InDrawing.Width * pixels) + 1;
        const float height = std::ceil(picture.InDrawing.Height * pixels) + 1;
        picture.InAtlas = {0, 0, width, height};
        // The part of the drawing that these pixels cover.
        picture.InDrawing.Width = width / pixels;
        picture.InDrawing.Height = height / pixels;
        order.push_back(&picture);
    }

    // Fills the atlas row by row, highest pictures first, so that the rows have few gaps.
    std::stable_sort(order.begin(), order.end(), [](const Picture* a, const Picture* b) {
        return a->InAtlas.Height > b->InAtlas.Height;
    });
    float x = Grid, y = Grid, rowHeight = 0;
    for (Picture* picture : order) {
        if (x + picture->InAtlas.Width + Grid > AtlasWidth) {
            x = Grid;
            y += rowHeight + Grid;
            rowHeight = 0;
        }
        picture->InAtlas.X = x;
        picture->InAtlas.Y = y;
        x += RoundUp(picture->InAtlas.Width) + Grid;
        rowHeight = std::max(rowHeight, RoundUp(picture->InAtlas.Height));
    }
    m_atlasHeight = static_cast<int>(y + rowHeight) + Grid;

    // So far, y points down; in the finished atlas it points up.
    for (Picture& picture : m_pictures)
        picture.InAtlas.Y = static_cast<float>(m_atlasHeight) - picture.InAtlas.Top();
}

Engine::Pixels FigureArt::PaintAtlas() const {
    const CairoImage atlas(AtlasWidth, m_atlasHeight);
    cairo_t* canvas = atlas.Canvas();
    for (const Picture& picture : m_pictures) {
        cairo_save(canvas);
        const Engine::Rectangle& place = picture.InAtlas;
        // In the finished atlas y points up, but on the canvas down.
        cairo_translate(canvas, place.X, static_cast<float>(m_atlasHeight) - place.Top());
        cairo_rectangle(canvas, 0, 0, place.Width, place.Height);
        cairo_clip(canvas);
        cairo_scale(canvas, m_pixels, m_pixels);
        cairo_translate(canvas, -picture.InDrawing.X, -picture.InDrawing.Y);
        picture.Source->Paint(canvas, picture.Name);
        cairo_restore(canvas);
    }
    return atlas.Result();
}

void FigureArt::Paint(cairo_t* canvas, const Engine::FigurePose& pose) const {
    for (const Engine::FigurePiece& piece : pose.Pieces())
        for (const Picture& picture : m_pictures)
            if (picture.InAtlas == piece.Source) Paint(canvas, piece, picture);
}

void FigureArt::Paint(cairo_t* canvas, const Engine::FigurePiece& piece, const Picture& picture) const {
    const Engine::Transform& place = piece.Placement;
    const float area = std::abs(place.XX * place.YY - place.XY * place.YX);
    if (area < 1e-6f) return; // seen edge-on
    cairo_save(canvas);
    const cairo_matrix_t matrix{place.XX, place.XY, place.YX, place.YY, place.X, place.Y};
    cairo_transform(canvas, &matrix);
    // A piece is the unit square with y pointing up; the drawing must fill it exactly.
    cairo_translate(canvas, 0, 1);
    cairo_scale(canvas, 1 / picture.InDrawing.Width, -1 / picture.InDrawing.Height);
    cairo_translate(canvas, -picture.InDrawing.X, -picture.InDrawing.Y);

    const Engine::Colour& tint = piece.Tint;
    if (tint == Engine::Colour{}) { // white changes nothing
        picture.Source->Paint(canvas, picture.Name);
    } else { // painted aside, then multiplied with the tint where it covers the canvas
        cairo_push_group(canvas);
        picture.Source->Paint(canvas, picture.Name);
        cairo_pattern_t* group = cairo_pop_group(canvas);
        cairo_set_source(canvas, group);
        cairo_paint_with_alpha(canvas, tint.A);
        cairo_set_operator(canvas, CAIRO_OPERATOR_MULTIPLY);
        cairo_set_source_rgba(canvas, tint.R, tint.G, tint.B, tint.A);
        cairo_mask(canvas, group);
        cairo_pattern_destroy(group);
    }
    cairo_restore(canvas);
}

} // namespace Tools
