#pragma once

#include <filesystem>
#include <string_view>

namespace Engine {

// The one log. Messages may carry colour tags, which are left out.
enum class LogLevel { Debug, Warning, Error };

struct Log {
    static void Debug(std::string_view message);
    static void Warning(std::string_view message);
    static void Error(std::string_view message);

    // Off silences everything, as players' builds do.
    static void SetEnabled(bool enabled);
    static bool IsHeard(); // else a long line needn't be written in the first place

    // Tests and tools listen here: called for each line, even while the log is off.
    using Listener = void (*)(LogLevel level, std::string_view message, void* context);
    static void SetListener(Listener listener, void* context);
};

// Who starts the program on a terminal hears of errors alone while this lives. All that is logged, and what
// libraries say, goes into the file "log" of that folder, whose last one is kept as "log.old". Without a
// terminal the log goes to the error stream as ever.
class LogFile {
public:
    explicit LogFile(const std::filesystem::path& folder);
    ~LogFile();
    LogFile(const LogFile&) = delete;
    LogFile& operator=(const LogFile&) = delete;
};

} // namespace Engine
