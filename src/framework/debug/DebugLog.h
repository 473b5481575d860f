#pragma once

#include <cstdint>
#include <string>

namespace Core {

// For developers: the latest lines of a log that DebugWindow shows inside the game.
class DebugLog {
public:
    enum class Level : int32_t { Verbose, Debug, Information, Warning, Error, Max };
    static constexpr size_t LOG_MAX = 2000;

    // With isConsole, the message also goes to the console.
    static void V(std::string message, bool isConsole);
    static void D(std::string message, bool isConsole);
    static void I(std::string message, bool isConsole);
    static void W(std::string message, bool isConsole);
    static void E(std::string message, bool isConsole);
    static void ClearLog();

    // The lowest level that is shown. ShowNextLevel goes one level up, and from the last to the first.
    static Level ShownLevel();
    static void ShowNextLevel();

    // Returns the shown lines, numbered from 0, each in the colour of its level.
    static std::string ShownText();
    // Counts the changes to the shown text.
    static int64_t Changes();

private:
    static void Push(Level level, std::string message, bool isConsole);
};

} // namespace Core
