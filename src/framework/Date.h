#pragma once

// The game does not use this file yet.

#include "engine/text/DateTime.h"
#include "framework/WeekType.h"

#include <compare>
#include <optional>
#include <string>
#include <string_view>

namespace Core {

// A date and time. Now is the device's time, or the server's after SetServerTime; the game's own periods use
// ServerTimer instead. An absent date is an empty std::optional, which is earlier than any other.
class Date {
public:
    using Optional = std::optional<Date>;

    Date(); // now
    explicit Date(int64_t ticks) : m_date{ticks} {}
    explicit Date(Engine::DateTime date) : m_date(date) {}
    static Date Now() { return Date(); }
    static void SetServerTime(std::string_view dateStr);

    // Empty if the text is empty or does not match the format; a mismatch is logged.
    static Optional Parse(std::string_view dateStr, std::string_view fmt = {});
    std::string ToString(std::string_view format = {}) const;
    Engine::DateTime ToDateTime() const { return m_date; }
    int64_t Ticks() const { return m_date.Ticks; }
    WeekType DayOfWeek() const { return static_cast<WeekType>(m_date.DayOfWeek()); }

    // These modify the date in place.
    void SetTime(int32_t hour, int32_t min, int32_t sec);
    Date& AddSeconds(double seconds);
    Date& AddTicks(int64_t ticks);

    friend auto operator<=>(const Date&, const Date&) = default;
    // An absent date counts as 0 ticks.
    friend Engine::TimeSpan operator-(const Date& a, const Optional& b) {
        return {a.Ticks() - (b ? b->Ticks() : 0)};
    }
    static float GetTimeDiffToSeconds(const Date& a, const Optional& b);

    // Whether now is within the period. Its start is included, its end is not. An absent bound is open.
    static bool WithinPeriod(std::string_view fromDateStr, std::string_view toDateStr);
    static bool WithinPeriod(const Optional& fromDt, const Optional& toDt);
    // Returns the next date after curTime at that time of day.
    static Optional GetUpcomingTime(const Optional& curTime, int32_t hour, int32_t min, int32_t sec);

    // Returns how long ago it was: 3日前, 5時間前, 0分前; empty for the future.
    static std::string GetTimeSpanString(const Date& dt) { return GetTimeSpanString(Now() - dt); }
    static std::string GetTimeSpanString(Engine::TimeSpan span);

private:
    Engine::DateTime m_date;
};

} // namespace Core
