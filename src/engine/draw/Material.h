#pragma once

#include "engine/data/Field.h"

namespace Engine {

// How the colours of a picture are turned into those that are seen.
enum class Material : int32_t {
    Plain,
    Greyscale,
    Light, // brightens what lies below
};
template <>
inline constexpr std::array<std::string_view, 3> EnumNames<Material>{"plain", "greyscale", "light"};

} // namespace Engine
