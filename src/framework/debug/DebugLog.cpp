#include "framework/debug/DebugLog.h"

#include "engine/Log.h"
#include "engine/ProgramWide.h"
#include "engine/text/RichTag.h"

#include <array>

namespace Core {

DebugLog& DebugLog::Instance() {
    static Engine::ProgramWide<DebugLog> s_instance;
    return s_instance.Get();
}

void DebugLog::_Push(Level level, std::string message, bool isConsole) {
    if (isConsole) {
        if (level == Level::Error)
            Engine::Log::Error(message);
        else if (level == Level::Warning)
            Engine::Log::Warning(message);
        else
            Engine::Log::Debug(message);
    }
    if (_logQue.size() >= LOG_MAX) _logQue.pop_front();
    _logQue.push_back({level, std::move(message)});
}

void DebugLog::NextLevel() {
    _logLevel = static_cast<Level>((static_cast<int32_t>(_logLevel) + 1) % static_cast<int32_t>(Level::Max));
}

std::vector<std::string> DebugLog::Lines() const {
    constexpr std::array<const char*, 5> LOG_COLOR{"#808080", "#ffffff", "cyan", "yellow", "red"};
    std::vector<std::string> lines;
    for (const LogData& line : _logQue) {
        if (line.What < _logLevel) continue;
        lines.push_back(std::string("<color=") + LOG_COLOR.at(static_cast<size_t>(line.What)) + '>' +
                        std::to_string(lines.size()) + ' ' + Engine::PlainInRichText(line.Message) +
                        "</color>");
    }
    return lines;
}

} // namespace Core
