#include "framework/ServerTimer.h"

#include "engine/text/Format.h"
#include "engine/time/Clock.h"
#include "framework/IntegerUtils.h"
#include "texts/CommonMessages.h"

namespace Core {

namespace Texts = Gui::MessageConstants;

COMPONENT_TYPE(ServerTimer, BaseBehaviour);

using Engine::DateTime;
using Engine::Format;
using Engine::TimeSpan;

namespace {

int32_t WholeSeconds(TimeSpan span) {
    return IntegerUtils::Truncate(span.TotalSeconds());
}

bool IsWithin(std::optional<DateTime> from, DateTime now, std::optional<DateTime> to) {
    return (!from || *from <= now) && (!to || now <= *to);
}

} // namespace

void ServerTimer::OnCreated() {
    m_serverTime = DateTime::DeviceNow();
}

void ServerTimer::SetServerTime(std::string_view text) {
    SetServerTime(text.empty() ? DateTime::DeviceNow() : Parse(text));
}

void ServerTimer::SetServerTime(DateTime date) {
    m_serverTime = date;
    m_serverRealtimeSinceStartup = Engine::Clock::RealSeconds();
}

DateTime ServerTimer::GetServerTimeNow() const {
    return m_serverTime.AddSeconds(Engine::Clock::RealSeconds() - m_serverRealtimeSinceStartup);
}

int64_t ServerTimer::GetServerTimeNowUnixTime() const {
    return (GetServerTimeNow() - DateTime::UtcOfUnix(0)).Ticks / Engine::TicksPerSecond;
}

std::string ServerTimer::ToString(std::string_view format) const {
    return GetServerTimeNow().ToString(format);
}

bool ServerTimer::IsValidityDateTime(std::string_view from, std::string_view to) const {
    const auto bound = [](std::string_view text) {
        return text.empty() ? std::nullopt : std::optional(Parse(text));
    };
    return IsWithin(bound(from), GetServerTimeNow(), bound(to));
}

bool ServerTimer::IsValidityTime(std::string_view from, std::string_view to) const {
    const auto bound = [this](std::string_view text) {
        return text.empty() ? std::nullopt : std::optional(ConvertHHmmssToDateTime(text));
    };
    return IsWithin(bound(from), GetServerTimeNow(), bound(to));
}

bool ServerTimer::IsValidityDayOfWeek(WeekType weekType) const {
    return weekType == WeekType::ALL || weekType == GetServerTimeDayOfWeekType();
}

bool ServerTimer::IsBeforeCurrentDate(std::string_view date, std::string_view format) const {
    return DateTime::Parse(date, format).Date() < GetServerTimeNow().Date();
}

bool ServerTimer::IsToday(std::string_view date) const {
    return Parse(date).Date() == GetServerTimeNow().Date();
}

bool ServerTimer::IsAfterCurrentHour(std::string_view time) const {
    return GetServerTimeNow() < ConvertHHmmssToDateTime(time);
}

TimeSpan ServerTimer::GetRestNextLineTime() const {
    const DateTime now = GetServerTimeNow();
    return now.Date().AddDays(1) - now;
}

TimeSpan ServerTimer::GetRestNextMonthLineTime() const {
    const DateTime now = GetServerTimeNow();
    return DateTime::Of(now.Year(), now.Month(), 1).AddMonths(1) - now;
}

TimeSpan ServerTimer::GetRestTime(std::string_view from, std::string_view to, std::string_view format) const {
    return DateTime::Parse(to, format) - (from.empty() ? GetServerTimeNow() : DateTime::Parse(from, format));
}

TimeSpan ServerTimer::GetRestTimeWithNextDay(std::string_view from, std::string_view to,
                                             std::string_view format) {
    const DateTime start = DateTime::Parse(from, format);
    const DateTime end = DateTime::Parse(to, format);
    // Within a second after the end, a countdown has just run out and must not jump to a whole day.
    const bool isNextDay = start > end.AddSeconds(1);
    return (isNextDay ? end.AddDays(1) : end) - start;
}

int32_t ServerTimer::GetBetweenSecond(std::string_view start, std::string_view end) const {
    return GetBetweenSecond(start, WholeSeconds(Parse(end) - Parse(start)));
}

int32_t ServerTimer::GetBetweenSecond(std::string_view start, int32_t intervalSeconds) const {
    const DateTime now = GetServerTimeNow();
    const DateTime from = Parse(start);
    const DateTime end = from.AddSeconds(intervalSeconds);
    return now <= from || now >= end ? 0 : WholeSeconds(end - now);
}

int32_t ServerTimer::GetRemainderSec(std::string_view time) const {
    return std::max(0, WholeSeconds(ConvertHHmmssToDateTime(time) - GetServerTimeNow()));
}

int32_t ServerTimer::GetRemainderMin(std::string_view date) const {
    return std::max(0, IntegerUtils::Truncate((Parse(date) - GetServerTimeNow()).TotalMinutes()));
}

int32_t ServerTimer::GetElapsedTime(std::string_view date) const {
    return WholeSeconds(GetServerTimeNow() - Parse(date));
}

DateTime ServerTimer::ConvertHHmmssToDateTime(std::string_view time) const {
    return Parse(ToString("yyyyMMdd").append(time));
}

std::string ServerTimer::AddMinutesTo(std::string_view date, int32_t minutes) {
    return Parse(date).AddMinutes(minutes).ToString(DefaultDateFormat);
}

std::string ServerTimer::ConvertToMMddHHmm(std::string_view date) {
    return Parse(date).ToString("M月d日HH:mm");
}

std::string ServerTimer::GetStringDateSpecifiedFormat(std::string_view date, std::string_view format,
                                                      std::string_view resultFormat) {
    return DateTime::Parse(date, format).ToString(resultFormat);
}

std::string ServerTimer::GetTimeSpanString(TimeSpan span) {
    if (span.Ticks < 0) return {};
    if (span.Days() >= 1) return Format(Texts::TimeSpanD, span.Days());
    if (span.Hours() < 1) return Format(Texts::TimeSpanM, span.Minutes());
    return Format(Texts::TimeSpanH, span.Hours());
}

std::string ServerTimer::GetCountDownRemainderTime(int32_t seconds) {
    const TimeSpan span = TimeSpan::OfSeconds(std::max(0, seconds));
    const int32_t hours = span.Days() * 24 + span.Hours();
    if (hours >= 1) return Format(Texts::CountDownHMS, hours, span.Minutes(), span.Seconds());
    if (span.Minutes() >= 1) return Format(Texts::CountDownMS, span.Minutes(), span.Seconds());
    return Format(Texts::CountDownS, span.Seconds());
}

std::string ServerTimer::GetBoostReaminderTime(int32_t seconds) {
    const TimeSpan span = TimeSpan::OfSeconds(seconds);
    if (span.Days() > 0) return Format(Texts::LimitTimeD, span.Days());
    return Format("{0:0}:{1:00}:{2:00}", span.Hours(), span.Minutes(), span.Seconds());
}

std::string ServerTimer::GetRestNextLineTimeString() const {
    const TimeSpan span = GetRestNextLineTime();
    return span.Hours() < 1 ? Format(Texts::LimitTimeM, span.Minutes())
                            : Format(Texts::LimitTimeH, span.Hours());
}

std::string ServerTimer::GetRemainderString(std::string_view text, bool isDate) const {
    return LargestUnitUntil(text, isDate, "あと");
}

std::string ServerTimer::GetNextRemainderString(std::string_view text, bool isDate) const {
    return LargestUnitUntil(text, isDate, "開始まで");
}

std::string ServerTimer::LargestUnitUntil(std::string_view text, bool isDate,
                                          std::string_view introduction) const {
    if (text.empty()) return {};
    const TimeSpan span = (isDate ? Parse(text) : ConvertHHmmssToDateTime(text)) - GetServerTimeNow();
    if (span.Ticks < 0) return {};
    if (span.Days() >= 1) return Format("{0}{1}日", introduction, span.Days());
    if (span.Hours() >= 1) return Format("{0}{1}時間", introduction, span.Hours());
    if (span.Minutes() >= 1) return Format("{0}{1}分", introduction, span.Minutes());
    return Format("{0}{1}秒", introduction, span.Seconds());
}

std::string ServerTimer::GetRemainingTimeString(std::string_view date) const {
    constexpr int MaxUnits = 2;
    const TimeSpan span = Parse(date) - GetServerTimeNow();
    std::string text = "あと ";
    int units = 0;
    const auto add = [&](int32_t number, const char* unit) {
        text += std::to_string(number) + unit;
        ++units;
    };
    if (span.Days() >= 1) add(span.Days(), "日");
    if (span.Hours() >= 1) add(span.Hours(), "時間");
    if (units < MaxUnits && span.Minutes() >= 1) add(span.Minutes(), "分");
    if (units < MaxUnits && span.Seconds() >= 0) add(span.Seconds(), "秒");
    return units == 0 ? std::string() : text; // 0 if the date has passed
}

} // namespace Core
