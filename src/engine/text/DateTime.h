#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

constexpr int64_t TicksPerSecond = 10'000'000; // a tick is 100 nanoseconds

// A duration. Its parts are truncated towards zero and keep its sign: -90 s is -1 minute and -30 seconds.
struct TimeSpan {
    int64_t Ticks = 0;

    static TimeSpan OfSeconds(double seconds);
    static TimeSpan OfMinutes(double minutes) { return OfSeconds(minutes * 60); }
    static TimeSpan OfDays(double days) { return OfSeconds(days * 86400); }

    int32_t Days() const { return static_cast<int32_t>(Ticks / TicksPerSecond / 86400); }
    int32_t Hours() const { return static_cast<int32_t>(Ticks / TicksPerSecond / 3600 % 24); }
    int32_t Minutes() const { return static_cast<int32_t>(Ticks / TicksPerSecond / 60 % 60); }
    int32_t Seconds() const { return static_cast<int32_t>(Ticks / TicksPerSecond % 60); }

    double TotalMilliseconds() const { return TotalSeconds() * 1000; }
    double TotalSeconds() const { return static_cast<double>(Ticks) / TicksPerSecond; }
    double TotalMinutes() const { return TotalSeconds() / 60; }
    double TotalHours() const { return TotalSeconds() / 3600; }
    double TotalDays() const { return TotalSeconds() / 86400; }

    friend TimeSpan operator+(TimeSpan a, TimeSpan b) { return {a.Ticks + b.Ticks}; }
    friend TimeSpan operator-(TimeSpan a, TimeSpan b) { return {a.Ticks - b.Ticks}; }
    friend auto operator<=>(TimeSpan, TimeSpan) = default;
};

// A date and time of day without a time zone, stored as ticks since the start of the year 1. The last year is
// 9999; arithmetic that leaves this range throws std::out_of_range.
//
// Patterns are made of yyyy, MM, M, dd, d, HH, H, mm, m, ss, s and ddd (日 to 土); any other character stands
// for itself.
struct DateTime {
    int64_t Ticks = 0;

    static DateTime Of(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);

    // The device's date and time, in its own time zone. For what the server decides, use the server's clock.
    static DateTime DeviceNow();
    static DateTime DeviceTimeOfUnix(int64_t seconds);
    static DateTime UtcOfUnix(int64_t seconds);

    // The whole text must match the pattern. Parts that the pattern leaves out default to midnight on the
    // first of January of the year 1. Parse throws FormatError where TryParse returns nullopt.
    static DateTime Parse(std::string_view text, std::string_view pattern);
    static std::optional<DateTime> TryParse(std::string_view text, std::string_view pattern);
    std::string ToString(std::string_view pattern) const;

    int32_t Year() const;
    int32_t Month() const;
    int32_t Day() const;
    int32_t Hour() const { return TimeOfDay().Hours(); }
    int32_t Minute() const { return TimeOfDay().Minutes(); }
    int32_t Second() const { return TimeOfDay().Seconds(); }
    int32_t DayOfWeek() const; // Sunday is 0
    DateTime Date() const { return {Ticks - TimeOfDay().Ticks}; }
    TimeSpan TimeOfDay() const { return {Ticks % (86400 * TicksPerSecond)}; }

    DateTime AddSeconds(double seconds) const { return *this + TimeSpan::OfSeconds(seconds); }
    DateTime AddMinutes(double minutes) const { return *this + TimeSpan::OfMinutes(minutes); }
    DateTime AddDays(double days) const { return *this + TimeSpan::OfDays(days); }
    DateTime AddMonths(int months) const; // the 31st becomes the last day of a shorter month

    friend DateTime operator+(DateTime date, TimeSpan span);
    friend DateTime operator-(DateTime date, TimeSpan span) { return date + TimeSpan{-span.Ticks}; }
    friend TimeSpan operator-(DateTime a, DateTime b) { return {a.Ticks - b.Ticks}; }
    friend auto operator<=>(DateTime, DateTime) = default;
};

} // namespace Engine
