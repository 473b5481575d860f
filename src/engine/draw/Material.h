#pragma once

#include "engine/data/Field.h"

namespace Engine {

// How a picture's colours are drawn.
enum class Material : int32_t {
    Plain,
    Greyscale, // a tint still colours it
    Light,     // additive: brightens what is below
};
template <>
inline constexpr std::array<std::string_view, 3> EnumNames<Material>{"plain", "greyscale", "light"};

} // namespace Engine
