#include "pets/eggs/pages/BuyPetEggPage.h"

#include "app/warnings/BackEndUnavailable.h"
#include "backend/account/UserController.h"
#include "engine/core/Format.h"
#include "engine/tween/TweenTargets.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/registry/ControllerManager.h"
#include "pets/eggs/egg/BuyPetEggController.h"
#include "pets/generator/PetGeneratorController.h"
#include "pets/offers/EggOffer.h"
#include "pets/offers/ExclamationMarkController.h"
#include "plugins/kivo/KivoActionExtension.h"

namespace
{
constexpr EggOffer Offer = EggOffer::Of(PetEggTypes::Bronze);
} // namespace

void BuyPetEggPage::OnCreate()
{
    EggPage::OnCreate();
    _supportLogController = ControllerManager::Instance->SupportLogController;
    _isFreeEgg = _isTutorialEgg = !_userController->GetIsTutorialCompleted();
    if (_isFreeEgg)
        _openedEggPet = PetOfFreeEgg();
}

SharedPet BuyPetEggPage::PetOfFreeEgg() const
{
    if (const SharedPet equipped = _userController->GetEquippedPet())
        return equipped;
    if (const auto& inventory = _userController->GetPetInventory(); !inventory.empty())
        return inventory.front();
    return ControllerManager::Instance->PetGeneratorController->DefaultPetDTO;
}

void BuyPetEggPage::ArrangePage(const PageArgs& args)
{
    const auto& egg = args.As<BuyPetEggPageArgs>();
    _onPurchaseSuccessful = egg.OnPurchaseSuccessful;
    _onPurchaseFailed = egg.OnPurchaseFailed;
    _onUsePetSuccessful = egg.OnUsePetSuccessful;
    _onUsePetFailed = egg.OnUsePetFailed;
    _onFreeEggClose = egg.OnFreeEggClose;
    _onClose = egg.OnPageClose;
    if (_userController->GetIsTutorialCompleted())
        RaiseEggMarkThreshold();
}

void BuyPetEggPage::OnStart()
{
    _petEggPriceText->SetText(_isFreeEgg ? "100" : Offer.PriceText());
    _closeButton->Object().SetActive(!_isFreeEgg);
    _buyPetEggController->SetEggSkeletonSkin(_isFreeEgg ? "free" : "golden");
    _eggButton->SetInteractable(false);
    EggPage::OnStart();
}

void BuyPetEggPage::OnBuyButtonClicked()
{
    if (_isFreeEgg)
    {
        GoOnWithTutorial();
        return OnPurchaseSuccessful();
    }
    if (_userController->GetCrystal() < Offer.Price)
        return ShowNotEnoughCrystals();
    if (!IsBackEndAvailable())
        return ShowBackEndUnavailable();
    RequestEgg();
}

void BuyPetEggPage::RequestEgg()
{
    StartWaiting(WaitsFor::Egg);
    LogCrystals("Open Egg Started");
    _petDataController->OpenEgg(PetEggTypes::Bronze, Guard(this, [this](ReturnCodes returnCode, const auto* answer)
                                                           { OnOpenEggResponse(returnCode, answer); }));
}

void BuyPetEggPage::OnOpenEggResponse(ReturnCodes returnCode, const OpenEggResponseDTO* answer)
{
    EndWaiting();
    if (returnCode != ReturnCodes::OK || !answer || !answer->pet)
        return OnOpenEggFailed();
    _openedEggPet = answer->pet;
    LogCrystals("Open Egg Success");
    OnPurchaseSuccessful();
}

void BuyPetEggPage::OnPurchaseSuccessful()
{
    HideNotEnoughCrystals();
    _buyPetEggController->InitializeEgg(_openedEggPet);
    _buyPetEggController->StopZoomToEggSequence();
    _buyPetEggController->StartZoomToEggSequence();
    _buyButton->Object().SetActive(false);
    _closeButton->Object().SetActive(false);
    _eggButton->SetInteractable(true);
    if (_userController->GetIsTutorialCompleted())
        _exclamationMarkController->SetAppropriateShowEggExclamationMarkMinCrystalAmount();
    SafeInvoke(_onPurchaseSuccessful);
}

void BuyPetEggPage::OnOpenEggFailed()
{
    ShowInfoText("Purchase Failed!");
    SafeInvoke(_onPurchaseFailed);
}

void BuyPetEggPage::ShowNotEnoughCrystals()
{
    HideNotEnoughCrystals();
    SceneObject& sign = _notEnoughCrystalsImage->Object();
    _notEnoughCrystalsImage->SetColor(Color::White());
    sign.SetPosition(_notEnoughCrystalsStartPositionReference->Object().Position());
    sign.SetLocalScale(0);
    sign.SetActive(true);

    constexpr float rise = 30;
    _notEnoughCrystalsSequence = Sequence()
        .Append(ScaleTo(sign, 1, 0.1f))
        .Append(AnchoredMoveYTo(sign, sign.LocalPosition().y + rise, 2.6f))
        .Append(FadeTo(_notEnoughCrystalsImage, 0, 0.2f))
        .OnComplete([this] { _notEnoughCrystalsImage->Object().SetActive(false); })
        .Start(this);
}

void BuyPetEggPage::HideNotEnoughCrystals()
{
    _notEnoughCrystalsSequence.Kill();
    _notEnoughCrystalsImage->Object().SetActive(false);
}

void BuyPetEggPage::OnEggExploded()
{
    EggPage::OnEggExploded();
    if (!_isFreeEgg)
        return;
    _userController->SetIsTutorialCompleted(true);
    // The store's free egg would hold the same pet, which until then isn't listed.
    _userController->SetIsFreeBronzeEggClaimable(false);
}

// The pet of the free egg is the equipped one already.
void BuyPetEggPage::UsePet()
{
    if (_isFreeEgg)
        return ClosePage(true, _onFreeEggClose);
    EggPage::UsePet();
}

void BuyPetEggPage::SetInteractableStatus(bool isInteractable)
{
    EggPage::SetInteractableStatus(isInteractable);
    _buyButton->SetInteractable(isInteractable);
}

void BuyPetEggPage::LogCrystals(const std::string& event)
{
    _supportLogController->Log(Format("{0} -> Crystal Amount: {1}", event, _userController->GetCrystal()),
                               typeid(*this), SupportLogType::INFO);
}
