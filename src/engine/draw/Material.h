#pragma once

#include "engine/data/Field.h"

namespace Engine {

// How the colours of a picture are turned into those that are seen.
enum class Material : int32_t { Plain, Greyscale };
template <> inline constexpr std::array<std::string_view, 2> EnumNames<Material>{"plain", "greyscale"};

} // namespace Engine
