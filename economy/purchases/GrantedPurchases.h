#pragma once
#include <string>

// Remembers the store's transactions whose goods the player has got: a store may deliver one again.
// Like all preferences it reaches the disk with their next save.
class GrantedPurchases
{
public:
    static bool Contains(const std::string& transactionId);
    static void Add(const std::string& transactionId);
};
