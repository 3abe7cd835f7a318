#pragma once
#include <string>

#include "foundation/time/DateTime.h"

// Dates as people of the device's language write them.
std::string ShortDateTimeText(const DateTime& dateTime); // "12/31/25 18:30:05"
std::string LongDateText(const DateTime& dateTime);      // "Wednesday, 31 December 2025"
std::string LongTimeText(const DateTime& dateTime);      // "18:30:05"
