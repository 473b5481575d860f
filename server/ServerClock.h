#pragma once

#include <atomic>
#include <cstdint>
#include <string>

namespace Server {

// The time that the server lives by: this machine's, unless it is told otherwise.
class ServerClock {
public:
    explicit ServerClock(int64_t now = 0) {
        if (now != 0) Advance(now - Now());
    }

    // Seconds since 1970, as tokens and codes expire by.
    int64_t Now() const;

    // For a game whose own time runs faster, which calls it with each of its frames: from then on the clock
    // stands still in between. Else it would go back whenever this machine's seconds are ahead.
    void SetNow(int64_t time) { m_moment = time - m_ahead; }
    void Advance(int64_t seconds) { m_ahead += seconds; }

    // The wall clock in Japan as records hold it, "yyyyMMddHHmmss", whatever this machine's own zone.
    static std::string DateText(int64_t time);
    std::string DateText() const { return DateText(Now()); }
    std::string Today() const { return DateText().substr(0, 8); } // "yyyyMMdd"
    int Weekday() const;                                          // there; 0 is Sunday

    // Whether it is that time now: from date to date, from hour to hour of a day ("180000"). Both ends belong
    // to it, and an empty one is open.
    bool IsWithin(const std::string& from, const std::string& to) const;
    bool IsWithinHours(const std::string& from, const std::string& to) const;

    // Midnight there before the Monday of that moment's week, which ends with its Sunday.
    static int64_t WeekStart(int64_t time);

    // The moment that such a text names; 0 for an empty or broken one.
    static int64_t ReadDate(const std::string& text);

private:
    std::atomic<int64_t> m_ahead = 0;
    std::atomic<int64_t> m_moment = 0; // 0: this machine's time
};

} // namespace Server
