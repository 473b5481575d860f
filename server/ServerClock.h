#pragma once

#include <atomic>
#include <cstddef>
#include <cstdint>
#include <string>

namespace Server {

// In seconds
constexpr int64_t Minute = 60, Hour = 60 * Minute, Day = 24 * Hour, Week = 7 * Day;
constexpr int64_t FirstMonday = 4 * Day - 9 * Hour; // 5 January 1970, 00:00 in Japan

// The lengths of "yyyyMMdd" and "yyyyMM", with which every date begins
constexpr size_t DayLength = 8, MonthLength = 6;

// The server's clock. It shows this machine's time unless it is set or advanced.
class ServerClock {
public:
    explicit ServerClock(int64_t now = 0) {
        if (now != 0) Advance(now - Now());
    }

    // Seconds since 1970. It also decides when tokens and codes expire.
    int64_t Now() const;

    // For a game that runs faster than real time and calls this every frame. From then on the clock stands
    // still between calls: if it ticked along with this machine's clock, the next call could turn it back.
    void SetNow(int64_t time) { m_moment = time - m_ahead; }
    void Advance(int64_t seconds) { m_ahead += seconds; }

    // Local time in Japan, whatever this machine's time zone, in the records' format "yyyyMMddHHmmss".
    static std::string DateText(int64_t time);
    std::string DateText() const { return DateText(Now()); }
    std::string Today() const { return DateText().substr(0, DayLength); } // "yyyyMMdd"
    int Weekday() const;                                                  // in Japan; 0 is Sunday
    bool IsDayOfWeek(int day) const;                                      // 9 in a table means every day

    // Whether the current time is within these dates, or within these hours of the day ("180000"). Both ends
    // are included, and an empty one is open.
    bool IsWithin(const std::string& from, const std::string& to) const;
    bool IsWithinHours(const std::string& from, const std::string& to) const;

    // The start of the week that contains this time: Monday, 00:00 in Japan.
    static int64_t WeekStart(int64_t time);

    // Converts a "yyyyMMddHHmmss" text to seconds since 1970; 0 if it is empty or malformed.
    static int64_t ReadDate(const std::string& text);

private:
    std::atomic<int64_t> m_ahead = 0;
    std::atomic<int64_t> m_moment = 0; // 0: this machine's time
};

} // namespace Server
