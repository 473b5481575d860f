#include "server/players/RaidCalendar.h"

namespace Server {

namespace {

constexpr int64_t Hour = 3600, Day = 24 * Hour, Week = 7 * Day;
constexpr int64_t FirstMonday = 4 * Day - 9 * Hour; // the first in 1970, Japanese time

int NumberOf(int64_t from) { // unique, as no two raids begin in the same hour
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
    const int64_t monday = now - (now - FirstMonday) % Week, sunday = monday + 6 * Day;
    if ((monday - FirstMonday) / Week % 2 == 0)
        return {RaidType::Alone, NumberOf(monday), monday, monday, monday + Week - 1, monday + Week - 1};
    return {RaidType::InTeams, NumberOf(monday),  monday,
            monday + 2 * Day,  sunday - 3 * Hour, monday + Week - 1};
}

void RaidCalendar::Hold(RaidType type, RaidMoment moment, int64_t now) {
    const int64_t sinceEntry[]{Hour, 2 * Day, 2 * Day, 5 * Day + Hour, 6 * Day};
    const int64_t entry = now - sinceEntry[static_cast<int>(moment)];
    const std::lock_guard lock(m_mutex);
    m_held = {type, NumberOf(now) + ++m_switches, entry, entry + Day, entry + 5 * Day, entry + Week};
    m_held->IsAllDay = moment != RaidMoment::Wait;
}

void RaidCalendar::Release() {
    const std::lock_guard lock(m_mutex);
    m_held.reset();
}

} // namespace Server
