#pragma once

#include <string>
#include <string_view>

namespace Engine {

struct Uri {
    // Letters, digits and - . _ ~ stay; every other byte becomes % and two capital hexadecimal digits.
    static std::string Escape(std::string_view text);

    // Returns the scheme in lower case, such as "https"; empty when there is none.
    static std::string Scheme(std::string_view address);

    // Whether the address leads to this very machine.
    static bool IsLoopback(const std::string& address);
};

} // namespace Engine
