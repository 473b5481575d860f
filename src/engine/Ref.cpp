#include "engine/Ref.h"

#include <string>

namespace Engine {

void ThrowMissingReference(const char* typeName) {
    std::string name = typeName;
    // The compiler describes a whole function, such as "... operator*() const [with T = Engine::Camera]".
    constexpr std::string_view Mark = "T = ";
    if (const size_t mark = name.find(Mark); mark != std::string::npos) {
        const size_t start = mark + Mark.size();
        name = name.substr(start, name.find_first_of(";]", start) - start);
    }
    throw MissingReference("missing reference to " + name);
}

} // namespace Engine
