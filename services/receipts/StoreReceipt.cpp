/*
 * Unpacks a store's receipt in two steps: the outer JSON holds a text, and that text is again JSON
 * with the purchase data and the signature.
 */
#include "services/receipts/StoreReceipt.h"

#include "engine/data/Record.h"
#include "foundation/log/CrashLog.h"

namespace
{
struct Receipt
{
    std::string Payload;

    RECORD_FIELDS(Payload)
};

struct PayloadRecord
{
    // Optional, so that Read can refuse a payload in which either is missing.
    std::optional<std::string> json;
    std::optional<std::string> signature;

    RECORD_FIELDS(json, signature)
};
} // namespace

std::optional<StoreReceipt> StoreReceipt::Read(const std::string& text)
{
    if (text.empty())
        return {};

    Receipt receipt;
    PayloadRecord payload;
    if (FromJson(text, receipt) && FromJson(receipt.Payload, payload) && payload.json && payload.signature)
        return StoreReceipt{*payload.json, *payload.signature};
    CrashLog::LogException("A store receipt can't be read");
    return {};
}
