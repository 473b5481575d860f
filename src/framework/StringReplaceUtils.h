#pragma once

#include <string>

namespace Core {

struct StringReplaceUtils {
    // Master texts come with either kind of line end.
    static std::string ReplaceCRLFtoLF(std::string text) {
        for (size_t place = 0; (place = text.find("\r\n", place)) != std::string::npos;) text.erase(place, 1);
        return text;
    }
};

} // namespace Core
