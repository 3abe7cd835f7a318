#pragma once
#include <string>
#include <vector>

#include "foundation/types/ProductTypes.h"

enum class StoreProductTypes : int
{
    Consumable = 0, // can be bought again and again
    NonConsumable = 1,
    Subscription = 2
};

// What the player gets for a purchase.
struct IAPRewardDTO
{
    bool isAdsRemoved = false;
    int coinAmount = 0; // crystals
    int goldAmount = 0;
};

// Something that the game sells.
struct StoreProduct
{
    ProductTypes ProductType{};
    StoreProductTypes StoreProductType{};
    std::string ProductName;
    int Quantity = 0;
    bool OneTimeOnly = false;
    std::string ProductIdApple;
    std::string ProductIdGoogle; // the one that counts

    IAPRewardDTO Reward;
    float PriceInUsd = 0; // what a purchase is worth in the player's record; the store names the real price

    const std::string& GetAppropriateProductId() const { return ProductIdGoogle; }
};

// All of them.
const std::vector<StoreProduct>& StoreProducts();
