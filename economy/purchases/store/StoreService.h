#pragma once
#include <memory>
#include <optional>

#include "economy/purchases/store/StoreProduct.h"
#include "engine/core/Event.h"

// Why nothing was bought. The store has further reasons, which are mere numbers to the game.
enum class PurchaseFailureReason : int
{
    PurchasingUnavailable = 0,
    ExistingPurchasePending = 1,
    ProductUnavailable = 2,
    UserCancelled = 4,
    PaymentDeclined = 5
};

inline std::string NameOf(PurchaseFailureReason reason)
{
    switch (reason)
    {
    case PurchaseFailureReason::PurchasingUnavailable: return "PurchasingUnavailable";
    case PurchaseFailureReason::ExistingPurchasePending: return "ExistingPurchasePending";
    case PurchaseFailureReason::ProductUnavailable: return "ProductUnavailable";
    case PurchaseFailureReason::UserCancelled: return "UserCancelled";
    case PurchaseFailureReason::PaymentDeclined: return "PaymentDeclined";
    }
    return std::to_string(static_cast<int>(reason));
}

// A product as the store offers it.
struct StoreOffer
{
    std::string definitionId; // the game's name for it: "tovaro.gold1000"
    std::string storeSpecificId;
    bool isAvailableToPurchase = false;
    std::string priceText; // "$1.99"
    std::string currency;  // "USD"
    double price = 0;      // in that currency
};

// What the back end says the player has, and has paid in all. What it doesn't say stays as it is.
struct BookedBalance
{
    std::optional<int> crystals;
    std::optional<int> gold;
    std::optional<float> totalPaymentInUsd;
    bool wasBooked = false; // before the player signed in, who then has the goods already
};

struct PaidPurchase
{
    StoreOffer offer;
    std::string transactionId;
    std::string receipt;
    int timestampInSeconds = 0; // UTC
    std::optional<BookedBalance> balance; // with this purchase, when the back end has already booked it
};

// The platform's store, as far as the game uses it. It answers on the main thread. The back end has to book a
// purchase before the game hears of it: its next answer takes away what it doesn't know of.
class StoreService
{
public:
    // The one that the settings name.
    static std::unique_ptr<StoreService> Create();
    virtual ~StoreService() = default;

    Event<> Initialized;
    Event<const std::string&> InitializeFailed; // the reason
    Event<const PaidPurchase&> PurchaseCompleted; // at every start again, until it is finished
    Event<const StoreOffer&, PurchaseFailureReason> PurchaseFailed;

    // Whether it is there for developers only. It opens by itself, whenever the player has signed in.
    virtual bool IsTestStore() const { return false; }

    virtual void Initialize(const std::vector<StoreProduct>& products) = 0; // again, when another run begins
    virtual const StoreOffer* FindOffer(const std::string& definitionId) const = 0; // null: none
    // The player waits for one of the two events. What somebody else has to allow or to pay first fails with
    // ExistingPurchasePending, and completes whenever that is done.
    virtual void InitiatePurchase(const StoreOffer& offer) = 0;
    virtual void FinishPurchase(const std::string& transactionId) = 0; // the player has got it
};
