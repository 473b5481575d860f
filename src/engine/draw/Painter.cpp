#include "engine/draw/Painter.h"

#include "engine/draw/Picture.h"

#include <numbers>

namespace Engine {
namespace {

// The frame is drawn in strips by several threads.
constexpr int BandHeight = 64;

// Pictures drawn at a smaller scale than this are halved first.
constexpr float SmallestScale = 0.6f;
constexpr size_t MaxHalvings = 6;

// Maps `from` to the area's place in the frame. Edges are rounded to whole pixels, at least one apart.
Transform Snap(const Rectangle& from, const Rectangle& area, const Transform& toFrame) {
    // Returns the start and the length, which is negative where the frame runs the other way, as with y.
    const auto snap = [](float first, float end) {
        const float start = std::round(first), length = std::round(end) - start;
        if (length != 0) return std::pair(start, length);
        return std::pair(start, end < first ? -1.0f : 1.0f);
    };
    const auto [x, width] = snap(toFrame.XX * area.X + toFrame.X, toFrame.XX * area.Right() + toFrame.X);
    const auto [y, height] = snap(toFrame.YY * area.Y + toFrame.Y, toFrame.YY * area.Top() + toFrame.Y);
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
    m_pixelsPerUnit = std::sqrt(std::abs(m_toFrame.AreaFactor()));
    m_clip = Intersect(BoundsOf(scope.Window, worldToFrame), frame);
    m_clipWedge.reset();
    // Commands keep this pointer. It stays valid, as m_shadings is a deque.
    m_shades = scope.Colours ? &m_shadings.emplace_back(*scope.Colours, m_toFrame.Inverse()) : nullptr;
    const bool continuesRun = !m_runs.empty() && m_runs.back().Camera == camera &&
                              m_runs.back().Layer == scope.Layer && m_runs.back().Order == scope.Order;
    if (!continuesRun)
        m_runs.push_back({camera, scope.Layer, scope.Order, m_commands.size(), m_commands.size()});
}

void Painter::BlurFrame(float strength) {
    Add({.BlurStrength = strength});
}

void Painter::SetClipWedge(Vector2 centre, Vector2 first, float share) {
    const float angle = -2 * std::numbers::pi_v<float> * share;
    const Vector2 second{first.X * std::cos(angle) - first.Y * std::sin(angle),
                         first.X * std::sin(angle) + first.Y * std::cos(angle)};
    const auto directionInFrame = [this](Vector2 direction) {
        const Vector2 turned = m_toFrame.Turn(direction);
        return turned * (1 / std::max(turned.Length(), 1e-6f));
    };
    m_clipWedge = {.Centre = m_toFrame.Apply(centre),
                   .First = directionInFrame(first),
                   .Second = directionInFrame(second),
                   .IsWide = std::abs(share) > 0.5f};
    // Mirroring swaps clockwise and anticlockwise. Unless mirrored, the factor is negative, because the
    // frame's y runs down.
    const bool isMirrored = m_toFrame.AreaFactor() > 0;
    if (isMirrored != (share < 0)) std::swap(m_clipWedge->First, m_clipWedge->Second);
}

void Painter::Add(DrawCommand command) {
    if (m_pixelsPerUnit == 0) return; // scaled to nothing or turned edge-on
    if (m_shades) command.Tint = {};  // they replace the widget's own colour
    command.Shades = m_shades;
    command.Tint.A *= m_scope->Opacity;
    const Transform& to = command.ToFrame;
    const bool isFinite = std::isfinite(to.XX + to.XY + to.YX + to.YY + to.X + to.Y);
    if (!(command.Tint.A > 0) || !isFinite) return;
    command.Clip = m_clip;
    command.ClipWedge = m_clipWedge;
    m_commands.push_back(command);
    m_runs.back().End = m_commands.size();
}

void Painter::Add(const Picture& picture, const Rectangle& part, const Transform& toFrame, bool isSmooth,
                  Colour colour, Material material) {
    const Rectangle partFromTop{part.X, picture.Size().Y - part.Top(), part.Width, part.Height};
    // A background's edges are out of view, and without smoothing them it is drawn in a third of the time.
    if (isSmooth && toFrame.IsAxisAligned())
        isSmooth = !(Intersect(BoundsOf(partFromTop, toFrame), m_clip) == m_clip);
    DrawCommand command{.Source = &picture.GetPixels(),
                        .Part = partFromTop,
                        .ToFrame = toFrame,
                        .Tint = colour,
                        .Look = material,
                        .IsSmooth = isSmooth};

    // The larger scale decides, so that a picture squeezed in only one direction stays sharp in the other.
    const float scale =
        std::max(Vector2{toFrame.XX, toFrame.XY}.Length(), Vector2{toFrame.YX, toFrame.YY}.Length());
    size_t halvings = 0;
    float step = 1; // the picture's pixels per pixel of the halved one
    while (scale * step < SmallestScale && halvings < MaxHalvings) {
        ++halvings;
        step *= 2;
    }
    if (halvings > 0) {
        const Rectangle whole = command.Part;
        command.Source = &picture.Halved(halvings);
        command.Part = {whole.X / step, whole.Y / step, whole.Width / step, whole.Height / step};
        command.ToFrame = toFrame * Transform{step, 0, 0, step, 0, 0};
    }

    if (isSmooth) // fades out over half a pixel more on each side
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
        // Parts of a picture may touch each other, and smoothed edges would leave gaps between them.
        const bool isWhole = Vector2{part.Width, part.Height} == picture.Size();
        Add(picture, part, m_toFrame * place * FromTop(picture, part), isWhole, colour, material);
        return;
    }
    const Transform snapped = Snap({0, 0, part.Width, part.Height}, area, m_toFrame);
    Add(picture, part, snapped * FromTop(picture, part), /*isSmooth=*/false, colour, material);
}

void Painter::DrawPart(const Picture& picture, const Rectangle& part, const Transform& place, Colour colour,
                       Material material) {
    if (picture.IsReleased() || IsEmpty(part)) return;
    Add(picture, part, m_toFrame * place * FromTop(picture, part), /*isSmooth=*/true, colour, material);
}

void Painter::DrawSlanted(const Picture& picture, const Rectangle& part, const Transform& place,
                          Colour colour, Material material) {
    if (picture.IsReleased() || IsEmpty(part)) return;
    Add(picture, part, m_toFrame * place * FromTop(picture, part), /*isSmooth=*/false, colour, material);
}

void Painter::DrawExact(const Picture& picture, const Rectangle& part, Vector2 lowerLeft, Colour colour,
                        Material material) {
    if (picture.IsReleased() || IsEmpty(part) || m_pixelsPerUnit == 0) return;
    // An object that is neither turned nor mirrored nor stretched has YY = -XX, as the frame's y runs down.
    const bool isDistorted =
        !m_toFrame.IsAxisAligned() || std::abs(m_toFrame.XX + m_toFrame.YY) > 1e-3f * m_toFrame.XX;
    if (isDistorted) {
        const float pixel = 1 / m_pixelsPerUnit;
        DrawPart(picture, part, Transform{pixel, 0, 0, pixel, lowerLeft.X, lowerLeft.Y}, colour, material);
        return;
    }
    const Vector2 corner = m_toFrame.Apply(lowerLeft);
    const Transform place{1, 0, 0, -1, std::round(corner.X), std::round(corner.Y)};
    Add(picture, part, place * FromTop(picture, part), /*isSmooth=*/false, colour, material);
}

void Painter::MakePicture(Pixels& picture, const Transform& worldToPicture,
                          const std::function<void(Painter&)>& draw) {
    const DrawScope scope;
    const Rectangle whole{0, 0, static_cast<float>(picture.Width), static_cast<float>(picture.Height)};
    Begin(scope, worldToPicture, whole, /*camera=*/0);
    draw(*this);
    Finish(picture, /*glows=*/{0});
    picture.IsOpaque = true; // because Finish clears it to black first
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
        constexpr uint32_t Black = 0xff000000;
        if (isFirst && !isCovered) std::fill(row(top), row(bottom), Black);
        for (const DrawCommand* command : commands) Engine::Rasterise(frame, *command, area);
    });
}

void Painter::Finish(Pixels& frame, const std::vector<float>& glows) {
    std::stable_sort(m_runs.begin(), m_runs.end(), [](const Run& a, const Run& b) {
        return std::tie(a.Camera, a.Layer, a.Order) < std::tie(b.Camera, b.Layer, b.Order);
    });

    // Glows and blurs change what has been drawn so far, so everything before them is drawn first.
    std::vector<const DrawCommand*> commands;
    commands.reserve(m_commands.size());
    bool isFirst = true; // the first drawing also clears the frame
    const auto drawCollected = [&] {
        Rasterise(frame, commands, std::exchange(isFirst, false));
        commands.clear();
    };
    auto run = m_runs.begin();
    for (size_t camera = 0; camera < glows.size(); ++camera) {
        for (; run != m_runs.end() && run->Camera == static_cast<int32_t>(camera); ++run)
            for (size_t index = run->First; index < run->End; ++index) {
                const DrawCommand& command = m_commands[index];
                if (command.BlurStrength > 0) {
                    drawCollected();
                    m_glow.BlurFrame(frame, command.BlurStrength, m_threadPool);
                } else {
                    commands.push_back(&command);
                }
            }
        if (glows[camera] <= 0) continue;
        drawCollected();
        m_glow.Apply(frame, glows[camera], m_threadPool);
    }
    drawCollected();

    m_runs.clear();
    m_commands.clear();
    m_shadings.clear();
}

} // namespace Engine
