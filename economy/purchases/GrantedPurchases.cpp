/*
 * Keeps the ids as one JSON list under a single preferences entry. Both methods read the list
 * afresh, so nothing is held in memory between calls.
 */
#include "economy/purchases/GrantedPurchases.h"

#include <algorithm>
#include <vector>

#include "engine/data/Preferences.h"
#include "engine/data/Record.h"

namespace
{
constexpr const char* Entry = "GrantedPurchases";

// Without the entry the list is empty, so on a first run no id counts as known.
std::vector<std::string> Read()
{
    std::vector<std::string> transactionIds;
    if (Preferences::Has(Entry))
        FromJson(Preferences::GetText(Entry), transactionIds);
    return transactionIds;
}
} // namespace

bool GrantedPurchases::Contains(const std::string& transactionId)
{
    const auto all = Read();
    return std::find(all.begin(), all.end(), transactionId) != all.end();
}

void GrantedPurchases::Add(const std::string& transactionId)
{
    if (transactionId.empty())
        return; // The next one without a name would count as known.
    auto all = Read();
    all.push_back(transactionId);
    Preferences::SetText(Entry, ToJson(all));
}
