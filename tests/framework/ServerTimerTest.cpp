#include "framework/ServerTimer.h"

#include "engine/text/Format.h"
#include "engine/time/Clock.h"
#include "framework/Date.h"
#include "framework/DateStringUtils.h"

#include <gtest/gtest.h>

namespace Core {
namespace {

class ServerTimerTest : public testing::Test {
protected:
    ~ServerTimerTest() override { Engine::EndProgram(); }
    ServerTimer& m_timer = Engine::SceneObject::Make("clock").AddComponent<ServerTimer>();
};

TEST_F(ServerTimerTest, ContinuesFromTheServersTime) {
    m_timer.SetServerTime("20240131235930");
    EXPECT_EQ(m_timer.ToString(), "20240131235930");
    Engine::Clock::SetTimeScale(0);
    Engine::Clock::Advance(31);
    Engine::Clock::SetTimeScale(1);
    EXPECT_EQ(ServerTimer::Instance()->ToString("yyyy/MM/dd（ddd）HH:mm:ss"), "2024/02/01（木）00:00:01");
    m_timer.SetServerTime("19700102000000");
    EXPECT_EQ(m_timer.GetServerTimeNowUnixTime(), 86400);
    EXPECT_EQ(m_timer.GetServerTimeDayOfWeekType(), WeekType::FRIDAY);
    EXPECT_THROW(m_timer.SetServerTime("2024-01-31"), Engine::FormatError);
}

TEST_F(ServerTimerTest, Periods) {
    m_timer.SetServerTime("20240131120000");
    const struct {
        const char *From, *To;
        bool IsOpen;
    } dates[] = {
        {"", "", true},
        {"20240131120000", "", true},
        {"", "20240131120000", true},
        {"20240131120001", "", false},
        {"20240101000000", "20240131115959", false},
    };
    for (const auto& [from, to, isOpen] : dates)
        EXPECT_EQ(m_timer.IsValidityDateTime(from, to), isOpen) << from << " - " << to;
    EXPECT_TRUE(m_timer.IsValidityTime("120000", "130000"));
    EXPECT_FALSE(m_timer.IsValidityTime("220000", "020000"));
    EXPECT_FALSE(m_timer.IsValidityTime("100000", "020000")); // periods across midnight never match
    EXPECT_TRUE(m_timer.IsAfterCurrentHour("120001"));
    EXPECT_FALSE(m_timer.IsAfterCurrentHour("120000"));
    EXPECT_TRUE(m_timer.IsToday("20240131000000"));
    EXPECT_TRUE(m_timer.IsBeforeCurrentDate("2024/01/30", "yyyy/MM/dd"));
    EXPECT_TRUE(m_timer.IsValidityDayOfWeek(WeekType::ALL));
    EXPECT_FALSE(m_timer.IsValidityDayOfWeek(WeekType::SUNDAY));

    EXPECT_EQ(m_timer.GetBetweenSecond("20240131120000", 60), 0);
    EXPECT_EQ(m_timer.GetBetweenSecond("20240131115900", 60), 0);
    EXPECT_EQ(m_timer.GetBetweenSecond("20240131115930", "20240131120030"), 30);
    EXPECT_EQ(m_timer.GetRemainderSec("120100"), 60);
    EXPECT_EQ(m_timer.GetRemainderSec("110000"), 0);
    EXPECT_EQ(m_timer.GetRemainderMin("20240131120159"), 1);
    EXPECT_EQ(m_timer.GetRemainderMin("20991231120000"), 39928320); // more seconds than fit in 32 bits
    EXPECT_EQ(m_timer.GetElapsedTime("20240131120010"), -10);
    EXPECT_EQ(ServerTimer::GetRestTimeWithNextDay("230000", "010000", "HHmmss").TotalHours(), 2);
    EXPECT_EQ(m_timer.GetRestTime("", "20240131130000").TotalHours(), 1);
    EXPECT_EQ(m_timer.GetRestNextMonthLineTime().TotalHours(), 12);
    EXPECT_EQ(m_timer.GetRestNextLineTimeString(), "あと12時間");
    m_timer.SetServerTime("20240131235930");
    EXPECT_EQ(m_timer.GetRestNextLineTimeString(), "あと0分");
}

TEST_F(ServerTimerTest, Labels) {
    const auto seconds = [](double count) { return Engine::TimeSpan::OfSeconds(count); };
    EXPECT_EQ(ServerTimer::GetTimeSpanString(seconds(59)), "0分前");
    EXPECT_EQ(ServerTimer::GetTimeSpanString(seconds(7200)), "2時間前");
    EXPECT_EQ(ServerTimer::GetTimeSpanString(seconds(200000)), "2日前");
    EXPECT_EQ(ServerTimer::GetTimeSpanString(seconds(-1)), "");
    EXPECT_EQ(ServerTimer::GetCountDownRemainderTime(90061), "25時間01分01秒");
    EXPECT_EQ(ServerTimer::GetCountDownRemainderTime(61), "1分01秒");
    EXPECT_EQ(ServerTimer::GetCountDownRemainderTime(59), "59秒");
    EXPECT_EQ(ServerTimer::GetCountDownRemainderTime(-5), "0秒");
    EXPECT_EQ(ServerTimer::GetBoostReaminderTime(86400), "あと1日");
    EXPECT_EQ(ServerTimer::GetBoostReaminderTime(3725), "1:02:05");

    m_timer.SetServerTime("20240105000000");
    const struct {
        const char *Date, *Until, *Start, *TwoUnits;
    } cases[] = {
        {"20240106050000", "あと1日", "開始まで1日", "あと 1日5時間"},
        {"20240106000040", "あと1日", "開始まで1日", "あと 1日40秒"},
        {"20240105030000", "あと3時間", "開始まで3時間", "あと 3時間0秒"},
        {"20240105000230", "あと2分", "開始まで2分", "あと 2分30秒"},
        {"20240105000030", "あと30秒", "開始まで30秒", "あと 30秒"},
        {"20240104235959", "", "", ""},
    };
    for (const auto& [date, until, start, twoUnits] : cases) {
        EXPECT_EQ(m_timer.GetRemainderDateString(date), until);
        EXPECT_EQ(m_timer.GetNextRemainderDateString(date), start);
        EXPECT_EQ(m_timer.GetRemainingTimeString(date), twoUnits);
    }
    EXPECT_EQ(m_timer.GetRemainderTimeAtString("003000"), "あと30分");
    EXPECT_EQ(m_timer.GetRemainderTimeAtString(""), "");
    EXPECT_EQ(ServerTimer::AddMinutesTo("20240105235900", 2), "20240106000100");
    EXPECT_EQ(ServerTimer::ConvertToMMddHHmm("20240105093000"), "1月5日09:30");
    EXPECT_EQ(DateStringUtils::ConvertToDisplayDateTime("20240105093000"), "2024/01/05 09:30");
}

TEST_F(ServerTimerTest, ParsesAndComparesDates) {
    const Date::Optional ten = Date::Parse("20240105100000");
    EXPECT_EQ(Date::GetUpcomingTime(ten, 10, 0, 0)->ToString(), "20240106100000");
    EXPECT_EQ(Date::GetUpcomingTime(ten, 10, 0, 1)->ToString(), "20240105100001");
    EXPECT_EQ(Date::Parse("2024-01-01"), std::nullopt);
    EXPECT_LT(Date::Parse(""), ten);
    EXPECT_EQ((*ten - Date::Parse("")).Ticks, ten->Ticks());

    Date::SetServerTime("20240105100000");
    EXPECT_EQ(Date::Now(), ten);
    EXPECT_TRUE(Date::WithinPeriod("20240105100000", ""));
    EXPECT_FALSE(Date::WithinPeriod("", "20240105100000"));
    EXPECT_FALSE(Date::WithinPeriod("20240105100001", ""));
}

} // namespace
} // namespace Core
