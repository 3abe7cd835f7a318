/*
 * Reads the service's JSON answers into a map and draws two things from it: who invited the
 * player, and which channel the install came from. ReadConversionData comes first, and the other
 * functions look up keys in its result. A missing key becomes an empty text, which for the
 * referrer means that no invitation is known.
 */
#include "services/attribution/ConversionData.h"

#include "engine/core/Format.h"
#include "engine/data/Record.h"

namespace
{
constexpr struct
{
    TrackerTypes tracker;
    const char* campaign;
} Channels[] = {{TrackerTypes::Google, "google"}, {TrackerTypes::Facebook, "facebook"}};

std::string TextOf(const ConversionData& data, const std::string& name)
{
    const auto found = data.find(name);
    if (found == data.end())
        return "";
    return std::visit([](const auto& value) { return Format("{0}", value); }, found->second);
}
} // namespace

ConversionData ReadConversionData(const std::string& text)
{
    ConversionData data;
    FromJson(text, data);
    return data;
}

std::string GetAppropriateReferrerUserIdFromConversionData(const ConversionData& conversionData)
{
    const auto firstLaunch = conversionData.find("is_first_launch");
    // The value must be a real boolean; the text "true" is another type in the variant and doesn't
    // count as a first launch.
    const bool isFirstLaunch =
        firstLaunch != conversionData.end() && firstLaunch->second == ConversionData::mapped_type(true);
    return isFirstLaunch ? GetAppropriateReferrerUserIdFromAttributionData(conversionData) : "";
}

std::string GetAppropriateReferrerUserIdFromAttributionData(const ConversionData& attributionData)
{
    return TextOf(attributionData, "ref_user_id");
}

TrackerTypes GetAppropriateTrackerTypeFromConversionData(const ConversionData& conversionData)
{
    // Organic is the answer for whatever isn't recognised: no status at all, or further down a
    // campaign other than exactly google or facebook. Google with a capital is therefore organic
    // too.
    if (!conversionData.contains("af_status") || TextOf(conversionData, "af_status") == "Organic")
        return TrackerTypes::Organic;
    const std::string campaign = TextOf(conversionData, "campaign");
    for (const auto& channel : Channels)
        if (campaign == channel.campaign)
            return channel.tracker;
    return TrackerTypes::Organic;
}
