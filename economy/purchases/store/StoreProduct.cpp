#include "economy/purchases/store/StoreProduct.h"

namespace
{
StoreProduct Crystals(ProductTypes type, const char* name, int amount, const char* id, float priceInUsd)
{
    return {type, StoreProductTypes::Consumable, name, amount, false, id, id, {.coinAmount = amount}, priceInUsd};
}

StoreProduct Gold(ProductTypes type, const char* name, int amount, const char* id, float priceInUsd)
{
    return {type, StoreProductTypes::Consumable, name, amount, false, id, id, {.goldAmount = amount}, priceInUsd};
}

StoreProduct RemoveAds(const char* name, const char* id, float priceInUsd)
{
    const IAPRewardDTO reward{.isAdsRemoved = true};
    return {ProductTypes::RemoveAds, StoreProductTypes::NonConsumable, name, 1, true, id, id, reward, priceInUsd};
}
} // namespace

const std::vector<StoreProduct>& StoreProducts()
{
    using enum ProductTypes;
    static const std::vector<StoreProduct> products{
        Crystals(Crystal2000, "2,000 Crystals", 2'000, "tovaro.crystal2000", 1.99f),
        Crystals(Crystal10000, "10,000 Crystals", 10'000, "tovaro.crystal10000", 4.99f),
        Crystals(Crystal20000, "20,000 Crystals", 20'000, "tovaro.crystal20000", 7.99f),
        Crystals(Crystal50000, "50,000 Crystals", 50'000, "tovaro.crystal50000", 14.99f),
        Crystals(Crystal100000, "100,000 Crystals", 100'000, "tovaro.crystal100000", 24.99f),
        Crystals(Crystal200000, "200,000 Crystals", 200'000, "tovaro.crystal200000", 44.99f),
        Gold(Gold1000, "1,000 Gold", 1'000, "tovaro.gold1000", 1.99f),
        Gold(Gold5000, "5,000 Gold", 5'000, "tovaro.gold5000", 4.99f),
        Gold(Gold10000, "10,000 Gold", 10'000, "tovaro.gold10000", 7.99f),
        Gold(Gold25000, "25,000 Gold", 25'000, "tovaro.gold25000", 14.99f),
        Gold(Gold50000, "50,000 Gold", 50'000, "tovaro.gold50000", 24.99f),
        Gold(Gold100000, "100,000 Gold", 100'000, "tovaro.gold100000", 44.99f),
        ::RemoveAds("No Ads", "tovaro.removeads", 4.99f),
    };
    return products;
}
