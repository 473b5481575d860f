#pragma once

#include <cstdint>
#include <string>

namespace Core {

// For developers: the last lines of a log that is shown in the game itself, by DebugWindow.
class DebugLog {
public:
    enum class Level : int32_t { Verbose, Debug, Information, Warning, Error, Max };
    static constexpr size_t LOG_MAX = 2000;

    // On the console too, where wanted.
    static void V(std::string message, bool isConsole);
    static void D(std::string message, bool isConsole);
    static void I(std::string message, bool isConsole);
    static void W(std::string message, bool isConsole);
    static void E(std::string message, bool isConsole);
    static void ClearLog();

    // The least level that is shown, and the next one, round and round.
    static Level ShownLevel();
    static void ShowNextLevel();

    // The shown lines, counted from 0, each in its level's colour.
    static std::string ShownText();
    // How often that text has changed.
    static int64_t Changes();

private:
    static void Push(Level level, std::string message, bool isConsole);
};

} // namespace Core
