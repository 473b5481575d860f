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
        const std::string_view digits = text.substr(i + 1, 2);
        unsigned char byte = 0;
        const auto [end, error] =
            std::from_chars(digits.data(), digits.data() + digits.size(), byte, /*base=*/16);
        if (error != std::errc() || end != digits.data() + 2) return std::nullopt;
        plain += static_cast<char>(byte);
        i += 2;
    }
    return plain;
}

std::optional<Fields> ReadForm(std::string_view body) {
    std::string text(body);
    std::ranges::replace(text, '+', ' '); // first, as a real plus sign is still escaped
    Fields fields;
    for (size_t start = 0; start < text.size();) {
        const size_t end = std::min(text.find('&', start), text.size());
        const std::string_view pair = std::string_view(text).substr(start, end - start);
        const size_t equals = std::min(pair.find('='), pair.size());
        const auto name = UnescapeUrl(pair.substr(0, equals));
        const auto value = UnescapeUrl(pair.substr(std::min(equals + 1, pair.size())));
        if (!name || !value) return std::nullopt;
        const bool isNew = fields.emplace(*name, *value).second;
        if (!isNew) return std::nullopt;
        start = end + 1;
    }
    return fields;
}

} // namespace Server
