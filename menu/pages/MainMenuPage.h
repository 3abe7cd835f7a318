#pragma once
#include "menu/bars/ExclamationMarkUI.h"
#include "menu/strip/BaseMenuPage.h"
#include "menu/strip/MenuButtons.h"

class PurchaseController;

// The menu's first page: the game to play, and the ways to the eggs and to a game without ads.
class MainMenuPage : public BaseMenuPage, public MenuButtons
{
public:
    // Set by the template.
    Ref<Button> _removeAdsButton;
    Ref<ExclamationMarkUI> _eggExclamationMark;
    Ref<SceneObject> _watermarkRectTransform;

    void PreparePage() override;
    void RepreparePage() override {}
    void ShowPage() override {}
    void HidePage() override {}

    void OnSelectMinigameButtonClicked() {} // Unused: its button is hidden
    void OnMetaverseButtonClicked();
    void OnEggButtonClicked();
    void OnRemoveAdsButtonClicked();

    void SetRemoveAdsButtonStatus(bool status) { Show(_removeAdsButton, status); }
    void SetMainMenuPageButtonsStatus(bool status);
    void SetRemoveAdsButtonInteractableStatus(bool status) { _removeAdsButton->SetInteractable(status); }
    void SetMainMenuPageButtonsInteractableStatus(bool status);
    void SetInteractableStatus(bool status) { _canvasGroup->IsInteractable = status; }

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    void OfferToRemoveAds();

    Ref<PurchaseController> _purchaseController;
};

extern const Template MainMenuPageTemplate;
