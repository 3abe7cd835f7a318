#include "tools/backend_server/rules/Calendar.h"

#include <algorithm>

#include "engine/core/Time.h"

namespace
{
constexpr int32_t HalfDay = 43'200;
constexpr int32_t Day = 86'400;
constexpr int32_t Week = 604'800;

int32_t NextMultiple(int32_t time, int32_t length)
{
    return (time / length + 1) * length;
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
    return NextMultiple(LocalNow(), HalfDay);
}

int32_t Calendar::NextDay()
{
    return NextMultiple(LocalNow(), Day);
}

int Calendar::HalfDayOf(int32_t utc)
{
    return (std::clamp(utc, Day, Now()) + DeviceClock::UtcOffsetSeconds()) / HalfDay;
}

int Calendar::WeekOf(int32_t utc)
{
    return std::clamp(utc, 0, Now()) / Week;
}

int32_t Calendar::EndOfWeek(int week)
{
    return (week + 1) * Week;
}
