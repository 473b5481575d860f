#include "server/ServerClock.h"

#include <ctime>

namespace Server {

namespace {

constexpr int64_t JapanAheadOfGreenwich = 9 * Hour;
constexpr const char* Format = "%Y%m%d%H%M%S";

int64_t DaysSince1970(int64_t time) {
    return (time + JapanAheadOfGreenwich) / Day;
}

bool LiesWithin(const std::string& from, const std::string& now, const std::string& to) {
    return from <= now && (to.empty() || now <= to);
}

} // namespace

int64_t ServerClock::Now() const {
    return (m_moment != 0 ? m_moment.load() : std::time(nullptr)) + m_ahead;
}

std::string ServerClock::DateText(int64_t time) {
    const std::time_t wall = time + JapanAheadOfGreenwich;
    std::tm parts{};
    gmtime_r(&wall, &parts);
    char text[32];
    return {text, std::strftime(text, sizeof text, Format, &parts)};
}

int ServerClock::Weekday() const {
    return static_cast<int>((DaysSince1970(Now()) + 4) % 7); // 1970 began on a Thursday
}

bool ServerClock::IsDayOfWeek(int day) const {
    constexpr int everyDay = 9;
    return day == everyDay || day == Weekday();
}

bool ServerClock::IsWithin(const std::string& from, const std::string& to) const {
    return LiesWithin(from, DateText(), to);
}

bool ServerClock::IsWithinHours(const std::string& from, const std::string& to) const {
    return LiesWithin(from, DateText().substr(DayLength), to);
}

int64_t ServerClock::WeekStart(int64_t time) {
    const int64_t days = DaysSince1970(time);
    const int64_t daysSinceMonday = (days + 3) % 7; // 1970 began on a Thursday
    return (days - daysSinceMonday) * Day - JapanAheadOfGreenwich;
}

int64_t ServerClock::ReadDate(const std::string& text) {
    std::tm parts{};
    const char* end = strptime(text.c_str(), Format, &parts);
    return end && *end == '\0' ? timegm(&parts) - JapanAheadOfGreenwich : 0;
}

} // namespace Server
