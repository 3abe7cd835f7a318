/*
 * Keeps the menu's first page in step with the player and the store. OnCreate fetches the purchase
 * controller, which OnStart needs for its subscriptions. From then on the ads offer is worked out
 * afresh when the page is prepared and when sign-in completes, while purchase events hide or
 * unlock its button. The other click handlers lead on to another scene or menu page.
 */
#include "menu/pages/MainMenuPage.h"

#include "app/loading/SceneLoadingController.h"
#include "backend/account/UserController.h"
#include "economy/purchases/PurchaseController.h"
#include "foundation/registry/GameConstants.h"
#include "menu/strip/MenuUI.h"

void MainMenuPage::OnCreate()
{
    BaseMenuPage::OnCreate();
    _purchaseController = ControllerManager::Instance->PurchaseController;
}

void MainMenuPage::OnStart()
{
    _purchaseController->OnPurchaseItemSucceed.Subscribe(this, [this](const CompletedPurchase& purchase)
    {
        if (purchase.productType == ProductTypes::RemoveAds)
            SetRemoveAdsButtonStatus(false);
    });
    // Undoes the lock set in OnRemoveAdsButtonClicked, whatever the reason for the failure, so
    // that the player can try again.
    _purchaseController->OnPurchaseItemFailed.Subscribe(
        this, [this](PurchaseFailureReason) { SetRemoveAdsButtonInteractableStatus(true); });
    // Sign-in may complete after the page was prepared, so the offer is checked again with the
    // account then known.
    _userController->OnUserAuthFlowCompleted.Subscribe(this, &MainMenuPage::OfferToRemoveAds);
}

void MainMenuPage::PreparePage()
{
    OfferToRemoveAds();
    _watermarkRectTransform->SetActive(true);
    SetInteractableStatus(true);
}

// Visibility and input follow the same answer, so a player whose ads are removed has the button
// both hidden and locked.
void MainMenuPage::OfferToRemoveAds()
{
    const bool hasAds = !_userController->GetIsAdsRemoved();
    SetRemoveAdsButtonStatus(hasAds);
    SetRemoveAdsButtonInteractableStatus(hasAds);
}

void MainMenuPage::OnMetaverseButtonClicked()
{
    if (IsButtonClickable())
        _sceneLoadingController->OpenSceneWithLoading(GameConstants::TOKEN_SCENE_NAME_LOBBY);
}

void MainMenuPage::OnEggButtonClicked()
{
    if (IsButtonClickable())
        MenuUI->SetCurrentMenuPage(MenuPages::StoreMenu);
}

void MainMenuPage::OnRemoveAdsButtonClicked()
{
    if (!IsButtonClickable())
        return;
    SetRemoveAdsButtonInteractableStatus(false); // until the store has answered
    _purchaseController->BuyProduct(ProductTypes::RemoveAds);
}

void MainMenuPage::SetMainMenuPageButtonsStatus(bool status)
{
    SetSelectMinigameButtonStatus(status);
    SetPlayButtonStatus(status);
    SetEggButtonStatus(status);
    SetMetaverseButtonStatus(status);
    SetRemoveAdsButtonStatus(status);
}

void MainMenuPage::SetMainMenuPageButtonsInteractableStatus(bool status)
{
    SetSelectMinigameButtonInteractableStatus(status);
    SetPlayButtonInteractableStatus(status);
    SetEggButtonInteractableStatus(status);
    SetMetaverseButtonInteractableStatus(status);
    SetRemoveAdsButtonInteractableStatus(status);
}
