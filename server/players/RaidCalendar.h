#pragma once

#include <cstdint>
#include <mutex>
#include <optional>

namespace Server {

enum class RaidType { Alone = 1, InTeams = 2 };

// Where a raid stands. One in which each fights alone has no entry and no count at its end.
enum class RaidMoment { Entry, Wait, Battle, Result, End };

struct RaidPeriod {
    RaidType Type{};
    int Id{}; // no other raid has it
    int64_t EntryFrom{}, From{}, To{}, ToEnd{};
    std::optional<bool>
        IsAllDay{}; // the boss appears from morning till night, or not today; else by its table
};

// Which raid is on. They take turns, from Monday to Sunday: a week alone, a week in teams with two days to
// choose one. A switch holds one where it is wanted:
//
//     server.Raids().Hold(RaidType::InTeams, RaidMoment::Result, server.Clock().Now());
class RaidCalendar {
public:
    static const RaidCalendar& Usual(); // whom no switch holds

    RaidPeriod At(int64_t now) const;

    void Hold(RaidType type, RaidMoment moment, int64_t now); // it begins anew, and then time runs on
    void Release();

private:
    mutable std::mutex m_mutex;
    std::optional<RaidPeriod> m_held;
    int m_switches = 0;
};

} // namespace Server
