#include "engine/Ref.h"

#include <string>

namespace Engine {

void ThrowMissingReference(const char* typeName) {
    std::string text = typeName;
    const size_t start = text.find("T = ");
    if (start != std::string::npos)
        text = text.substr(start + 4, text.find_first_of(";]", start) - start - 4);
    throw MissingReference("missing reference to " + text);
}

} // namespace Engine
