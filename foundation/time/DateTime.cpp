#include "foundation/time/DateTime.h"

#include <chrono>

using namespace std::chrono;

DateTime DateTime::FromSeconds(int64_t seconds, int millisecond)
{
    const sys_seconds time{std::chrono::seconds(seconds)};
    const auto day = floor<days>(time);
    const year_month_day date(day);
    const hh_mm_ss clock(time - day);
    return {static_cast<int>(date.year()),
            static_cast<int>(static_cast<unsigned>(date.month())),
            static_cast<int>(static_cast<unsigned>(date.day())),
            static_cast<int>(clock.hours().count()),
            static_cast<int>(clock.minutes().count()),
            static_cast<int>(clock.seconds().count()),
            millisecond};
}

int64_t DateTime::ToSeconds() const
{
    const year_month_day date(year(Year), month(static_cast<unsigned>(Month)), day(static_cast<unsigned>(Day)));
    const auto time = sys_days(date) + hours(Hour) + minutes(Minute) + seconds(Second);
    return time.time_since_epoch().count();
}
