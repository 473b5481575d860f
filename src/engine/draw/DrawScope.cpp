#include "engine/draw/DrawScope.h"

#include "engine/Log.h"

namespace Engine {
namespace {

constexpr std::array<std::string_view, 5> Layers{"Default", "TownMapUnit", "Skill", "UI", "MotionPlay"};

int32_t LayerIndex(std::string_view name) {
    const auto found = std::find(Layers.begin(), Layers.end(), name);
    if (found != Layers.end()) return static_cast<int32_t>(found - Layers.begin());
    Log::Error("there is no sorting layer " + std::string(name));
    return 0;
}

} // namespace

void DrawScope::Sort(const Sorting& sorting) {
    // Without a layer, an order of 0 means that the object has no sorting of its own.
    if (!sorting.Layer.empty()) {
        Layer = LayerIndex(sorting.Layer);
        Order = sorting.Order;
    } else if (sorting.Order != 0) {
        Order = sorting.Order;
    }
}

void DrawScope::Clip(const Rectangle& area) {
    Window = Intersect(Window, BoundsOf(area, Place));
}

Rectangle BoundsOf(const Rectangle& area, const Transform& transform) {
    const Vector2 corner = transform.Apply({area.X, area.Y});
    const Vector2 along = transform.Turn({area.Width, 0});
    const Vector2 up = transform.Turn({0, area.Height});
    return {corner.X + std::min(0.0f, along.X) + std::min(0.0f, up.X),
            corner.Y + std::min(0.0f, along.Y) + std::min(0.0f, up.Y), std::abs(along.X) + std::abs(up.X),
            std::abs(along.Y) + std::abs(up.Y)};
}

Rectangle Intersect(const Rectangle& a, const Rectangle& b) {
    const float left = std::max(a.X, b.X), bottom = std::max(a.Y, b.Y);
    return {left, bottom, std::max(0.0f, std::min(a.Right(), b.Right()) - left),
            std::max(0.0f, std::min(a.Top(), b.Top()) - bottom)};
}

} // namespace Engine
