#include "engine/text/DateTime.h"

#include "engine/text/Format.h"
#include "engine/time/Clock.h"

#include <chrono>
#include <cmath>
#include <ctime>
#include <stdexcept>

namespace Engine {
namespace {

constexpr int64_t TicksPerDay = 86400 * TicksPerSecond;
constexpr int64_t DaysBefore1970 = 719162;
constexpr int64_t EndOfYear9999 = 3652059 * TicksPerDay;

DateTime Checked(int64_t ticks) {
    if (ticks < 0 || ticks >= EndOfYear9999)
        throw std::out_of_range("the date is outside the years 1 to 9999");
    return {ticks};
}

std::chrono::year_month_day CalendarDay(DateTime date) {
    const auto days = static_cast<int>(date.Ticks / TicksPerDay - DaysBefore1970);
    return std::chrono::sys_days(std::chrono::days(days));
}

DateTime OfCalendarDay(std::chrono::year_month_day day) {
    return Checked((std::chrono::sys_days(day).time_since_epoch().count() + DaysBefore1970) * TicksPerDay);
}

// The next piece of a pattern: either a part of the date, such as yyyy, or a single literal byte.
struct Piece {
    char Part = 0; // the part's letter; 0 for a literal byte
    size_t Length = 1;

    bool IsDayName() const { return Part == 'd' && Length == 3; }
};

Piece NextPiece(std::string_view pattern) {
    for (const std::string_view part : {"yyyy", "MM", "M", "ddd", "dd", "d", "HH", "H", "mm", "m", "ss", "s"})
        if (pattern.starts_with(part)) return {part.front(), part.size()};
    return {};
}

constexpr std::string_view DayNames[] = {"日", "月", "火", "水", "木", "金", "土"};

// Removes a day's name from the start of the text. False when there is none.
bool TakeDayName(std::string_view& text) {
    for (const std::string_view name : DayNames)
        if (text.starts_with(name)) {
            text.remove_prefix(name.size());
            return true;
        }
    return false;
}

// Removes a number from the start of the text. One that needs only one digit may have two.
std::optional<int> TakeNumber(std::string_view& text, size_t leastDigits) {
    const size_t mostDigits = std::max<size_t>(leastDigits, 2);
    size_t digits = 0;
    int number = 0;
    while (digits < mostDigits && digits < text.size() && text[digits] >= '0' && text[digits] <= '9')
        number = number * 10 + (text[digits++] - '0');
    if (digits < leastDigits) return {};
    text.remove_prefix(digits);
    return number;
}

} // namespace

TimeSpan TimeSpan::OfSeconds(double seconds) {
    return {std::llround(seconds * TicksPerSecond)};
}

DateTime DateTime::Of(int year, int month, int day, int hour, int minute, int second) {
    const std::chrono::year_month_day calendarDay{std::chrono::year(year),
                                                  std::chrono::month(static_cast<unsigned>(month)),
                                                  std::chrono::day(static_cast<unsigned>(day))};
    const bool isTime = hour >= 0 && hour < 24 && minute >= 0 && minute < 60 && second >= 0 && second < 60;
    if (year < 1 || year > 9999 || !calendarDay.ok() || !isTime)
        throw std::out_of_range("invalid date or time");
    return {OfCalendarDay(calendarDay).Ticks + ((hour * 60 + minute) * 60 + second) * TicksPerSecond};
}

DateTime DateTime::DeviceNow() {
    const int64_t milliseconds = Clock::DeviceMilliseconds();
    return {DeviceTimeOfUnix(milliseconds / 1000).Ticks + milliseconds % 1000 * (TicksPerSecond / 1000)};
}

DateTime DateTime::DeviceTimeOfUnix(int64_t seconds) {
    const std::time_t time = seconds;
    std::tm local{};
    const long offset = localtime_r(&time, &local) ? local.tm_gmtoff : 0;
    return UtcOfUnix(seconds + offset);
}

DateTime DateTime::UtcOfUnix(int64_t seconds) {
    return Checked((DaysBefore1970 * 86400 + seconds) * TicksPerSecond);
}

std::optional<DateTime> DateTime::TryParse(std::string_view text, std::string_view pattern) {
    int year = 1, month = 1, day = 1, hour = 0, minute = 0, second = 0;
    while (!pattern.empty()) {
        const char literal = pattern.front();
        const Piece piece = NextPiece(pattern);
        pattern.remove_prefix(piece.Length);
        if (!piece.Part) {
            if (!text.starts_with(literal)) return {};
            text.remove_prefix(1);
        } else if (piece.IsDayName()) {
            if (!TakeDayName(text)) return {}; // any name will do: the date itself determines the day
        } else {
            const std::optional<int> number = TakeNumber(text, piece.Length);
            if (!number) return {};
            int& part = piece.Part == 'y'   ? year
                        : piece.Part == 'M' ? month
                        : piece.Part == 'd' ? day
                        : piece.Part == 'H' ? hour
                        : piece.Part == 'm' ? minute
                                            : second;
            part = *number;
        }
    }
    if (!text.empty()) return {};
    try {
        return Of(year, month, day, hour, minute, second);
    } catch (const std::out_of_range&) {
        return {};
    }
}

DateTime DateTime::Parse(std::string_view text, std::string_view pattern) {
    if (const std::optional<DateTime> date = TryParse(text, pattern)) return *date;
    throw FormatError("\"" + std::string(text) + "\" isn't a date of the form " + std::string(pattern));
}

std::string DateTime::ToString(std::string_view pattern) const {
    std::string text;
    while (!pattern.empty()) {
        const Piece piece = NextPiece(pattern);
        if (!piece.Part) {
            text += pattern.front();
        } else if (piece.IsDayName()) {
            text += DayNames[DayOfWeek()];
        } else {
            const int32_t number = piece.Part == 'y'   ? Year()
                                   : piece.Part == 'M' ? Month()
                                   : piece.Part == 'd' ? Day()
                                   : piece.Part == 'H' ? Hour()
                                   : piece.Part == 'm' ? Minute()
                                                       : Second();
            const std::string digits = std::to_string(number);
            if (digits.size() < piece.Length) text.append(piece.Length - digits.size(), '0');
            text += digits;
        }
        pattern.remove_prefix(piece.Length);
    }
    return text;
}

int32_t DateTime::Year() const {
    return static_cast<int>(CalendarDay(*this).year());
}
int32_t DateTime::Month() const {
    return static_cast<int32_t>(static_cast<unsigned>(CalendarDay(*this).month()));
}
int32_t DateTime::Day() const {
    return static_cast<int32_t>(static_cast<unsigned>(CalendarDay(*this).day()));
}
int32_t DateTime::DayOfWeek() const {
    return static_cast<int32_t>((Ticks / TicksPerDay + 1) % 7); // the year 1 began on a Monday
}

DateTime DateTime::AddMonths(int months) const {
    std::chrono::year_month_day day = CalendarDay(*this) + std::chrono::months(months);
    if (!day.ok()) day = day.year() / day.month() / std::chrono::last;
    return OfCalendarDay(day) + TimeOfDay();
}

DateTime operator+(DateTime date, TimeSpan span) {
    return Checked(date.Ticks + span.Ticks);
}

} // namespace Engine
