#include "network/requests/ReplyLog.h"

#include "engine/Log.h"

namespace Core::Network {
namespace {

constexpr size_t LongestLine = 2000;

constexpr std::string_view Secrets[] = {
    "token",         "secret",    "accessToken",  "accessSecret", "requestToken",
    "requestSecret", "userToken", "onetimeToken", "password",
};

std::string Shorten(std::string text) {
    if (text.size() <= LongestLine) return text;
    size_t end = LongestLine;
    while (end > 0 && (static_cast<unsigned char>(text[end]) & 0xC0) == 0x80) --end;
    return text.substr(0, end) + "... (" + std::to_string(text.size()) + " bytes)";
}

} // namespace

void LogReply(const std::string& name, const Engine::Json& reply) {
    if (!Engine::Log::IsHeard()) return;
    std::string text;
    if (!name.starts_with("account"))
        for (const auto& [key, value] : reply.Members()) {
            const bool isSecret = std::find(std::begin(Secrets), std::end(Secrets), key) != std::end(Secrets);
            if (text.size() > LongestLine) break;
            text += "\n  " + key + ": " + (isSecret ? "..." : Shorten(value.ToText()));
        }
    Engine::Log::Warning("<color=yellow>Server Response\n" + name + "</color>" + Shorten(text));
}

} // namespace Core::Network
