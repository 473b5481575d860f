#include "server/players/RaidCalendar.h"

#include "server/ServerClock.h"

#include <gtest/gtest.h>

namespace Server {
namespace {

TEST(RaidCalendarTest, RaidTypesAlternateWeekly) {
    const RaidCalendar calendar;
    const auto at = [&](const char* date) { return calendar.At(ServerClock::ReadDate(date)); };
    const RaidPeriod monday = at("20261221000000"), sunday = at("20261227235959"),
                     next = at("20261228000000");
    EXPECT_EQ(monday.Id, sunday.Id);
    EXPECT_NE(monday.Id, next.Id);
    EXPECT_NE(monday.Type, next.Type);
    EXPECT_EQ(monday.Type, at("20270104000000").Type);
    const RaidPeriod& teams = monday.Type == RaidType::InTeams ? monday : next;
    EXPECT_LT(teams.EntryFrom, teams.From);
    EXPECT_LT(teams.To, teams.ToEnd);
}

} // namespace
} // namespace Server
