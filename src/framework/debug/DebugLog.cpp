#include "framework/debug/DebugLog.h"

#include "engine/Log.h"
#include "engine/ProgramWide.h"
#include "engine/text/RichTag.h"

#include <array>
#include <deque>

namespace Core {
namespace {

struct LogData {
    DebugLog::Level Level;
    std::string Message;
};

struct Record {
    std::deque<LogData> Queue; // oldest first
    DebugLog::Level Shown = DebugLog::Level::Debug;
    int64_t Changes = 0;
};

Record& TheRecord() {
    static Engine::ProgramWide<Record> s_record;
    return s_record.Get();
}

} // namespace

void DebugLog::V(std::string message, bool isConsole) {
    Push(Level::Verbose, std::move(message), isConsole);
}
void DebugLog::D(std::string message, bool isConsole) {
    Push(Level::Debug, std::move(message), isConsole);
}
void DebugLog::I(std::string message, bool isConsole) {
    Push(Level::Information, std::move(message), isConsole);
}
void DebugLog::W(std::string message, bool isConsole) {
    Push(Level::Warning, std::move(message), isConsole);
}
void DebugLog::E(std::string message, bool isConsole) {
    Push(Level::Error, std::move(message), isConsole);
}

void DebugLog::Push(Level level, std::string message, bool isConsole) {
    if (isConsole) {
        if (level == Level::Error)
            Engine::Log::Error(message);
        else if (level == Level::Warning)
            Engine::Log::Warning(message);
        else
            Engine::Log::Debug(message);
    }
    Record& record = TheRecord();
    if (record.Queue.size() >= LOG_MAX) record.Queue.pop_front();
    record.Queue.push_back({level, std::move(message)});
    ++record.Changes;
}

void DebugLog::ClearLog() {
    TheRecord().Queue.clear();
    ++TheRecord().Changes;
}

DebugLog::Level DebugLog::ShownLevel() {
    return TheRecord().Shown;
}

void DebugLog::ShowNextLevel() {
    Record& record = TheRecord();
    record.Shown =
        static_cast<Level>((static_cast<int32_t>(record.Shown) + 1) % static_cast<int32_t>(Level::Max));
    ++record.Changes;
}

std::string DebugLog::ShownText() {
    constexpr std::array LOG_COLOR{"#808080", "white", "cyan", "yellow", "red"}; // in the order of Level
    std::string text;
    int32_t number = 0;
    for (const LogData& line : TheRecord().Queue) {
        if (line.Level < TheRecord().Shown) continue;
        if (number > 0) text += '\n';
        text += std::string("<color=") + LOG_COLOR.at(static_cast<size_t>(line.Level)) + '>' +
                std::to_string(number) + ' ' + Engine::EscapeRichText(line.Message) + "</color>";
        ++number;
    }
    return text;
}

int64_t DebugLog::Changes() {
    return TheRecord().Changes;
}

} // namespace Core
