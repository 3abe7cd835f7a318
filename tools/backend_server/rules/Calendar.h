#pragma once
#include <cstdint>

// The days and weeks by which gifts, caps and tournaments begin anew. Half days and days are the
// device's own, so their ends are told in local time; weeks and all else are UTC.
class Calendar
{
public:
    static int32_t Now();
    static int32_t LocalNow();
    static int32_t NextHalfDay(); // local
    static int32_t NextDay();     // local

    // By number. What a wrong clock has put into the future happens now.
    static int HalfDayOf(int32_t utc);
    static int WeekOf(int32_t utc);
    static int32_t EndOfWeek(int week);
};
