#include "foundation/time/TimeController.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Format.h"
#include "engine/core/Time.h"
#include "foundation/time/TimeZone.h"

namespace
{
constexpr int Minute = 60;
constexpr int Hour = 3600;
constexpr int FiveMinutes = 300;
constexpr int TenMinutes = 600;
constexpr int HalfDay = 43200;
constexpr int Day = 86400;
constexpr int Week = 604800;
constexpr int Month = 2592000;
constexpr int Year = 31536000;

// Timestamps are stored in 32 bits; everything before that is computed in more.
int Stored(int64_t value)
{
    return static_cast<int>(value);
}

int Stored(double value)
{
    return Stored(static_cast<int64_t>(value));
}

double UtcNow()
{
    return DeviceClock::UtcSeconds();
}

double LocalNow()
{
    return DeviceClock::UtcSeconds() + DeviceClock::UtcOffsetSeconds();
}

double ZoneNow(const std::string& timezone)
{
    return UtcNow() + FindUtcOffset(timezone, static_cast<int64_t>(UtcNow())).value_or(0);
}

double Whole(double now, int unit)
{
    return std::trunc(now / unit);
}

int DayOfWeek(double now)
{
    constexpr int firstDay = 4; // 1970-01-01 was a Thursday.
    return Stored(Whole(now, Day) + firstDay) % 7;
}

int SecondsUntilMidnight(double now, int daysAhead)
{
    return Stored((Whole(now, Day) + daysAhead) * Day - now);
}

int SecondsUntilSpecificDayMidnight(double now, int dayOfWeek)
{
    return SecondsUntilMidnight(now, 8 - dayOfWeek - DayOfWeek(now));
}

bool IsLaterDay(int now, int timestamp)
{
    return timestamp <= 0 || now / Day > timestamp / Day;
}
} // namespace

void TimeController::SetServerTimestampInSeconds(int serverTime)
{
    _serverDeltaTimestamp = Stored(int64_t{serverTime} - GetClientUTCTimestampInSeconds());
}

int TimeController::GetClientUTCTimestampInSeconds() const
{
    return Stored(UtcNow());
}

int TimeController::GetClientUTCTimestampInMinutes() const
{
    return Stored(UtcNow() / Minute);
}

int TimeController::GetClientTimestampInSeconds() const
{
    return Stored(LocalNow());
}

int TimeController::GetClientTimestampInMinutes() const
{
    return Stored(LocalNow() / Minute);
}

int TimeController::GetServerUTCTimestampInSeconds() const
{
    return Stored(int64_t{GetClientUTCTimestampInSeconds()} + _serverDeltaTimestamp);
}

int TimeController::GetServerUTCTimestampInMinutes() const
{
    return GetClientUTCTimestampInMinutes() + _serverDeltaTimestamp / Minute;
}

int TimeController::GetServerLocalTimestampInSeconds() const
{
    return Stored(int64_t{GetServerUTCTimestampInSeconds()} + DeviceClock::UtcOffsetSeconds());
}

int TimeController::GetServerLocalTimestampInMinutes() const
{
    return GetServerUTCTimestampInMinutes() + DeviceClock::UtcOffsetSeconds() / Minute;
}

int TimeController::GetClientTimestampInSecondsForSpecificTimezone(const std::string& timezone) const
{
    return Stored(ZoneNow(timezone));
}

int TimeController::GetClientTimestampInMinutesForSpecificTimezone(const std::string& timezone) const
{
    return Stored(ZoneNow(timezone) / Minute);
}

int TimeController::GetServerTimestampInSecondsForSpecificTimezone(const std::string& timezone) const
{
    return Stored(int64_t{GetClientTimestampInSecondsForSpecificTimezone(timezone)} + _serverDeltaTimestamp);
}

int TimeController::GetServerTimestampInMinutesForSpecificTimezone(const std::string& timezone) const
{
    return GetClientTimestampInMinutesForSpecificTimezone(timezone) + _serverDeltaTimestamp / Minute;
}

int TimeController::FindFiveMinutesTickFromTimestampInSeconds(int timestamp) const
{
    return timestamp / FiveMinutes;
}

int TimeController::FindTenMinutesTickFromTimestampInSeconds(int timestamp) const
{
    return timestamp / TenMinutes;
}

int TimeController::FindHalfDayTickFromTimestampInSeconds(int timestamp) const
{
    return timestamp / HalfDay;
}

int TimeController::FindDayTickFromTimestampInSeconds(int timestamp) const
{
    return timestamp / Day;
}

int TimeController::FindWeekTickFromTimestampInSeconds(int timestamp) const
{
    return timestamp / Week;
}

int TimeController::FindMonthTickFromTimestampInSeconds(int timestamp) const
{
    return timestamp / Month;
}

int TimeController::FindYearTickFromTimestampInSeconds(int timestamp) const
{
    return timestamp / Year;
}

int TimeController::FindTimestampInSecondsFromFiveMinutesTick(int fiveMinutesTick) const
{
    return Stored(int64_t{fiveMinutesTick} * FiveMinutes);
}

int TimeController::FindTimestampInSecondsFromTenMinutesTick(int tenMinutesTick) const
{
    return Stored(int64_t{tenMinutesTick} * TenMinutes);
}

int TimeController::FindTimestampInSecondsFromHalfDayTick(int halfDayTick) const
{
    return Stored(int64_t{halfDayTick} * HalfDay);
}

int TimeController::FindTimestampInSecondsFromDayTick(int dayTick) const
{
    return Stored(int64_t{dayTick} * Day);
}

int TimeController::FindTimestampInSecondsFromWeekTick(int weekTick) const
{
    return Stored(int64_t{weekTick} * Week);
}

int TimeController::FindTimestampInSecondsFromMonthTick(int monthTick) const
{
    return Stored(int64_t{monthTick} * Month);
}

int TimeController::FindTimestampInSecondsFromYearTick(int yearTick) const
{
    return Stored(int64_t{yearTick} * Year);
}

int TimeController::GetNextHalfDayTimestampInSeconds() const
{
    return FindTimestampInSecondsFromHalfDayTick(
        FindHalfDayTickFromTimestampInSeconds(GetServerLocalTimestampInSeconds()) + 1);
}

int TimeController::GetNextDayTimestampInSeconds() const
{
    return FindTimestampInSecondsFromDayTick(FindDayTickFromTimestampInSeconds(GetServerLocalTimestampInSeconds()) + 1);
}

int TimeController::GetClientDayOfWeek() const
{
    return DayOfWeek(LocalNow());
}

int TimeController::GetClientUTCDayOfWeek() const
{
    return DayOfWeek(UtcNow());
}

int TimeController::GetRemainingClientUTCTimestampUntilMidnight() const
{
    return SecondsUntilMidnight(UtcNow(), 1);
}

int TimeController::GetRemainingClientTimestampUntilMidnight() const
{
    return SecondsUntilMidnight(LocalNow(), 1);
}

int TimeController::GetRemainingClientUTCTimestampUntilSpecificDayMidnight(int dayOfWeek) const
{
    return SecondsUntilSpecificDayMidnight(UtcNow(), dayOfWeek);
}

int TimeController::GetRemainingClientTimestampUntilSpecificDayMidnight(int dayOfWeek) const
{
    return SecondsUntilSpecificDayMidnight(LocalNow(), dayOfWeek);
}

int TimeController::GetPassedDaysUntilNow() const
{
    return Stored(GetTotalPassedDaysUntilNow());
}

int TimeController::GetUTCPassedDaysUntilNow() const
{
    return Stored(GetUTCTotalPassedDaysUntilNow());
}

double TimeController::GetTotalPassedDaysUntilNow() const
{
    return Whole(LocalNow(), Day);
}

double TimeController::GetUTCTotalPassedDaysUntilNow() const
{
    return Whole(UtcNow(), Day);
}

int TimeController::GetPassedHoursUntilNow() const
{
    return Stored(GetTotalPassedHoursUntilNow()) % 24;
}

int TimeController::GetUTCPassedHoursUntilNow() const
{
    return Stored(GetUTCTotalPassedHoursUntilNow()) % 24;
}

double TimeController::GetTotalPassedHoursUntilNow() const
{
    return Whole(LocalNow(), Hour);
}

double TimeController::GetUTCTotalPassedHoursUntilNow() const
{
    return Whole(UtcNow(), Hour);
}

bool TimeController::CheckCurrentDayFutureFromGivenTimestamp(int timestamp) const
{
    return IsLaterDay(GetClientTimestampInSeconds(), timestamp);
}

bool TimeController::CheckCurrentDayFutureFromGivenUTCTimestamp(int timestamp) const
{
    return IsLaterDay(GetClientUTCTimestampInSeconds(), timestamp);
}

int TimeController::AddMinutesToCurrentTimestamp(int minutes) const
{
    return AddMinutesToGivenTimestamp(GetClientUTCTimestampInSeconds(), minutes);
}

int TimeController::AddMinutesToGivenTimestamp(int timestamp, int minutes) const
{
    return Stored(timestamp + int64_t{minutes} * Minute);
}

int TimeController::DateTimeToTimeStamp(const DateTime& dateTime) const
{
    return Stored(dateTime.ToSeconds() + dateTime.Millisecond / 1000.0);
}

DateTime TimeController::UnixTimeStampToDateTime(double unixTimeStamp) const
{
    const int64_t milliseconds = std::llround(unixTimeStamp * 1000);
    const double seconds = std::floor(milliseconds / 1000.0);
    return DateTime::FromSeconds(static_cast<int64_t>(seconds), static_cast<int>(milliseconds - seconds * 1000));
}

DateTime TimeController::TimeStampToUniversalDateTime(double timeStamp) const
{
    return UnixTimeStampToDateTime(timeStamp);
}

DateTime TimeController::TimeStampToLocalDateTime(double timeStamp) const
{
    return UnixTimeStampToDateTime(timeStamp + DeviceClock::UtcOffsetSecondsAt(timeStamp));
}

std::string TimeController::GetPrettyTimeText(int timeStamp, bool withSec) const
{
    const int left = std::max(timeStamp, 0);
    if (left > 2 * Day)
        return Format("{0}d {1}h", left / Day, left % Day / Hour);
    if (withSec)
        return Format("{0:D2}:{1:D2}:{2:D2}", left / Hour, left % Hour / Minute, left % Minute);
    return Format("{0:D2}:{1:D2}", left / Hour, left % Hour / Minute);
}

std::string TimeController::GetPrettyTimeTextAlternate(int timeStamp, bool withSec) const
{
    const int left = std::max(timeStamp, 0);
    if (left >= Hour && withSec)
        return Format("{0:D2}:{1:D2}:{2:D2}", left / Hour, left % Hour / Minute, left % Minute);
    if (left >= Hour)
        return Format("{0:D2}:{1:D2}", left / Hour, left % Hour / Minute);
    if (withSec)
        return Format("{0:D2}:{1:D2}", left / Minute, left % Minute);
    return Format("{0:D2}", left / Minute);
}
