#include "engine/draw/Painter.h"

#include "engine/draw/Picture.h"
#include "engine/draw/Rasteriser.h"

namespace Engine {

void Painter::Begin(const DrawScope& scope, const Transform& worldToFrame, int32_t camera) {
    m_scope = &scope;
    m_toFrame = worldToFrame * scope.Place;
    m_clip = BoundsOf(scope.Window, worldToFrame);
    if (m_runs.empty() || m_runs.back().Camera != camera || m_runs.back().Layer != scope.Layer ||
        m_runs.back().Order != scope.Order)
        m_runs.push_back({camera, scope.Layer, scope.Order, m_strokes.size(), 0});
}

void Painter::Add(const Pixels* source, const Rectangle& part, const Transform& toFrame, Colour colour,
                  Material material) {
    colour.A *= m_scope->Opacity;
    if (colour.A <= 0) return;
    m_strokes.push_back({source, part, toFrame, m_clip, colour, material});
    ++m_runs.back().Count;
}

void Painter::Fill(const Rectangle& area, Colour colour) {
    Add(nullptr, {0, 0, area.Width, area.Height}, m_toFrame * Transform{1, 0, 0, 1, area.X, area.Y}, colour,
        Material::Plain);
}

void Painter::Draw(const Picture& picture, const Rectangle& area, Colour colour, Material material) {
    DrawPart(picture, {0, 0, picture.Size().X, picture.Size().Y}, area, colour, material);
}

void Painter::DrawPart(const Picture& picture, const Rectangle& part, const Rectangle& area, Colour colour,
                       Material material) {
    if (part.Width <= 0 || part.Height <= 0) return;
    DrawPart(picture, part, {area.Width / part.Width, 0, 0, area.Height / part.Height, area.X, area.Y},
             colour, material);
}

void Painter::DrawPart(const Picture& picture, const Rectangle& part, const Transform& place, Colour colour,
                       Material material) {
    if (picture.IsReleased()) return;
    Add(&picture.GetPixels(), part, m_toFrame * place, colour, material);
}

float Painter::PixelsPerUnit() const {
    return std::sqrt(std::abs(m_toFrame.XX * m_toFrame.YY - m_toFrame.XY * m_toFrame.YX));
}

bool Painter::IsOutside(const Rectangle& area) const {
    const Rectangle seen = Intersect(BoundsOf(area, m_toFrame), m_clip);
    return seen.Width <= 0 || seen.Height <= 0;
}

void Painter::Finish(Pixels& frame) {
    std::fill(frame.Data.begin(), frame.Data.end(), 0xff000000);
    std::stable_sort(m_runs.begin(), m_runs.end(), [](const Run& a, const Run& b) {
        return std::tie(a.Camera, a.Layer, a.Order) < std::tie(b.Camera, b.Layer, b.Order);
    });
    for (const Run& run : m_runs)
        for (size_t index = run.First; index < run.First + run.Count; ++index) {
            const Stroke& stroke = m_strokes[index];
            Rasterise(frame, stroke.Source, stroke.Part, stroke.ToFrame, stroke.Clip, stroke.Tint,
                      stroke.Look);
        }
    m_runs.clear();
    m_strokes.clear();
}

} // namespace Engine
