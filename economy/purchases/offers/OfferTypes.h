/*
 * Names the offers in three separate enumerations. The values are written out, so a new entry in
 * between shifts no other, and None is 0, which an empty initializer also gives.
 */
#pragma once

enum class SpecialOfferTypes : int
{
    None = 0,
    Christmas = 1,
    ValentinesDay = 2,
    Halloween = 3,
    Easter = 4
};

enum class InAppOfferTypes : int
{
    None = 0,
    RemoveAdsOffer = 1,
    StarterOffer = 2
};

// 5 to 7 are no offers.
enum class IncrementalOfferTypes : int
{
    None = 0,
    IncrementalOffer1 = 1,
    IncrementalOffer2 = 2,
    IncrementalOffer3 = 3,
    IncrementalOffer4 = 4,
    IncrementalOffer8 = 8,
    IncrementalOffer9 = 9,
    IncrementalOffer10 = 10,
    IncrementalOffer11 = 11,
    IncrementalOffer12 = 12,
    IncrementalOffer13 = 13,
    IncrementalOffer14 = 14,
    IncrementalOffer15 = 15,
    IncrementalOffer16 = 16,
    IncrementalOffer17 = 17,
    IncrementalOffer18 = 18
};
