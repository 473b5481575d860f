#pragma once

#include "engine/Math.h"

#include <cstdint>
#include <deque>
#include <string>
#include <vector>

namespace Core {

// For developers: the last lines of a log that is shown in the game itself, by DebugWindow.
class DebugLog {
public:
    enum class Level : int32_t { Verbose, Debug, Information, Warning, Error, Max };
    static constexpr size_t LOG_MAX = 2000;

    static DebugLog& Instance();

    // On the console too, where wanted.
    void V(std::string message, bool isConsole = false) {
        _Push(Level::Verbose, std::move(message), isConsole);
    }
    void D(std::string message, bool isConsole = false) {
        _Push(Level::Debug, std::move(message), isConsole);
    }
    void I(std::string message, bool isConsole = false) {
        _Push(Level::Information, std::move(message), isConsole);
    }
    void W(std::string message, bool isConsole = false) {
        _Push(Level::Warning, std::move(message), isConsole);
    }
    void E(std::string message, bool isConsole = false) {
        _Push(Level::Error, std::move(message), isConsole);
    }
    void ClearLog() { _logQue.clear(); }

    // The least level that is shown, and the next one, round and round.
    Level ShownLevel() const { return _logLevel; }
    void NextLevel();

    // The last of the shown lines, numbered from 0 among all of them, each in its level's colour.
    std::vector<std::string> Lines(size_t most = LOG_MAX) const;

private:
    struct LogData {
        Level What;
        std::string Message;
    };
    void _Push(Level level, std::string message, bool isConsole);

    std::deque<LogData> _logQue;
    Level _logLevel = Level::Debug;
};

} // namespace Core
