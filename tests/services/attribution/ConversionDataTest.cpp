#include "services/attribution/ConversionData.h"

#include <gtest/gtest.h>

TEST(ConversionData, NamesTheAdvertisementThatBroughtThePlayer)
{
    const struct
    {
        const char* text;
        TrackerTypes tracker;
    } cases[] = {
        {R"({"af_status":"Non-organic","campaign":"google"})", TrackerTypes::Google},
        {R"({"af_status":"Non-organic","campaign":"facebook"})", TrackerTypes::Facebook},
        {R"({"af_status":"Non-organic","campaign":"Google"})", TrackerTypes::Organic},
        {R"({"af_status":"Organic","campaign":"google"})", TrackerTypes::Organic},
        {R"({"campaign":"google"})", TrackerTypes::Organic},
        {"", TrackerTypes::Organic},
    };
    for (const auto& c : cases)
        EXPECT_EQ(GetAppropriateTrackerTypeFromConversionData(ReadConversionData(c.text)), c.tracker) << c.text;
}
