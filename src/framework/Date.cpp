#include "framework/Date.h"

#include "engine/Log.h"
#include "engine/ProgramWide.h"
#include "engine/text/Format.h"
#include "engine/time/Clock.h"
#include "framework/GameConfig.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"

namespace Core {
namespace {

struct ServerDate {
    std::optional<Engine::DateTime> Date;
    double SetAt = 0; // real seconds
};

ServerDate& LastServerDate() {
    static Engine::ProgramWide<ServerDate> s_date;
    return s_date.Get();
}

std::string_view FormatOrDefault(std::string_view format) {
    if (!format.empty()) return format;
    const Engine::Ref<GameConfig> config = Library<GameConfig>();
    return config ? config->DefaultDateFormat() : GameConfig().DefaultDateFormat();
}

} // namespace

Date::Date() {
    const ServerDate& server = LastServerDate();
    m_date = server.Date ? server.Date->AddSeconds(Engine::Clock::RealSeconds() - server.SetAt)
                         : Engine::DateTime::DeviceNow();
}

void Date::SetServerTime(std::string_view dateStr) {
    if (const Optional date = Parse(dateStr)) LastServerDate() = {date->m_date, Engine::Clock::RealSeconds()};
}

Date::Optional Date::Parse(std::string_view dateStr, std::string_view fmt) {
    if (dateStr.empty()) return {};
    const std::string_view format = FormatOrDefault(fmt);
    try {
        return Date(Engine::DateTime::Parse(dateStr, format));
    } catch (const Engine::FormatError& error) {
        Engine::Log::Error(Engine::Format("ParseDateTime({0}, {1}): {2}", dateStr, format, error.what()));
        return {};
    }
}

std::string Date::ToString(std::string_view format) const {
    return m_date.ToString(FormatOrDefault(format));
}

void Date::SetTime(int32_t hour, int32_t min, int32_t sec) {
    m_date = Engine::DateTime::Of(m_date.Year(), m_date.Month(), m_date.Day(), hour, min, sec);
}

Date& Date::AddSeconds(double seconds) {
    m_date = m_date.AddSeconds(seconds);
    return *this;
}

Date& Date::AddTicks(int64_t ticks) {
    m_date = m_date + Engine::TimeSpan{ticks};
    return *this;
}

float Date::GetTimeDiffToSeconds(const Date& a, const Optional& b) {
    return static_cast<float>((a - b).TotalSeconds());
}

bool Date::WithinPeriod(std::string_view fromDateStr, std::string_view toDateStr) {
    return WithinPeriod(Parse(fromDateStr), Parse(toDateStr));
}

bool Date::WithinPeriod(const Optional& fromDt, const Optional& toDt) {
    const Date now;
    return (!fromDt || *fromDt <= now) && (!toDt || now < *toDt);
}

Date::Optional Date::GetUpcomingTime(const Optional& curTime, int32_t hour, int32_t min, int32_t sec) {
    if (!curTime) return {};
    Date candidate = *curTime;
    candidate.SetTime(hour, min, sec);
    return *curTime >= candidate ? Date(candidate.m_date.AddDays(1)) : candidate;
}

std::string Date::GetTimeSpanString(Engine::TimeSpan span) {
    return ServerTimer::GetTimeSpanString(span);
}

} // namespace Core
