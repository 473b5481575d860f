#pragma once

#include <filesystem>
#include <string_view>

namespace Engine {

enum class LogLevel { Debug, Warning, Error };

// The program's log. Colour tags in messages are removed.
struct Log {
    static void Debug(std::string_view message);
    static void Warning(std::string_view message);
    static void Error(std::string_view message);

    // When off, nothing is logged, as in players' builds.
    static void SetEnabled(bool enabled);
    static bool IsActive(); // if not, there is no need to compose long messages

    // For tests and tools: called for each message, even while the log is off.
    using Listener = void (*)(LogLevel level, std::string_view message, void* context);
    static void SetListener(Listener listener, void* context);
};

// While this object exists, a terminal shows only errors. Everything that is logged, also by libraries, goes
// into the file "log" in the folder; the previous file is kept as "log.old". Without a terminal, the log goes
// to the error stream as usual.
class LogFile {
public:
    explicit LogFile(const std::filesystem::path& folder);
    ~LogFile();
    LogFile(const LogFile&) = delete;
    LogFile& operator=(const LogFile&) = delete;
};

} // namespace Engine
