#pragma once

#include "engine/text/DateTime.h"
#include "framework/SimpleSingleTone.h"
#include "framework/WeekType.h"

#include <string>
#include <string_view>

namespace Core {

// The game's current time: the server's date from its last reply, plus the time that has passed since. Dates
// are texts like 20240131120000, times of day like 120000; any other text throws Engine::FormatError. Days,
// minutes and seconds are truncated to whole numbers.
class ServerTimer : public SimpleSingleTone<ServerTimer> {
    COMPONENT(ServerTimer)
public:
    using DateTime = Engine::DateTime;
    using TimeSpan = Engine::TimeSpan;

    static constexpr std::string_view DefaultDateFormat = "yyyyMMddHHmmss";
    static constexpr std::string_view DefaultDayAndTimeFormat = "MM/dd HH:mm";
    static constexpr std::string_view DefaultDateAndDayTimeFormat = "yyyy/MM/dd（ddd）HH:mm";
    static constexpr std::string_view DefaultDateAndDayTimeFormatB = "yyyy/MM/dd HH:mm";

    void OnCreated() override; // starts with the device's date

    // The clock. An empty text sets it to the device's date.
    void SetServerTime(std::string_view text);
    void SetServerTime(DateTime date);
    void SetServerRealtimeSinceStartup(double seconds) { m_serverRealtimeSinceStartup = seconds; }
    double GetServerRealtimeSinceStartup() const { return m_serverRealtimeSinceStartup; }
    DateTime GetServerTimeNow() const;
    // Treats the server's local time as UTC, so compare it only with other results of this method.
    int64_t GetServerTimeNowUnixTime() const;
    int32_t GetServerTimeDayOfWeek() const { return GetServerTimeNow().DayOfWeek(); }
    WeekType GetServerTimeDayOfWeekType() const { return static_cast<WeekType>(GetServerTimeDayOfWeek()); }
    std::string GetServerTimeDayOfWeekString() const { return ToString("ddd"); }
    std::string ToString(std::string_view format = DefaultDateFormat) const;

    // Whether now is within the period. Both ends belong to it, and an empty end is open. A period of the day
    // that ends before it starts never matches.
    bool IsValidityDateTime(std::string_view from, std::string_view to) const;
    bool IsValidityTime(std::string_view from, std::string_view to) const;
    bool IsValidityDayOfWeek(WeekType weekType) const;
    bool IsBeforeCurrentDate(std::string_view date, std::string_view format) const; // that day is over
    bool IsToday(std::string_view date) const;
    bool IsAfterCurrentHour(std::string_view time) const; // that time today is still to come

    // Return the time left until midnight, and until the first of the next month.
    TimeSpan GetRestNextLineTime() const;
    TimeSpan GetRestNextMonthLineTime() const;

    static TimeSpan GetRestTime(DateTime from, DateTime to) { return to - from; }
    // If from is empty, counts from now.
    TimeSpan GetRestTime(std::string_view from, std::string_view to,
                         std::string_view format = DefaultDateFormat) const;
    // If to is more than a second earlier than from, it is taken as a time of the next day.
    static TimeSpan GetRestTimeWithNextDay(std::string_view from, std::string_view to,
                                           std::string_view format);
    // Returns the seconds left in a running period; 0 outside it and at its ends.
    int32_t GetBetweenSecond(std::string_view start, std::string_view end) const;
    int32_t GetBetweenSecond(std::string_view start, int32_t intervalSeconds) const;
    // Return the seconds until that time today, and the minutes until that date; 0 if it has passed.
    int32_t GetRemainderSec(std::string_view time) const;
    int32_t GetRemainderMin(std::string_view date) const;
    // Returns the seconds since that date.
    int32_t GetElapsedTime(std::string_view date) const;

    // Conversions
    static DateTime Parse(std::string_view date) { return DateTime::Parse(date, DefaultDateFormat); }
    DateTime ConvertHHmmssToDateTime(std::string_view time) const; // that time of today
    static std::string AddMinutesTo(std::string_view date, int32_t minutes);
    static std::string ConvertToMMddHHmm(std::string_view date); // 1月31日12:00
    static std::string GetStringDateSpecifiedFormat(std::string_view date, std::string_view format,
                                                    std::string_view resultFormat);
    static std::string GetStringDateAndTime(DateTime date) { return date.ToString("MM/dd mm:ss"); }
    static DateTime FromUnixTime(int64_t seconds) { return DateTime::DeviceTimeOfUnix(seconds); }

    // Returns how long ago it was: 3日前, 5時間前, 0分前; empty for the future.
    std::string GetTimeSpanString(DateTime date) const {
        return GetTimeSpanString(GetServerTimeNow() - date);
    }
    static std::string GetTimeSpanString(TimeSpan span);

    // Format a countdown: 25時間01分01秒, and あと1日 or 1:02:05 for a boost.
    static std::string GetCountDownRemainderTime(int32_t seconds);
    static std::string GetBoostReaminderTime(int32_t seconds);

    // Return the time left in its largest unit: あと5時間, or 開始まで5時間 if something is about to start.
    // Empty if it has passed.
    std::string GetRestNextLineTimeString() const;
    std::string GetRemainderTimeAtString(std::string_view time) const {
        return GetRemainderString(time, false);
    }
    std::string GetRemainderDateString(std::string_view date) const { return GetRemainderString(date, true); }
    std::string GetRemainderString(std::string_view text, bool isDate) const;
    std::string GetNextRemainderTimeAtString(std::string_view time) const {
        return GetNextRemainderString(time, false);
    }
    std::string GetNextRemainderDateString(std::string_view date) const {
        return GetNextRemainderString(date, true);
    }
    std::string GetNextRemainderString(std::string_view text, bool isDate) const;
    std::string GetRemainingTimeString(std::string_view date) const; // two units: あと 1日3時間

private:
    std::string LargestUnitUntil(std::string_view text, bool isDate, std::string_view introduction) const;

    DateTime m_serverTime;
    double m_serverRealtimeSinceStartup = 0;
};

} // namespace Core
