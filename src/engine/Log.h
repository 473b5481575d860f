#pragma once

#include <string>
#include <string_view>

namespace Engine {

// The one log. Messages may carry colour tags; they are stripped unless the terminal shows colours.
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

} // namespace Engine
