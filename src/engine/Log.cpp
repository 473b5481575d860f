#include "engine/Log.h"

#include <cstdio>
#include <fcntl.h>
#include <string>
#include <unistd.h>

namespace Engine {
namespace {

bool s_enabled = true;
Log::Listener s_listener = nullptr;
void* s_context = nullptr;
std::FILE* s_terminal = nullptr; // set while stderr goes to a file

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

void WriteTo(std::FILE* stream, LogLevel level, const std::string& text) {
    // Both in the order of LogLevel.
    static constexpr const char* Names[] = {"debug: ", "warning: ", "error: "};
    static constexpr const char* Colours[] = {"", "\x1b[33m", "\x1b[31m"};
    constexpr const char* UsualColour = "\x1b[0m";
    const int index = static_cast<int>(level);
    std::string line = Names[index] + text;
    const bool hasColour = *Colours[index] != '\0';
    if (hasColour && isatty(fileno(stream))) line = Colours[index] + line + UsualColour;
    line += '\n';
    std::fputs(line.c_str(), stream);
}

void Write(LogLevel level, std::string_view message) {
    if (s_listener) s_listener(level, message, s_context);
    if (!s_enabled) return;
    const std::string text = WithoutColourTags(message);
    WriteTo(stderr, level, text);
    if (s_terminal && level == LogLevel::Error) WriteTo(s_terminal, level, text);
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

bool Log::IsActive() {
    return s_enabled || s_listener;
}

void Log::SetListener(Listener listener, void* context) {
    s_listener = listener;
    s_context = context;
}

LogFile::LogFile(const std::filesystem::path& folder) {
    if (!isatty(STDERR_FILENO)) return; // the log already goes elsewhere
    const std::string path = folder / "log";
    std::rename(path.c_str(), (path + ".old").c_str());
    const int file = open(path.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_APPEND | O_CLOEXEC, 0600);
    if (file < 0) return; // keeps logging to the terminal
    s_terminal = fdopen(fcntl(STDERR_FILENO, F_DUPFD_CLOEXEC, 0), "w");
    std::setvbuf(s_terminal, nullptr, _IONBF, 0); // so that a crash loses no lines
    dup2(file, STDERR_FILENO);
    close(file);
}

LogFile::~LogFile() {
    if (!s_terminal) return;
    dup2(fileno(s_terminal), STDERR_FILENO);
    std::fclose(std::exchange(s_terminal, nullptr));
}

} // namespace Engine
