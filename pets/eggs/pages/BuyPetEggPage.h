#pragma once
#include "pets/eggs/pages/EggPage.h"

class BuyPetEggController;
class SupportLogController;

// The lobby's egg: a bronze one for crystals, hatched on the spot. The player's very first is free and
// holds the pet that the player already has.
class BuyPetEggPage : public EggPage
{
public:
    // Set by the template.
    Ref<BuyPetEggController> _buyPetEggController;
    Ref<Button> _buyButton;
    Ref<Text> _petEggPriceText;
    Ref<Image> _notEnoughCrystalsImage;
    Ref<UiRect> _notEnoughCrystalsStartPositionReference;

    void ArrangePage(const PageArgs& args) override;
    void OnBuyButtonClicked();

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnEggExploded() override;
    void UsePet() override;
    SharedPet ShownPet() const override { return _openedEggPet; }
    void SetInteractableStatus(bool isInteractable) override;

private:
    SharedPet PetOfFreeEgg() const;
    void RequestEgg();
    void OnOpenEggResponse(ReturnCodes returnCode, const OpenEggResponseDTO* answer);
    void OnPurchaseSuccessful();
    void OnOpenEggFailed();
    void ShowNotEnoughCrystals();
    void HideNotEnoughCrystals();
    void LogCrystals(const std::string& event);

    Ref<SupportLogController> _supportLogController;
    bool _isFreeEgg = false;
    SharedPet _openedEggPet;
    Tween _notEnoughCrystalsSequence;

    // From the page's record.
    Callback<> _onPurchaseSuccessful;
    Callback<> _onPurchaseFailed;
    Callback<> _onFreeEggClose;
};
