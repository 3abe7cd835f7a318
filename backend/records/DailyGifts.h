#pragma once
#include <cstdint>
#include <string_view>

#include "engine/data/Record.h"

enum class DailyGiftTypes : int
{
    OneTimeFree = 10,
    ThreeTimeWithAd = 20,
    OneTimeWithAd = 30
};

// As it stands in analytics events; "" for any other number.
constexpr std::string_view LowerCaseName(DailyGiftTypes dailyGiftType)
{
    switch (dailyGiftType)
    {
    case DailyGiftTypes::OneTimeFree: return "onetimefree";
    case DailyGiftTypes::ThreeTimeWithAd: return "threetimewithad";
    case DailyGiftTypes::OneTimeWithAd: return "onetimewithad";
    }
    return "";
}

// How often each gift was taken this day, and when the day ends (server-local time).
struct DailyGiftDataDTO
{
    int32_t oneTimeFreeUsageCount = 0;
    int32_t threeTimeWithAdUsageCount = 0;
    int32_t oneTimeWithAdUsageCount = 0;
    int32_t claimDailyGiftNextResetTimestamp = 0;

    bool operator==(const DailyGiftDataDTO&) const = default;
    RECORD_FIELDS(oneTimeFreeUsageCount, threeTimeWithAdUsageCount, oneTimeWithAdUsageCount,
                  claimDailyGiftNextResetTimestamp)
};
