#pragma once

#include "engine/Object.h"

#include <string_view>

namespace Core {

// How dates are read and written. Registered with the LibraryManager.
class GameConfig : public Engine::Object {
public:
    std::string_view DefaultCulture() const { return "ja-JP"; }
    bool UseUtc() const { return false; }
    std::string_view DefaultDateFormat() const { return "yyyyMMddHHmmss"; }
};

} // namespace Core
