#pragma once

#include <string>

namespace Core {

struct StringReplaceUtils {
    // Texts in the master data use either kind of line ending.
    static std::string ReplaceCRLFtoLF(std::string text) {
        for (size_t place = 0; (place = text.find("\r\n", place)) != std::string::npos;) text.erase(place, 1);
        return text;
    }
};

} // namespace Core
