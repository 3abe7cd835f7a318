#pragma once
#include <cstdint>
#include <map>
#include <string>
#include <variant>

#include "foundation/types/TrackerTypes.h"

// What the attribution service tells of an install or a link.
using ConversionData = std::map<std::string, std::variant<bool, int64_t, double, std::string>>;

ConversionData ReadConversionData(const std::string& text); // nothing from a text that can't be read

// The player whose invitation has led to this install; "" for none, and after the first start.
std::string GetAppropriateReferrerUserIdFromConversionData(const ConversionData& conversionData);
// The player whose invitation has opened the app; "" for none.
std::string GetAppropriateReferrerUserIdFromAttributionData(const ConversionData& attributionData);

// Organic is whatever no known advertisement has brought.
TrackerTypes GetAppropriateTrackerTypeFromConversionData(const ConversionData& conversionData);
