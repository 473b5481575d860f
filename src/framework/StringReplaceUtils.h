#pragma once

#include <string>

namespace Core {

struct StringReplaceUtils {
    // Texts in the master data use either kind of line ending.
    static std::string ReplaceCRLFtoLF(std::string text) {
        for (size_t at = text.find("\r\n"); at != std::string::npos; at = text.find("\r\n", at))
            text.erase(at, 1);
        return text;
    }
};

} // namespace Core
