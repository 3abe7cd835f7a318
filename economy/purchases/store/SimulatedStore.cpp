#include <algorithm>
#include <cmath>

#include "backend/requests/NetworkController.h"
#include "economy/purchases/store/StoreService.h"
#include "engine/app/Device.h"
#include "engine/core/Format.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/data/Files.h"
#include "engine/data/Record.h"
#include "foundation/registry/ControllerManager.h"
#include "plugins/providers/SimulatedService.h"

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
    std::vector<Purchase> unfinished;

    RECORD_FIELDS(unfinished)
};

struct ReportPurchaseRequestDTO : BaseRequestDTO
{
    std::string transactionId;
    ProductTypes productType{};
    int32_t purchaseTimestamp = 0;
    float priceInUsd = 0;

    RECORD_FIELDS_AFTER(BaseRequestDTO, transactionId, productType, purchaseTimestamp, priceInUsd)
};

struct ReportPurchaseResponseDTO : BaseResponseDTO
{
    std::optional<int32_t> coinAmount;
    std::optional<int32_t> goldAmount;
    std::optional<float> totalPaymentInUsd;
    bool wasBooked = false;

    RECORD_FIELDS_AFTER(BaseResponseDTO, coinAmount, goldAmount, totalPaymentInUsd, wasBooked)
};

constexpr const char* Receipt = R"({"Store":"Test","Payload":"{\"json\":\"test\",\"signature\":\"test\"}"})";

std::string TillFile()
{
    return Device::DataFolder() + "/simulated_store.json";
}

// Sells for test money. It is closed unless the settings open it. The back end hears of each purchase before
// the game does: its next answer would take away what it doesn't know of.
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
        _offers.clear();
        for (const StoreProduct& product : products)
            _offers.push_back(OfferOf(product));
        AnswerWell(Guard(this, [this] { Open(); }));
    }

    const StoreOffer* FindOffer(const std::string& definitionId) const override
    {
        const auto found = std::find_if(_offers.begin(), _offers.end(),
                                        [&](const StoreOffer& offer) { return offer.definitionId == definitionId; });
        return found == _offers.end() ? nullptr : &*found;
    }

    void InitiatePurchase(const StoreOffer& offer) override
    {
        Note("InitiatePurchase", {{"product", offer.definitionId}});
        Answer(Guard(this, [this, offer](bool isSuccess)
        {
            isSuccess ? Pay(offer) : PurchaseFailed.Raise(offer, PurchaseFailureReason::PaymentDeclined);
        }));
    }

    void FinishPurchase(const std::string& transactionId) override
    {
        Note("FinishPurchase", {{"transaction", transactionId}});
        std::erase_if(_till.unfinished, [&](const auto& purchase) { return purchase.transactionId == transactionId; });
        Write();
        Note("Finished", {{"transaction", transactionId}});
    }

private:
    static StoreOffer OfferOf(const StoreProduct& product)
    {
        const std::string& id = product.GetAppropriateProductId();
        const double price = std::round(product.PriceInUsd * 100) / 100.0;
        return {id, id, true, Format("${0:0.00}", price), "USD", price};
    }

    void Open()
    {
        std::string text;
        if (ReadFile(TillFile(), text))
            FromJson(text, _till);
        Initialized.Raise();
        const auto unfinished = _till.unfinished;
        for (const Till::Purchase& purchase : unfinished)
            Report(purchase);
    }

    void Pay(const StoreOffer& offer)
    {
        const std::string transactionId = "test-" + Entropy::NewGuid();
        const auto now = static_cast<int32_t>(DeviceClock::UtcSeconds());
        const Till::Purchase purchase{offer.definitionId, transactionId, now};
        _till.unfinished.push_back(purchase);
        Write();
        Note("Paid", {{"product", offer.definitionId}, {"transaction", transactionId}});
        Report(purchase);
    }

    void Report(const Till::Purchase& purchase)
    {
        const auto& products = StoreProducts();
        const auto product = std::ranges::find(products, purchase.productId, &StoreProduct::GetAppropriateProductId);
        if (product == products.end() || !ControllerManager::Instance)
            return; // Perhaps the next version knows it, or the game just begins anew.

        // One for each purchase: an operation answers only its last caller.
        Operation<ReportPurchaseRequestDTO, ReportPurchaseResponseDTO> operation("store/reportPurchase");
        ControllerManager::Instance->NetworkController->SendInTurn(
            operation, {{}, purchase.transactionId, product->ProductType, purchase.timestamp, product->PriceInUsd},
            Guard(this, [this, purchase](const auto* answer) { OnReported(purchase, *answer); }));
    }

    void OnReported(const Till::Purchase& purchase, const ReportPurchaseResponseDTO& answer)
    {
        const StoreOffer& offer = *FindOffer(purchase.productId);
        if (answer.returnCode != ReturnCodes::OK) // It is still in the till when the store opens again.
            return PurchaseFailed.Raise(offer, PurchaseFailureReason::PurchasingUnavailable);
        const BookedBalance balance{answer.coinAmount, answer.goldAmount, answer.totalPaymentInUsd, answer.wasBooked};
        PurchaseCompleted.Raise({offer, purchase.transactionId, Receipt, purchase.timestamp, balance});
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
