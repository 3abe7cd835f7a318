/*
 * Plays a store whose purchases outlive the app, by keeping them in a JSON file until they are
 * finished. Initialize builds the offers and then opens the store, which reads the file and
 * delivers again whatever was left unfinished. A new purchase is recorded, written and delivered
 * in that order. It stays on file until FinishPurchase is called with its transaction's id, so the
 * receiver has to call that once the goods are granted.
 */
#include <algorithm>
#include <cmath>

#include "engine/app/Device.h"
#include "engine/core/Format.h"
#include "engine/core/Time.h"
#include "engine/data/Files.h"
#include "engine/data/Record.h"
#include "services/providers/SimulatedService.h"
#include "services/purchases/store/StoreService.h"

namespace
{
// What a real store would know beyond the life of the app.
struct Till
{
    struct Purchase
    {
        std::string productId;
        std::string transactionId;
        int32_t timestamp = 0;

        RECORD_FIELDS(productId, transactionId, timestamp)
    };
    // Only ever goes up and is saved with each purchase, so ids aren't used twice while the file
    // lasts.
    int32_t transactionCount = 0;
    // Paid but not yet finished.
    std::vector<Purchase> unfinished;

    RECORD_FIELDS(transactionCount, unfinished)
};

// The payload is JSON kept as text inside JSON, hence the escaped quotes; StoreReceipt::Read takes
// it apart in the same two steps.
constexpr const char* Receipt = R"({"Store":"Test","Payload":"{\"json\":\"test\",\"signature\":\"test\"}"})";

std::string TillFile()
{
    return Device::DataFolder() + "/simulated_store.json";
}

// Sells for test money. It is closed unless the settings open it.
class SimulatedStore : public StoreService, SimulatedService, Referable
{
public:
    SimulatedStore() : SimulatedService("store", "none") {}

    bool IsTestStore() const override { return Exists(); }

    void Initialize(const std::vector<StoreProduct>& products) override
    {
        Note("Initialize", {{"products", products.size()}});
        if (!Exists())
            return AnswerWell(Guard(this, [this] { InitializeFailed.Raise("PurchasingUnavailable"); }));
        // The offers must be there before the store opens, because Deliver looks them up.
        for (const StoreProduct& product : products)
            _offers.push_back(OfferOf(product));
        AnswerWell(Guard(this, [this] { Open(); }));
    }

    const StoreOffer* FindOffer(const std::string& definitionId) const override
    {
        // The result points into _offers. It holds until another Initialize adds to the vector or
        // the store is destroyed, so it shouldn't be kept.
        const auto found = std::find_if(_offers.begin(), _offers.end(),
                                        [&](const StoreOffer& offer) { return offer.definitionId == definitionId; });
        return found == _offers.end() ? nullptr : &*found;
    }

    void InitiatePurchase(const StoreOffer& offer) override
    {
        Note("InitiatePurchase", {{"product", offer.definitionId}});
        // The offer is copied into the callback, as the caller's reference may be gone by the time
        // the answer comes.
        Answer(Guard(this, [this, offer](bool isSuccess)
        {
            isSuccess ? Pay(offer) : PurchaseFailed.Raise(offer, PurchaseFailureReason::PaymentDeclined);
        }));
    }

    void FinishPurchase(const std::string& transactionId) override
    {
        Note("FinishPurchase", {{"transaction", transactionId}});
        // An id that isn't on the list removes nothing, so finishing twice does no harm.
        std::erase_if(_till.unfinished, [&](const auto& purchase) { return purchase.transactionId == transactionId; });
        Write();
        Note("Finished", {{"transaction", transactionId}});
    }

private:
    static StoreOffer OfferOf(const StoreProduct& product)
    {
        const std::string& id = product.GetAppropriateProductId();
        // Rounded to whole cents, so that the number and the text agree: 4.989 becomes 4.99 and
        // "$4.99".
        const double price = std::round(product.PriceInUsd * 100) / 100;
        return {id, id, true, Format("${0:0.00}", price), "USD", price};
    }

    void Open()
    {
        std::string text;
        // Without a file the till stays as it is: no purchases, and a count of 0.
        if (ReadFile(TillFile(), text))
            FromJson(text, _till);
        // Comes before the deliveries, so listeners know that the store is open when old purchases
        // arrive.
        Initialized.Raise();
        // A copy, because a listener may call FinishPurchase during the delivery, and that erases
        // from the list which the loop would otherwise be walking.
        const auto unfinished = _till.unfinished;
        for (const Till::Purchase& purchase : unfinished)
            Deliver(purchase);
    }

    void Pay(const StoreOffer& offer)
    {
        // Counted up before use, so the first purchase ever is "test-1".
        const std::string transactionId = Format("test-{0}", ++_till.transactionCount);
        const auto now = static_cast<int32_t>(DeviceClock::UtcSeconds());
        const Till::Purchase purchase{offer.definitionId, transactionId, now};
        _till.unfinished.push_back(purchase);
        // Saved before the delivery: if the app ends before the purchase is finished, the next
        // opening delivers it again.
        Write();
        Note("Paid", {{"product", offer.definitionId}, {"transaction", transactionId}});
        Deliver(purchase);
    }

    // Also what isn't offered any more.
    void Deliver(const Till::Purchase& purchase)
    {
        // A product that has left the offers is delivered with its id alone, and the rest of the
        // offer keeps its defaults.
        const StoreOffer* offer = FindOffer(purchase.productId);
        PurchaseCompleted.Raise({offer ? *offer : StoreOffer{purchase.productId, purchase.productId},
                                 purchase.transactionId, Receipt, purchase.timestamp});
    }

    void Write() const { ReplaceFile(TillFile(), ToJson(_till)); }

    std::vector<StoreOffer> _offers;
    Till _till;
};
} // namespace

std::unique_ptr<StoreService> StoreService::Create()
{
    return std::make_unique<SimulatedStore>();
}
