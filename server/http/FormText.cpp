#include "server/http/FormText.h"

#include <algorithm>
#include <charconv>

namespace Server {

std::optional<std::string> UnescapeUrl(std::string_view text) {
    std::string plain;
    for (size_t i = 0; i < text.size(); ++i) {
        if (text[i] != '%') {
            plain += text[i];
            continue;
        }
        const std::string_view code = text.substr(i + 1, 2);
        unsigned char byte = 0;
        const auto [end, error] = std::from_chars(code.data(), code.data() + code.size(), byte, 16);
        if (error != std::errc() || end != code.data() + 2) return std::nullopt;
        plain += static_cast<char>(byte);
        i += 2;
    }
    return plain;
}

std::optional<Fields> ReadForm(std::string_view body) {
    Fields fields;
    std::string spaced(body);
    std::ranges::replace(spaced, '+', ' ');
    for (size_t start = 0; start < spaced.size();) {
        const size_t end = std::min(spaced.find('&', start), spaced.size());
        const std::string_view pair = std::string_view(spaced).substr(start, end - start);
        const size_t equals = std::min(pair.find('='), pair.size());
        const auto name = UnescapeUrl(pair.substr(0, equals));
        const auto value = UnescapeUrl(pair.substr(std::min(equals + 1, pair.size())));
        if (!name || !value || !fields.emplace(*name, *value).second) return std::nullopt;
        start = end + 1;
    }
    return fields;
}

} // namespace Server
