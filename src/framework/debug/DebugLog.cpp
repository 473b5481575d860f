#include "framework/debug/DebugLog.h"

#include "engine/Log.h"
#include "engine/ProgramWide.h"
#include "engine/text/RichTag.h"

#include <algorithm>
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

std::vector<std::string> DebugLog::Lines(size_t most) const {
    constexpr std::array<const char*, 5> LOG_COLOR{"#808080", "#ffffff", "cyan", "yellow", "red"};
    const auto isShown = [this](const LogData& line) { return line.What >= _logLevel; };
    const auto count = static_cast<size_t>(std::ranges::count_if(_logQue, isShown));
    std::vector<std::string> lines;
    size_t number = 0;
    for (const LogData& line : _logQue) {
        if (!isShown(line)) continue;
        if (count - number <= most)
            lines.push_back(std::string("<color=") + LOG_COLOR.at(static_cast<size_t>(line.What)) + '>' +
                            std::to_string(number) + ' ' + Engine::PlainInRichText(line.Message) +
                            "</color>");
        ++number;
    }
    return lines;
}

} // namespace Core
