#pragma once
#include <cstdint>

// A date and a time of day, of whatever zone its owner means.
struct DateTime
{
    int Year = 1970;
    int Month = 1;
    int Day = 1;
    int Hour = 0;
    int Minute = 0;
    int Second = 0;
    int Millisecond = 0;

    // Whole seconds since 1970-01-01 00:00 of the same zone.
    static DateTime FromSeconds(int64_t seconds, int millisecond = 0);
    int64_t ToSeconds() const;

    bool operator==(const DateTime&) const = default;
};
