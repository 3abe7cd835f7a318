/*
 * Takes a purchase from the player's wish to the goods. BuyProduct checks the state and hands an
 * offer to the store service, whose events come back here: a failure makes room for the next try,
 * while a paid purchase waits in a routine for the player's data and then goes to Grant. Grant
 * asks GrantedPurchases whether the transaction is known, books the goods through the user and
 * currency controllers, saves, and then finishes the purchase at the store. The flags keep the
 * order: buying is refused until the store has reported itself open, and while another purchase is
 * under way.
 */
#include "economy/purchases/PurchaseController.h"

#include <algorithm>

#include "backend/account/UserController.h"
#include "backend/firebase/FirebaseController.h"
#include "backend/requests/NetworkController.h"
#include "economy/CurrencyDataController.h"
#include "economy/purchases/GrantedPurchases.h"
#include "engine/core/Format.h"
#include "engine/data/Preferences.h"
#include "foundation/log/SupportLogController.h"

namespace
{
// Gives the first product that passes the test, or null if none does.
template <class Test>
const StoreProduct* FindStoreProduct(const Test& test)
{
    const auto& all = StoreProducts();
    const auto found = std::find_if(all.begin(), all.end(), test);
    return found == all.end() ? nullptr : &*found;
}

const StoreProduct* FindStoreProduct(ProductTypes productType)
{
    return FindStoreProduct([&](const StoreProduct& product) { return product.ProductType == productType; });
}
} // namespace

void PurchaseController::OnCreate()
{
    _service->Initialized.Subscribe(this, &PurchaseController::OnInitialized);
    _service->InitializeFailed.Subscribe(this, &PurchaseController::OnInitializeFailed);
    _service->PurchaseFailed.Subscribe(this, &PurchaseController::OnPurchaseFailed);
    // The handler only starts the routine, because the goods may have to wait until the player's
    // data is loaded.
    _service->PurchaseCompleted.Subscribe(this, [this](const PaidPurchase& purchase)
    {
        StartRoutine(OnPurchaseCompleted(purchase));
    });
}

void PurchaseController::InitializeControllers()
{
    const auto& controllers = *ControllerManager::Instance;
    _networkController = controllers.NetworkController;
    _userController = controllers.UserController;
    _firebaseController = controllers.FirebaseController;
    _currencyDataController = controllers.CurrencyDataController;
    _supportLogController = controllers.SupportLogController;

    // Only the simulated store is tied to the sign-in here. Without a user controller there is no
    // event to listen to.
    if (!_userController || !_service->IsTestStore())
        return;
    // Removing the old subscription first leaves a single one, however often the controllers are
    // set up.
    _userController->OnUserAuthFlowCompleted.Unsubscribe(this);
    _userController->OnUserAuthFlowCompleted.Subscribe(this, &PurchaseController::OpenTestStore);
}

// Also when the game has begun anew: a purchase may have been under way.
void PurchaseController::OpenTestStore()
{
    // Without this the guard in InitializePurchasing would turn the call away once the store has
    // been open. A start that is still running is not doubled, as _isInitializing stays as it is.
    _isInitialized = false;
    InitializePurchasing();
}

void PurchaseController::InitializePurchasing()
{
    // The exchange sets the flag and returns its old value in one step, so a second call during
    // the start leaves here. If the store is already open, the flag isn't touched.
    if (_isInitialized || std::exchange(_isInitializing, true))
        return;
    _service->Initialize(StoreProducts());
}

void PurchaseController::OnInitialized()
{
    _logController.Log("Initialized successfully");
    LogForSupport("Purchasing initialized", SupportLogType::INFO);
    // The flags change before the event is raised, so that a listener asking for a price at once
    // finds the store open.
    _isInitialized = true;
    _isInitializing = false;
    // A purchase left over from before the restart would otherwise have every new one refused with
    // ExistingPurchasePending.
    _isPurchasing = false;
    OnPurchaseInitialized.Raise();
}

void PurchaseController::OnInitializeFailed(const std::string& reason)
{
    const std::string text = "OnInitializeFailed InitializationFailureReason:" + reason;
    _logController.Log(text);
    LogForSupport(text, SupportLogType::ERROR);
    // Lets a later call of InitializePurchasing try again.
    _isInitializing = false;
    OnPurchaseInitializeFailed.Raise();
}

// Also empty when the store is open but has no offer with this id.
std::string PurchaseController::GetProductPriceString(const std::string& productId) const
{
    const StoreOffer* offer = _isInitialized ? _service->FindOffer(productId) : nullptr;
    return offer ? offer->priceText : "";
}

// False can also mean that the store isn't open yet or that the product isn't listed.
bool PurchaseController::IsSubscriptionProduct(ProductTypes productType) const
{
    const StoreProduct* product = _isInitialized ? FindStoreProduct(productType) : nullptr;
    return product && product->StoreProductType == StoreProductTypes::Subscription;
}

const StoreProduct* PurchaseController::FindStoreProductFromProductId(const std::string& productId)
{
    return FindStoreProduct([&](const StoreProduct& one) { return one.GetAppropriateProductId() == productId; });
}

const StoreProduct* PurchaseController::FindStoreProductFromCurrentProduct() const
{
    return _currentProduct ? FindStoreProductFromProductId(_currentProduct->definitionId) : nullptr;
}

void PurchaseController::BuyProduct(ProductTypes productType)
{
    if (const auto refusal = CheckBuyRequirements(productType))
    {
        const std::string text = Format("CheckBuyRequirements -> {0}", refusal->text);
        _logController.Log(refusal->level, text);
        LogForSupport(text, SupportLogType::ERROR);
        if (_userController)
            _userController->SignInAtOnce(); // the store may wait for nothing else
        OnPurchaseItemStartFailed.Raise(refusal->reason);
        return OnPurchaseItemFailed.Raise(refusal->reason);
    }
    // The product can be used without a null check, because CheckBuyRequirements has already
    // refused types that aren't listed.
    const StoreOffer* offer = _service->FindOffer(FindStoreProduct(productType)->GetAppropriateProductId());
    // Nothing has been announced as started and _isPurchasing is still false, so there is nothing
    // to undo on this way out.
    if (!offer || !offer->isAvailableToPurchase)
    {
        Log(KivoLogLevels::Error,
            "BuyProductID: FAIL. Not purchasing product, either is not found or is not available for purchase");
        return OnPurchaseItemFailed.Raise(PurchaseFailureReason::ProductUnavailable);
    }
    OnPurchaseItemStarted.Raise(productType);
    Log(KivoLogLevels::Warning, Format("Purchasing product asychronously: '{0}'", offer->definitionId));
    // Set before the call, because the store may answer within it. Set afterwards, the flag would
    // stay true after such an answer and block the next purchase.
    _isPurchasing = true;
    _service->InitiatePurchase(*offer);
}

// The first test that fails decides the answer: a player who is offline and has no token hears of
// the connection. An empty result means that the purchase may start.
std::optional<PurchaseController::Refusal> PurchaseController::CheckBuyRequirements(ProductTypes productType) const
{
    using enum KivoLogLevels;
    using enum PurchaseFailureReason;
    if (!_isInitialized)
        return Refusal{"Not initialized!", Error, PurchasingUnavailable};
    if (!_networkController->IsNetworkConnectionAvailable())
        return Refusal{"No Internet Connection!", KivoLogLevels::Log, PurchasingUnavailable};
    if (_firebaseController->Token.empty())
        return Refusal{"No Token!", KivoLogLevels::Log, PurchasingUnavailable};
    if (!_userController->IsUserAuthFlowCompleted())
        return Refusal{"Auth flow not completed!", KivoLogLevels::Log, PurchasingUnavailable};
    if (_isPurchasing)
        return Refusal{"Other Product Buying!", Warning, ExistingPurchasePending};
    if (!FindStoreProduct(productType))
        return Refusal{"Invalid Product Type!", Warning, ProductUnavailable};
    return {};
}

void PurchaseController::OnPurchaseFailed(const StoreOffer& offer, PurchaseFailureReason reason)
{
    // Cleared before the event, so that a listener may start another purchase at once.
    _isPurchasing = false;
    Log(KivoLogLevels::Error, Format("OnPurchaseFailed: FAIL. Product: '{0}', PurchaseFailureReason: {1}",
                                     offer.storeSpecificId, NameOf(reason)));
    OnPurchaseItemFailed.Raise(reason);
}

// It may come while the game starts anew.
Routine PurchaseController::OnPurchaseCompleted(PaidPurchase purchase)
{
    // The flag covers only the store's part, so it doesn't stay set during the wait below.
    _isPurchasing = false;
    // The purchase is a parameter by value because the reference from the event may be gone when
    // the routine goes on. The controller is tested each time, as it can be null meanwhile.
    co_await Until([this] { return _userController && _userController->IsUserDataLoaded(); });
    Grant(purchase);
}

// Whatever has been paid is given, once, also when it is no longer offered. The store is told only when that
// is on the disk: a game that is killed before gets the purchase again.
void PurchaseController::Grant(const PaidPurchase& purchase)
{
    const StoreOffer& offer = purchase.offer;
    Log(KivoLogLevels::Warning, Format("OnProcessPurchase -> Definition ID: {0}", offer.definitionId));
    // Stays set until the success event has been raised, so that its listeners can ask for the
    // current product.
    _currentProduct = offer;
    const StoreProduct* product = FindStoreProductFromCurrentProduct();
    if (!product) // Perhaps the next version knows it.
    {
        // This way out neither records the transaction nor finishes it at the store, so a later
        // delivery is treated as new.
        Log(KivoLogLevels::Error, "Invalid Store Product");
        _currentProduct.reset();
        return OnPurchaseItemFailed.Raise(PurchaseFailureReason::ProductUnavailable);
    }

    const bool alreadyPurchased = GrantedPurchases::Contains(purchase.transactionId);
    if (!alreadyPurchased)
    {
        // If the back end has booked the goods already, the reward keeps only its ads flag, as the
        // amounts are taken over from the balance below. The payment itself is still counted.
        const bool hasGoods = purchase.balance && purchase.balance->wasBooked;
        const IAPRewardDTO reward = hasGoods ? IAPRewardDTO{product->Reward.isAdsRemoved} : product->Reward;
        ClaimPurchasedProducts(*product, product->PriceInUsd, purchase.timestampInSeconds, reward);
        // Noted after the goods and before the save, so that both reach the disk together.
        GrantedPurchases::Add(purchase.transactionId);
    }
    else if (product->Reward.isAdsRemoved)
        _userController->SetIsAdsRemoved(true);
    // Done for a known transaction too, so a repeated delivery still brings the back end's
    // amounts.
    if (purchase.balance)
        TakeOverBalance(*purchase.balance);
    if (Preferences::Save())
        _service->FinishPurchase(purchase.transactionId);

    // Raised even if the save failed, since the goods are already given in memory. The last value
    // lets listeners tell a repeated delivery from a new one.
    OnPurchaseItemSucceed.Raise({product->ProductType, offer.definitionId, purchase.transactionId, purchase.receipt,
                                 offer.currency, offer.price, product->PriceInUsd,
                                 IsSubscriptionProduct(product->ProductType), alreadyPurchased});
    _currentProduct.reset();
}

void PurchaseController::TakeOverBalance(const BookedBalance& balance)
{
    _userController->TakeOverServerAmounts({.Crystals = balance.crystals, .Gold = balance.gold});
    // Comes after ClaimPurchasedProducts, so a total from the back end has the last word over the
    // sum raised there. Without one, the local sum stands.
    if (balance.totalPaymentInUsd)
        _userController->SetTotalPaymentInUsd(*balance.totalPaymentInUsd);
}

// Doesn't check whether the transaction is known, and doesn't record or save it: the caller has
// to, as Grant does. A second call gives everything again.
void PurchaseController::ClaimPurchasedProducts(const StoreProduct& storeProduct, float priceInUsd,
                                                int purchaseTimestampInSeconds, const IAPRewardDTO& reward)
{
    _logController.Log(KivoLogLevels::Warning, Format("Claiming -> {0}", NameOf(storeProduct.ProductType)));
    // Logged before anything is added, so that support sees the crystals the player had before the
    // purchase.
    LogForSupport(Format("Claim Purchased Products -> Crystal Amount: {0} - Earn Crystal Amount: {1}",
                         _userController->GetCrystal(), reward.coinAmount),
                  SupportLogType::INFO);
    _userController->LogUserDataSimplify();

    _userController->IncreaseTotalPaymentInUsd(priceInUsd);
    // The total payment grows by the full price, the lifetime value only by what AfterCut leaves
    // of it.
    _userController->AddTotalLifeTimeValue(AfterCut(priceInUsd));
    _userController->SetLastPurchaseTimestamp(purchaseTimestampInSeconds);
    _userController->SetIsPayer(true);

    // Set only when the reward has it: a pack of gold must not bring the ads back for a player who
    // has removed them.
    if (reward.isAdsRemoved)
        _userController->SetIsAdsRemoved(true);
    _currencyDataController->EarnCrystalFromInAppPurchase(reward.coinAmount);
    _currencyDataController->EarnGoldFromInAppPurchase(reward.goldAmount);
}

void PurchaseController::Log(KivoLogLevels level, const std::string& text) const
{
    _logController.Log(level, text);
    LogForSupport(text, level == KivoLogLevels::Error ? SupportLogType::ERROR : SupportLogType::INFO);
}

void PurchaseController::LogForSupport(const std::string& text, SupportLogType type) const
{
    // Null until the controllers are set up; until then a message reaches only the local log.
    if (_supportLogController)
        _supportLogController->Log(text, typeid(PurchaseController), type);
}
