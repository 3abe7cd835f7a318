#pragma once
#include <optional>
#include <string>

// What proves a purchase to others: the store's own record of it and its signature.
struct StoreReceipt
{
    std::string purchaseData;
    std::string signature;

    // From the text that comes with a purchase. An empty text holds none; one that should hold one and
    // doesn't is reported to the crash log.
    static std::optional<StoreReceipt> Read(const std::string& receipt);
};
