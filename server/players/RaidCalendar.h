#pragma once

#include <cstdint>
#include <mutex>
#include <optional>

namespace Server {

enum class RaidType { Alone = 1, InTeams = 2 };

// The phases of a raid. One that players fight alone has no Entry and no Result.
enum class RaidMoment { Entry, Wait, Battle, Result, End };

struct RaidPeriod {
    RaidType Type{};
    int Id{}; // unique among all raids
    int64_t EntryFrom{}, From{}, To{}, ToEnd{};
    std::optional<bool> IsAllDay{}; // true: open all day; false: closed; unset: the hours in its table
};

// Says which raid is on. Raids run from Monday to Sunday and alternate: one that players fight alone, then
// one in teams, with two days to choose a team. Hold() overrides the schedule with a raid in a given phase:
//
//     server.Raids().Hold(RaidType::InTeams, RaidMoment::Result, server.Clock().Now());
class RaidCalendar {
public:
    static const RaidCalendar& NormalSchedule(); // never overridden

    RaidPeriod At(int64_t now) const;

    void Hold(RaidType type, RaidMoment moment, int64_t now); // starts a new raid; time runs on from there
    void Release();

private:
    mutable std::mutex m_mutex;
    std::optional<RaidPeriod> m_held;
    int m_switches = 0;
};

} // namespace Server
