#pragma once
#include <cstdint>
#include <string>

#include "engine/scene/Component.h"
#include "foundation/time/DateTime.h"

// The game's one clock. Timestamps are whole seconds (or minutes) since 1970-01-01, as they are stored:
//   client UTC     the device's clock
//   client         the device's wall clock, counted as if it were UTC
//   server UTC     client UTC as corrected by the last answer of the back end
//   server local   server UTC on the device's wall clock: its days begin at the player's midnight
class TimeController : public Component
{
public:
    void SetServerTimestampInSeconds(int serverTime);

    int GetClientUTCTimestampInSeconds() const;
    int GetClientUTCTimestampInMinutes() const;
    int GetClientTimestampInSeconds() const;
    int GetClientTimestampInMinutes() const;
    int GetServerUTCTimestampInSeconds() const;
    int GetServerUTCTimestampInMinutes() const;
    int GetServerLocalTimestampInSeconds() const;
    int GetServerLocalTimestampInMinutes() const;

    // The wall clock of a zone by its system name ("Europe/Rome"); UTC when there is no such zone.
    int GetClientTimestampInSecondsForSpecificTimezone(const std::string& timezone) const;
    int GetClientTimestampInMinutesForSpecificTimezone(const std::string& timezone) const;
    int GetServerTimestampInSecondsForSpecificTimezone(const std::string& timezone) const;
    int GetServerTimestampInMinutesForSpecificTimezone(const std::string& timezone) const;

    // Periods: the number of the one that holds a timestamp, and the first second of a number.
    // Weeks begin on Thursdays, months have 30 days and years 365.
    int FindFiveMinutesTickFromTimestampInSeconds(int timestamp) const;
    int FindTenMinutesTickFromTimestampInSeconds(int timestamp) const;
    int FindHalfDayTickFromTimestampInSeconds(int timestamp) const;
    int FindDayTickFromTimestampInSeconds(int timestamp) const;
    int FindWeekTickFromTimestampInSeconds(int timestamp) const;
    int FindMonthTickFromTimestampInSeconds(int timestamp) const;
    int FindYearTickFromTimestampInSeconds(int timestamp) const;
    int FindTimestampInSecondsFromFiveMinutesTick(int fiveMinutesTick) const;
    int FindTimestampInSecondsFromTenMinutesTick(int tenMinutesTick) const;
    int FindTimestampInSecondsFromHalfDayTick(int halfDayTick) const;
    int FindTimestampInSecondsFromDayTick(int dayTick) const;
    int FindTimestampInSecondsFromWeekTick(int weekTick) const;
    int FindTimestampInSecondsFromMonthTick(int monthTick) const;
    int FindTimestampInSecondsFromYearTick(int yearTick) const;
    // When the player's half day or day ends, in server-local time.
    int GetNextHalfDayTimestampInSeconds() const;
    int GetNextDayTimestampInSeconds() const;

    // Sunday is 0.
    int GetClientDayOfWeek() const;
    int GetClientUTCDayOfWeek() const;

    int GetRemainingClientUTCTimestampUntilMidnight() const;
    int GetRemainingClientTimestampUntilMidnight() const;
    // To the midnight that lies 8 - dayOfWeek - today days ahead.
    int GetRemainingClientUTCTimestampUntilSpecificDayMidnight(int dayOfWeek) const;
    int GetRemainingClientTimestampUntilSpecificDayMidnight(int dayOfWeek) const;

    // Whole days since 1970-01-01.
    int GetPassedDaysUntilNow() const;
    int GetUTCPassedDaysUntilNow() const;
    double GetTotalPassedDaysUntilNow() const;
    double GetUTCTotalPassedDaysUntilNow() const;
    // The hour of the day, and whole hours since 1970-01-01.
    int GetPassedHoursUntilNow() const;
    int GetUTCPassedHoursUntilNow() const;
    double GetTotalPassedHoursUntilNow() const;
    double GetUTCTotalPassedHoursUntilNow() const;

    // Whether today is a later day than the timestamp's; true for "never" (0 or less).
    bool CheckCurrentDayFutureFromGivenTimestamp(int timestamp) const;
    bool CheckCurrentDayFutureFromGivenUTCTimestamp(int timestamp) const;

    int AddMinutesToCurrentTimestamp(int minutes) const;
    int AddMinutesToGivenTimestamp(int timestamp, int minutes) const;

    int DateTimeToTimeStamp(const DateTime& dateTime) const;
    DateTime UnixTimeStampToDateTime(double unixTimeStamp) const;
    DateTime TimeStampToUniversalDateTime(double timeStamp) const;
    DateTime TimeStampToLocalDateTime(double timeStamp) const;

    // Countdowns of a number of seconds: "3d 4h" above two days, else "47:59" or "47:59:59".
    std::string GetPrettyTimeText(int timeStamp, bool withSec) const;
    // "05:20" or "05:20:10" from an hour on, else "20" or "20:10".
    std::string GetPrettyTimeTextAlternate(int timeStamp, bool withSec) const;

private:
    int _serverDeltaTimestamp = 0;
};
