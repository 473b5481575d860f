#include "engine/draw/Painter.h"

#include "engine/draw/Picture.h"

#include <numbers>

namespace Engine {
namespace {

// The frame is drawn in strips by several threads.
constexpr int BandHeight = 64;

// Maps `from` to the area's place in the frame. Edges are rounded to whole pixels, at least one apart.
Transform Snap(const Rectangle& from, const Rectangle& area, const Transform& toFrame) {
    const auto snap = [](float first, float end, float& start, float& length) {
        start = std::round(first);
        length = std::round(end) - start;
        if (length == 0) length = end < first ? -1 : 1;
    };
    float x = 0, y = 0, width = 0, height = 0;
    snap(toFrame.XX * area.X + toFrame.X, toFrame.XX * area.Right() + toFrame.X, x, width);
    snap(toFrame.YY * area.Y + toFrame.Y, toFrame.YY * area.Top() + toFrame.Y, y, height);
    const float scaleX = width / from.Width, scaleY = height / from.Height;
    return {scaleX, 0, 0, scaleY, x - from.X * scaleX, y - from.Y * scaleY};
}

// Converts a picture's pixels, counted from its top, to coordinates from the part's lower left corner.
Transform FromTop(const Picture& picture, const Rectangle& part) {
    return {1, 0, 0, -1, -part.X, picture.Size().Y - part.Y};
}

bool IsEmpty(const Rectangle& area) {
    return !(area.Width > 0 && area.Height > 0);
}

} // namespace

void Painter::Begin(const DrawScope& scope, const Transform& worldToFrame, const Rectangle& frame,
                    int32_t camera) {
    m_scope = &scope;
    m_toFrame = worldToFrame * scope.Place;
    m_pixelsPerUnit = std::sqrt(std::abs(m_toFrame.XX * m_toFrame.YY - m_toFrame.XY * m_toFrame.YX));
    m_clip = Intersect(BoundsOf(scope.Window, worldToFrame), frame);
    m_clipWedge.reset();
    m_shades = scope.Colours ? &m_shadings.emplace_back(*scope.Colours, m_toFrame.Inverse()) : nullptr;
    if (m_runs.empty() || m_runs.back().Camera != camera || m_runs.back().Layer != scope.Layer ||
        m_runs.back().Order != scope.Order)
        m_runs.push_back({camera, scope.Layer, scope.Order, m_commands.size(), m_commands.size()});
}

void Painter::BlurFrame(float strength) {
    Add({.BlurStrength = strength});
}

void Painter::SetClipWedge(Vector2 centre, Vector2 first, float share) {
    const float angle = -2 * std::numbers::pi_v<float> * share;
    const Vector2 second{first.X * std::cos(angle) - first.Y * std::sin(angle),
                         first.X * std::sin(angle) + first.Y * std::cos(angle)};
    const auto toFrame = [this](Vector2 direction) {
        const Vector2 turned = m_toFrame.Turn(direction);
        return turned * (1 / std::max(turned.Length(), 1e-6f));
    };
    m_clipWedge = {m_toFrame.Apply(centre), toFrame(first), toFrame(second), std::abs(share) > 0.5f};
    // Mirroring swaps clockwise and anticlockwise.
    const bool isMirrored = m_toFrame.XX * m_toFrame.YY - m_toFrame.XY * m_toFrame.YX > 0;
    if (isMirrored != (share < 0)) std::swap(m_clipWedge->First, m_clipWedge->Second);
}

void Painter::Add(DrawCommand command) {
    if (m_pixelsPerUnit == 0) return; // scaled to nothing or turned edge-on
    if (m_shades) command.Tint = {};
    command.Shades = m_shades;
    command.Tint.A *= m_scope->Opacity;
    const Transform& to = command.ToFrame;
    if (!(command.Tint.A > 0) || !std::isfinite(to.XX + to.XY + to.YX + to.YY + to.X + to.Y)) return;
    command.Clip = m_clip;
    command.ClipWedge = m_clipWedge;
    m_commands.push_back(command);
    m_runs.back().End = m_commands.size();
}

void Painter::Add(const Picture& picture, const Rectangle& part, const Transform& toFrame, bool isSmooth,
                  Colour colour, Material material) {
    const float height = picture.Size().Y;
    // A background's edges are out of view, and without smoothing them it is drawn in a third of the time.
    if (isSmooth && toFrame.IsAxisAligned()) {
        const Rectangle covered = BoundsOf({part.X, height - part.Top(), part.Width, part.Height}, toFrame);
        isSmooth = !(Intersect(covered, m_clip) == m_clip);
    }
    DrawCommand command{.Source = &picture.GetPixels(),
                        .Part = {part.X, height - part.Top(), part.Width, part.Height},
                        .ToFrame = toFrame,
                        .Tint = colour,
                        .Look = material,
                        .IsSmooth = isSmooth};
    // The larger scale decides, so that a picture squeezed in only one direction stays sharp in the other.
    const float scale =
        std::max(Vector2{toFrame.XX, toFrame.XY}.Length(), Vector2{toFrame.YX, toFrame.YY}.Length());
    size_t halvings = 0;
    float step = 1;
    while (scale * step < 0.6f && halvings < 6) {
        ++halvings;
        step *= 2;
    }
    if (halvings > 0) {
        const Rectangle whole = command.Part;
        command.Source = &picture.Halved(halvings);
        command.Part = {whole.X / step, whole.Y / step, whole.Width / step, whole.Height / step};
        command.ToFrame = toFrame * Transform{step, 0, 0, step, 0, 0};
    }
    if (isSmooth)
        command.Part = {command.Part.X - 0.5f, command.Part.Y - 0.5f, command.Part.Width + 1,
                        command.Part.Height + 1};
    Add(command);
}

void Painter::Fill(const Rectangle& area, Colour colour) {
    if (IsEmpty(area)) return;
    Add({.Part = area,
         .ToFrame = m_toFrame.IsAxisAligned() ? Snap(area, area, m_toFrame) : m_toFrame,
         .Tint = colour});
}

void Painter::Fill(const Rectangle& area, const Transform& place, Colour colour, Material material) {
    if (!IsEmpty(area)) Add({.Part = area, .ToFrame = m_toFrame * place, .Tint = colour, .Look = material});
}

void Painter::Draw(const Picture& picture, const Rectangle& area, Colour colour, Material material) {
    DrawPart(picture, {0, 0, picture.Size().X, picture.Size().Y}, area, colour, material);
}

void Painter::DrawPart(const Picture& picture, const Rectangle& part, const Rectangle& area, Colour colour,
                       Material material) {
    if (picture.IsReleased() || IsEmpty(part) || IsEmpty(area)) return;
    const Transform place{area.Width / part.Width, 0, 0, area.Height / part.Height, area.X, area.Y};
    if (!m_toFrame.IsAxisAligned()) {
        const bool isWhole = Vector2{part.Width, part.Height} == picture.Size();
        Add(picture, part, m_toFrame * place * FromTop(picture, part), isWhole, colour, material);
        return;
    }
    const Transform snapped = Snap({0, 0, part.Width, part.Height}, area, m_toFrame);
    Add(picture, part, snapped * FromTop(picture, part), false, colour, material);
}

void Painter::DrawPart(const Picture& picture, const Rectangle& part, const Transform& place, Colour colour,
                       Material material) {
    if (picture.IsReleased() || IsEmpty(part)) return;
    Add(picture, part, m_toFrame * place * FromTop(picture, part), true, colour, material);
}

void Painter::DrawSlanted(const Picture& picture, const Rectangle& part, const Transform& place,
                          Colour colour, Material material) {
    if (picture.IsReleased() || IsEmpty(part)) return;
    Add(picture, part, m_toFrame * place * FromTop(picture, part), false, colour, material);
}

void Painter::DrawExact(const Picture& picture, const Rectangle& part, Vector2 lowerLeft, Colour colour,
                        Material material) {
    if (picture.IsReleased() || IsEmpty(part) || m_pixelsPerUnit == 0) return;
    if (!m_toFrame.IsAxisAligned() || std::abs(m_toFrame.XX + m_toFrame.YY) > 1e-3f * m_toFrame.XX) {
        const float unit = 1 / m_pixelsPerUnit;
        DrawPart(picture, part, Transform{unit, 0, 0, unit, lowerLeft.X, lowerLeft.Y}, colour, material);
        return;
    }
    const Vector2 corner = m_toFrame.Apply(lowerLeft);
    Add(picture, part,
        Transform{1, 0, 0, -1, std::round(corner.X), std::round(corner.Y)} * FromTop(picture, part), false,
        colour, material);
}

void Painter::MakePicture(Pixels& picture, const Transform& worldToPicture,
                          const std::function<void(Painter&)>& draw) {
    const DrawScope scope;
    Begin(scope, worldToPicture,
          {0, 0, static_cast<float>(picture.Width), static_cast<float>(picture.Height)}, 0);
    draw(*this);
    Finish(picture, {0});
    picture.IsOpaque = true;
}

bool Painter::IsOutside(const Rectangle& area) const {
    return IsEmpty(Intersect(BoundsOf(area, m_toFrame), m_clip));
}

void Painter::Rasterise(Pixels& frame, std::span<const DrawCommand* const> commands, bool isFirst) {
    // Commands before the last one that covers the whole frame are invisible and skipped.
    const auto covering = std::find_if(commands.rbegin(), commands.rend(), [&](const DrawCommand* command) {
        return CoversAll(frame, *command);
    });
    const bool isCovered = covering != commands.rend();
    if (isCovered) commands = commands.last(static_cast<size_t>(covering - commands.rbegin()) + 1);
    const int bands = (frame.Height + BandHeight - 1) / BandHeight;
    m_threadPool.RunParts(bands, [&](int band) {
        const int top = band * BandHeight, bottom = std::min(top + BandHeight, frame.Height);
        const Rectangle area{0, static_cast<float>(top), static_cast<float>(frame.Width),
                             static_cast<float>(bottom - top)};
        const auto row = [&](int y) { return frame.Data.begin() + static_cast<ptrdiff_t>(y) * frame.Width; };
        if (isFirst && !isCovered) std::fill(row(top), row(bottom), 0xff000000);
        for (const DrawCommand* command : commands) Engine::Rasterise(frame, *command, area);
    });
}

void Painter::Finish(Pixels& frame, const std::vector<float>& glows) {
    std::stable_sort(m_runs.begin(), m_runs.end(), [](const Run& a, const Run& b) {
        return std::tie(a.Camera, a.Layer, a.Order) < std::tie(b.Camera, b.Layer, b.Order);
    });
    std::vector<const DrawCommand*> commands;
    commands.reserve(m_commands.size());
    bool isFirst = true;
    const auto finishPart = [&] {
        Rasterise(frame, commands, std::exchange(isFirst, false));
        commands.clear();
    };
    auto run = m_runs.begin();
    for (size_t camera = 0; camera < glows.size(); ++camera) {
        for (; run != m_runs.end() && run->Camera == static_cast<int32_t>(camera); ++run)
            for (size_t index = run->First; index < run->End; ++index) {
                commands.push_back(&m_commands[index]);
                if (const float blurStrength = m_commands[index].BlurStrength; blurStrength > 0) {
                    commands.pop_back();
                    finishPart();
                    m_glow.BlurFrame(frame, blurStrength, m_threadPool);
                }
            }
        if (glows[camera] <= 0) continue;
        finishPart();
        m_glow.Apply(frame, glows[camera], m_threadPool);
    }
    finishPart();
    m_runs.clear();
    m_commands.clear();
    m_shadings.clear();
}

} // namespace Engine
