#include "engine/platform/Options.h"

#include <stdexcept>

namespace Engine {

Options ReadOptions(int count, char** arguments, Options options) {
    for (int i = 1; i < count; i += 2) {
        const auto option = options.find(arguments[i]);
        if (option == options.end())
            throw std::invalid_argument(std::string("unknown option ") + arguments[i]);
        if (i + 1 == count) throw std::invalid_argument(option->first + " needs a value");
        option->second = arguments[i + 1];
    }
    return options;
}

} // namespace Engine
