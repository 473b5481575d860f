#include "engine/draw/Rasteriser.h"

#include "engine/draw/Picture.h"
#include "engine/draw/PixelRow.h"
#include "engine/draw/Sampler.h"
#include "engine/draw/Stretcher.h"

namespace Engine {
namespace {

constexpr int LongestRow = 8192;
constexpr uint32_t White = 0xffffffff;

uint32_t TintPixel(Colour tint) {
    const auto part = [](float value) {
        return static_cast<uint32_t>(std::lround(std::clamp(value, 0.0f, 1.0f) * 255));
    };
    const float alpha = std::clamp(tint.A, 0.0f, 1.0f);
    return part(alpha) << 24 | part(tint.R * alpha) << 16 | part(tint.G * alpha) << 8 | part(tint.B * alpha);
}

uint32_t Multiply(uint32_t a, uint32_t b) {
    uint32_t product = 0;
    for (int shift = 0; shift < 32; shift += 8)
        product |= ((a >> shift & 255) * (b >> shift & 255) + 127) / 255 << shift;
    return product;
}

// Whole numbers from the first up to, not including, the end.
struct Span {
    int First, End;
    int Count() const { return std::max(0, End - First); }
};

// The pixels whose centres are between two edges.
Span Between(float low, float high) {
    return {static_cast<int>(std::ceil(low - 0.5f)), static_cast<int>(std::ceil(high - 0.5f))};
}

// Returns the part of the span in which start + step * x is between low and high.
Span Narrow(Span span, float start, float step, float low, float high) {
    if (std::abs(step) < 1e-7f) return start >= low && start < high ? span : Span{0, 0};
    float first = (low - start) / step, end = (high - start) / step;
    if (step < 0) std::swap(first, end);
    return {static_cast<int>(std::max(static_cast<float>(span.First), std::ceil(first))),
            static_cast<int>(std::min(static_cast<float>(span.End), std::ceil(end)))};
}

// Whether pixels are copied one to one, without interpolation.
bool IsPlainCopy(const Transform& transform) {
    const auto isWhole = [](float value) { return std::abs(value - std::round(value)) < 1.0f / 256; };
    return transform.IsAxisAligned() && std::abs(transform.XX - 1) < 1e-5f &&
           std::abs(transform.YY - 1) < 1e-5f && isWhole(transform.X) && isWhole(transform.Y);
}

Rectangle AreaOf(const Pixels& pixels) {
    return {0, 0, static_cast<float>(pixels.Width), static_cast<float>(pixels.Height)};
}

Rectangle SeenArea(const Rectangle& frame, const DrawCommand& command, const Rectangle& part) {
    return Intersect(Intersect(BoundsOf(part, command.ToFrame), command.Clip), frame);
}

// Applies all that changes a row before it is drawn. Its first pixel is at (x, y) in the frame.
void ChangeRow(uint32_t* row, int count, int x, int y, const DrawCommand& command, uint32_t tint) {
    if (command.Look == Material::Greyscale) GreyRow(row, count);
    if (command.Source && tint != White) TintRow(row, count, tint); // plain areas already have their colour
    if (command.Shades)
        for (int index = 0; index < count; ++index)
            row[index] = Multiply(row[index], TintPixel(command.Shades->At(x + index, y)));
    if (command.ClipWedge) CutRow(row, count, x, y, *command.ClipWedge);
}

} // namespace

Colour Shading::At(int x, int y) const {
    const Vector2 point = ToObject.Apply({static_cast<float>(x) + 0.5f, static_cast<float>(y) + 0.5f});
    const Rectangle& area = Colours.Area;
    const float right = std::clamp((point.X - area.X) / area.Width, 0.0f, 1.0f);
    const float up = std::clamp((point.Y - area.Y) / area.Height, 0.0f, 1.0f);
    const auto blend = [&](float Colour::*part) {
        return std::lerp(std::lerp(Colours.LeftBottom.*part, Colours.RightBottom.*part, right),
                         std::lerp(Colours.LeftTop.*part, Colours.RightTop.*part, right), up);
    };
    return {blend(&Colour::R), blend(&Colour::G), blend(&Colour::B), blend(&Colour::A)};
}

void Rasterise(Pixels& frame, const DrawCommand& command, const Rectangle& area) {
    const Pixels* const source = command.Source;
    const bool isCopy = source && IsPlainCopy(command.ToFrame);
    const Rectangle part = isCopy ? Intersect(command.Part, AreaOf(*source)) : command.Part;
    const Rectangle seen = SeenArea(Intersect(area, AreaOf(frame)), command, part);
    const Span columns = Between(seen.X, seen.Right()), rows = Between(seen.Y, seen.Top());
    const uint32_t tint = TintPixel(command.Tint);
    if (columns.Count() == 0 || rows.Count() == 0 || columns.Count() > LongestRow || tint >> 24 == 0) return;

    const bool isTinted = source && tint != White;
    const bool isChanged = isTinted || command.Look != Material::Plain || command.ClipWedge || command.Shades;
    const bool isOpaque = !isChanged && (source ? source->IsOpaque && !command.IsSmooth : tint >> 24 == 255);
    // Where the frame has the upper left corner of a copied picture.
    const int copyX = isCopy ? static_cast<int>(std::lround(command.ToFrame.X)) : 0;
    const int copyY = isCopy ? static_cast<int>(std::lround(command.ToFrame.Y)) : 0;

    // Returns where the centre of a frame pixel is in the picture.
    const Transform back = command.ToFrame.Inverse();
    const auto placeOf = [&](int x, int y) {
        return back.Apply({static_cast<float>(x) + 0.5f, static_cast<float>(y) + 0.5f});
    };
    std::optional<Stretcher> stretcher;
    std::optional<Sampler> sampler;
    if (source && !isCopy) {
        if (back.IsAxisAligned() && !command.IsSmooth)
            stretcher.emplace(*source, part, placeOf(columns.First, 0).X, back.XX, columns.Count());
        else
            sampler.emplace(*source);
    }

    uint32_t buffer[LongestRow + 1]; // the extra pixel: see PixelRow.h
    for (int y = rows.First; y < rows.End; ++y) {
        Span span = columns;
        if (!back.IsAxisAligned()) {
            const Vector2 start = placeOf(0, y);
            span = Narrow(span, start.X, back.XX, part.X, part.Right());
            span = Narrow(span, start.Y, back.XY, part.Y, part.Top());
        }
        const int count = span.Count();
        if (count == 0) continue;

        const uint32_t* from = buffer;
        if (isCopy) {
            from =
                source->Data.data() + static_cast<size_t>(y - copyY) * source->Width + (span.First - copyX);
            if (isChanged) {
                std::copy_n(from, count, buffer);
                from = buffer;
            }
        } else if (stretcher) {
            stretcher->FillRow(buffer, placeOf(0, y).Y);
        } else if (sampler) {
            sampler->FillRow(buffer, count, placeOf(span.First, y), {back.XX, back.XY});
        } else {
            std::fill_n(buffer, count, tint);
        }

        if (isChanged) ChangeRow(buffer, count, span.First, y, command, tint);

        uint32_t* const to = frame.Data.data() + static_cast<size_t>(y) * frame.Width + span.First;
        if (isOpaque)
            std::copy_n(from, count, to);
        else if (command.Look == Material::Light)
            LightRow(to, from, count);
        else
            BlendRow(to, from, count);
    }
}

bool CoversAll(const Pixels& frame, const DrawCommand& command) {
    const bool isRectangle = !command.IsSmooth && !command.ClipWedge && command.ToFrame.IsAxisAligned();
    if (!isRectangle) return false;
    const bool isOpaque = command.Tint.A >= 1 && !command.Shades && command.Look != Material::Light &&
                          (!command.Source || command.Source->IsOpaque);
    if (!isOpaque) return false;
    // Each pixel whose centre is in the area is drawn.
    const Rectangle seen = SeenArea(AreaOf(frame), command, command.Part);
    return seen.X <= 0.5f && seen.Y <= 0.5f && seen.Right() >= static_cast<float>(frame.Width) - 0.5f &&
           seen.Top() >= static_cast<float>(frame.Height) - 0.5f;
}

} // namespace Engine
