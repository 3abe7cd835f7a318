#pragma once
#include <string_view>

// What the store sells. Stored and sent as numbers.
enum class ProductTypes : int
{
    Crystal2000 = 10,
    Crystal10000 = 15,
    Crystal20000 = 20,
    Crystal50000 = 25,
    Crystal100000 = 30,
    Crystal200000 = 35,
    Gold1000 = 60,
    Gold5000 = 65,
    Gold10000 = 70,
    Gold25000 = 75,
    Gold50000 = 80,
    Gold100000 = 85,
    RemoveAds = 200
};

// As it stands in logs and analytics; "" for any other number.
constexpr std::string_view NameOf(ProductTypes productType)
{
    switch (productType)
    {
    case ProductTypes::Crystal2000: return "Crystal2000";
    case ProductTypes::Crystal10000: return "Crystal10000";
    case ProductTypes::Crystal20000: return "Crystal20000";
    case ProductTypes::Crystal50000: return "Crystal50000";
    case ProductTypes::Crystal100000: return "Crystal100000";
    case ProductTypes::Crystal200000: return "Crystal200000";
    case ProductTypes::Gold1000: return "Gold1000";
    case ProductTypes::Gold5000: return "Gold5000";
    case ProductTypes::Gold10000: return "Gold10000";
    case ProductTypes::Gold25000: return "Gold25000";
    case ProductTypes::Gold50000: return "Gold50000";
    case ProductTypes::Gold100000: return "Gold100000";
    case ProductTypes::RemoveAds: return "RemoveAds";
    }
    return "";
}
