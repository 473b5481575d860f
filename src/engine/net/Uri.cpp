#include "engine/net/Uri.h"

#include "engine/text/Utf.h"

#include <curl/curl.h>

namespace Engine {

std::string Uri::Escape(std::string_view text) {
    static constexpr char Digits[] = "0123456789ABCDEF";
    std::string escaped;
    escaped.reserve(text.size());
    for (const char c : text) {
        const auto byte = static_cast<unsigned char>(c);
        const bool isAlphanumeric =
            (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z') || (c >= '0' && c <= '9');
        if (isAlphanumeric || c == '-' || c == '.' || c == '_' || c == '~')
            escaped += c;
        else
            escaped.append({'%', Digits[byte >> 4], Digits[byte & 15]});
    }
    return escaped;
}

std::string Uri::Scheme(std::string_view address) {
    const size_t end = address.find(':');
    if (end == std::string_view::npos) return {};
    const std::string scheme = LowerCase(address.substr(0, end));
    for (const char c : scheme) {
        const bool isAllowed =
            (c >= 'a' && c <= 'z') || (c >= '0' && c <= '9') || c == '+' || c == '-' || c == '.';
        if (!isAllowed) return {}; // the colon belongs to something else
    }
    return scheme;
}

bool Uri::IsLoopback(const std::string& address) {
    const std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> parts(curl_url(), curl_url_cleanup);
    char* text = nullptr;
    if (curl_url_set(parts.get(), CURLUPART_URL, address.c_str(), 0) != CURLUE_OK ||
        curl_url_get(parts.get(), CURLUPART_HOST, &text, 0) != CURLUE_OK)
        return false;
    const std::string host = text;
    curl_free(text);
    // The parser has already converted every notation of an IPv4 address to dotted decimal.
    const bool isNumber = host.find_first_not_of("0123456789.") == std::string::npos;
    return host == "localhost" || host == "[::1]" || (isNumber && host.starts_with("127."));
}

} // namespace Engine
