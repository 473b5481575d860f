#include "server/players/RaidCalendar.h"

#include "server/ServerClock.h"

namespace Server {

namespace {

int IdOf(int64_t from) { // unique, as no two raids begin in the same hour
    return static_cast<int>(from / Hour);
}

} // namespace

const RaidCalendar& RaidCalendar::NormalSchedule() {
    static const RaidCalendar usual;
    return usual;
}

RaidPeriod RaidCalendar::At(int64_t now) const {
    const std::lock_guard lock(m_mutex);
    if (m_held) return *m_held;
    const int64_t week = (now - FirstMonday) / Week;
    const int64_t monday = FirstMonday + week * Week, sunday = monday + 6 * Day;
    const int64_t endOfWeek = monday + Week - 1;
    if (week % 2 == 0)
        return {.Type = RaidType::Alone,
                .Id = IdOf(monday),
                .EntryFrom = monday,
                .From = monday,
                .To = endOfWeek,
                .ToEnd = endOfWeek};
    return {.Type = RaidType::InTeams,
            .Id = IdOf(monday),
            .EntryFrom = monday,
            .From = monday + 2 * Day, // Wednesday
            .To = sunday - 3 * Hour,  // Saturday, 21:00
            .ToEnd = endOfWeek};
}

void RaidCalendar::Hold(RaidType type, RaidMoment moment, int64_t now) {
    // How long ago the entry began, in the order of RaidMoment. While players wait, the raid has begun, but
    // its boss is closed.
    const int64_t sinceEntry[]{Hour, 2 * Day, 2 * Day, 5 * Day + Hour, 6 * Day};
    const int64_t entry = now - sinceEntry[static_cast<int>(moment)];
    const std::lock_guard lock(m_mutex);
    ++m_switches; // makes the id unique if several raids are started within an hour
    m_held = {.Type = type,
              .Id = IdOf(now) + m_switches,
              .EntryFrom = entry,
              .From = entry + Day,
              .To = entry + 5 * Day,
              .ToEnd = entry + Week,
              .IsAllDay = moment != RaidMoment::Wait};
}

void RaidCalendar::Release() {
    const std::lock_guard lock(m_mutex);
    m_held.reset();
}

} // namespace Server
