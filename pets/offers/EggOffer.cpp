#include "pets/offers/EggOffer.h"

#include <algorithm>

#include "engine/core/Format.h"

std::string EggOffer::PriceText() const
{
    if (Price < 10'000)
        return std::to_string(Price);
    std::string text = Format("{0:N0}", Price);
    std::ranges::replace(text, ',', '.');
    return text;
}
