#include "engine/Log.h"

#include <cstdio>
#include <unistd.h>

namespace Engine {
namespace {

bool s_enabled = true;
Log::Listener s_listener = nullptr;
void* s_context = nullptr;

std::string WithoutColourTags(std::string_view message) {
    std::string plain;
    plain.reserve(message.size());
    while (!message.empty()) {
        if (message.starts_with("<color=") || message.starts_with("</color>")) {
            const size_t end = message.find('>');
            if (end != std::string_view::npos) {
                message.remove_prefix(end + 1);
                continue;
            }
        }
        plain += message.front();
        message.remove_prefix(1);
    }
    return plain;
}

void Write(LogLevel level, std::string_view message) {
    if (s_listener) s_listener(level, message, s_context);
    if (!s_enabled) return;
    static const bool colours = isatty(fileno(stderr));
    static constexpr const char* Names[] = {"debug", "warning", "error"};
    static constexpr const char* Starts[] = {"", "\x1b[33m", "\x1b[31m"};
    const std::string plain = WithoutColourTags(message);
    const int index = static_cast<int>(level);
    std::fprintf(stderr, "%s%s: %s%s\n", colours ? Starts[index] : "", Names[index], plain.c_str(),
                 colours ? "\x1b[0m" : "");
}

} // namespace

void Log::Debug(std::string_view message) {
    Write(LogLevel::Debug, message);
}
void Log::Warning(std::string_view message) {
    Write(LogLevel::Warning, message);
}
void Log::Error(std::string_view message) {
    Write(LogLevel::Error, message);
}
void Log::SetEnabled(bool enabled) {
    s_enabled = enabled;
}

bool Log::IsHeard() {
    return s_enabled || s_listener;
}

void Log::SetListener(Listener listener, void* context) {
    s_listener = listener;
    s_context = context;
}

} // namespace Engine
