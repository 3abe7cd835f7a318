/*
 * Turns the device clock into numbered half days, days and weeks and their end times by whole
 * division, with half days and days shifted to local time and weeks left in UTC.
 */
#include "tools/backend_server/rules/Calendar.h"

#include <algorithm>
#include <limits>

#include "engine/core/Time.h"

namespace
{
constexpr int32_t HalfDay = 43'200;
constexpr int32_t Day = 86'400;
constexpr int32_t Week = 604'800;

// In January 2038 the last ones end with the last second that fits.
int32_t EndOf(int32_t period, int32_t length)
{
    return static_cast<int32_t>(
        std::min<int64_t>((int64_t{period} + 1) * length, std::numeric_limits<int32_t>::max()));
}
}

int32_t Calendar::Now()
{
    return static_cast<int32_t>(DeviceClock::UtcSeconds());
}

int32_t Calendar::LocalNow()
{
    return Now() + DeviceClock::UtcOffsetSeconds();
}

int32_t Calendar::NextHalfDay()
{
    return EndOf(LocalNow() / HalfDay, HalfDay);
}

int32_t Calendar::NextDay()
{
    return EndOf(LocalNow() / Day, Day);
}

int Calendar::HalfDayOf(int32_t utc)
{
    // Taken as at least one day, so that a negative UTC offset can't push the sum below zero: 0 at
    // an offset of -43,200 becomes 43,200, which is half day 1.
    return (std::clamp(utc, Day, Now()) + DeviceClock::UtcOffsetSeconds()) / HalfDay;
}

int Calendar::WeekOf(int32_t utc)
{
    return std::clamp(utc, 0, Now()) / Week;
}

int32_t Calendar::EndOfWeek(int week)
{
    return EndOf(week, Week);
}
