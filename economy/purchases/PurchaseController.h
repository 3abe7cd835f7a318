#pragma once
#include <optional>

#include "economy/purchases/store/StoreService.h"
#include "foundation/registry/PersistentController.h"
#include "plugins/kivo/KivoLogController.h"
#include "services/receipts/CompletedPurchase.h"

enum class SupportLogType;

// Sells the game's products through the platform's store, and gives the player what was paid. Nothing starts
// the store yet but the setting for the simulated one.
class PurchaseController : public PersistentController
{
public:
    std::unique_ptr<StoreService> _service = StoreService::Create();

    PurchaseController() : PersistentController(&ControllerManager::PurchaseController, this) {}

    Event<> OnPurchaseInitialized; // the store is open: there are prices now
    Event<> OnPurchaseInitializeFailed;
    Event<ProductTypes> OnPurchaseItemStarted;
    Event<PurchaseFailureReason> OnPurchaseItemStartFailed; // OnPurchaseItemFailed follows
    Event<PurchaseFailureReason> OnPurchaseItemFailed;
    Event<const CompletedPurchase&> OnPurchaseItemSucceed; // paid and given

    void InitializePurchasing();
    bool IsInitialized() const { return _isInitialized; }

    std::string GetProductPriceString(const std::string& productId) const; // "" while the store is closed
    bool IsSubscriptionProduct(ProductTypes productType) const;
    static const StoreProduct* FindStoreProductFromProductId(const std::string& productId); // null: none

    // The purchase that is being given; none at other times.
    const std::optional<StoreOffer>& GetCurrentProduct() const { return _currentProduct; }
    const StoreProduct* FindStoreProductFromCurrentProduct() const;

    // Ends in one of the events above, maybe within the call.
    void BuyProduct(ProductTypes productType);

    void ClaimPurchasedProducts(const StoreProduct& storeProduct, float priceInUsd, int purchaseTimestampInSeconds,
                                const IAPRewardDTO& reward);

protected:
    void OnCreate() override;
    void InitializeControllers() override;

private:
    struct Refusal
    {
        const char* text;
        KivoLogLevels level;
        PurchaseFailureReason reason;
    };

    void OpenTestStore();
    void OnInitialized();
    void OnInitializeFailed(const std::string& reason);

    std::optional<Refusal> CheckBuyRequirements(ProductTypes productType) const;
    void OnPurchaseFailed(const StoreOffer& offer, PurchaseFailureReason reason);
    Routine OnPurchaseCompleted(PaidPurchase purchase);
    void Grant(const PaidPurchase& purchase);
    void TakeOverBalance(const BookedBalance& balance);

    void Log(KivoLogLevels level, const std::string& text) const;
    void LogForSupport(const std::string& text, SupportLogType type) const;

    Ref<NetworkController> _networkController;
    Ref<UserController> _userController;
    Ref<FirebaseController> _firebaseController;
    Ref<CurrencyDataController> _currencyDataController;
    Ref<SupportLogController> _supportLogController;
    KivoLogController _logController{KivoLogLevels::Log, "PurchaseController"};

    bool _isInitialized = false;
    bool _isInitializing = false;
    bool _isPurchasing = false;
    std::optional<StoreOffer> _currentProduct;
};
