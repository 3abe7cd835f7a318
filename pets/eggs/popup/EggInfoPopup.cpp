#include "pets/eggs/popup/EggInfoPopup.h"

#include "backend/account/UserController.h"
#include "backend/requests/NetworkController.h"
#include "engine/core/Format.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/information/InformationTextController.h"
#include "foundation/ui/screens/PageController.h"
#include "pets/eggs/popup/EggInfo.h"
#include "pets/offers/EggOffer.h"
#include "plugins/kivo/KivoActionExtension.h"

void EggInfoPopup::OnCreate()
{
    // When the account has gone, no answer will come.
    const auto stopWaiting = [this] { SetWaiting(false); };
    ControllerManager::Instance->NetworkController->OnRequestsCancelled.Subscribe(this, stopWaiting);
}

void EggInfoPopup::ArrangePopup(const PopupArgs& args)
{
    const auto& egg = args.As<EggInfoPopupArgs>();
    _petEggType = egg.PetEggType;
    _onOpenEggPageClose = egg.OnOpenEggPageClose;
    _onClose = egg.OnPopupClose;
    ArrangeLook();
}

void EggInfoPopup::ArrangeLook()
{
    const EggInfo& info = EggInfo::Of(_petEggType);
    _popupHeaderText->SetText(info.Title);
    _popupHeaderText->SetColor(info.TitleText);
    _popupHeaderReflectionImage->SetColor(info.HeaderReflection);
    _popupHeaderTopShadingImage->SetColor(info.HeaderTopShading);
    _popupHeaderBackgroundImage->SetColor(info.HeaderBackground);
    _closeButtonReflectionImage->SetColor(info.CloseButtonReflection);
    _closeButtonCrossImage->SetColor(info.CloseButtonCross);
    _closeButtonBackgroundImage->SetColor(info.CloseButtonBackground);
    _buyButtonPriceText->SetText(EggOffer::Of(_petEggType).PriceText());
    for (const auto& [petEggType, panel] : _eggInfoRectTransforms)
        panel->Object().SetActive(petEggType == _petEggType);
}

void EggInfoPopup::OnBuyButtonClicked()
{
    const auto& controllers = *ControllerManager::Instance;
    if (controllers.UserController->GetCrystal() < EggOffer::Of(_petEggType).Price)
        return ShowInfoText("Not Enough Crystals");
    if (!controllers.NetworkController->IsNetworkConnectionAvailable())
        return ShowInfoText("No Connection Available");
    RequestEgg();
}

void EggInfoPopup::RequestEgg()
{
    SetWaiting(true);
    const auto& controllers = *ControllerManager::Instance;
    const std::string message =
        Format("Open Egg Started -> Crystal Amount: {0}", controllers.UserController->GetCrystal());
    controllers.SupportLogController->Log(message, typeid(*this), SupportLogType::INFO);
    controllers.PetDataController->OpenEgg(_petEggType, Guard(this, [this](ReturnCodes returnCode, const auto* answer)
                                                              { OnOpenEggResponse(returnCode, answer); }));
}

void EggInfoPopup::OnOpenEggResponse(ReturnCodes returnCode, const OpenEggResponseDTO* answer)
{
    SetWaiting(false);
    if (returnCode != ReturnCodes::OK || !answer || !answer->pet)
        return ShowInfoText("Purchase Failed");
    ShowOpenEggPage(*answer);
    ClosePopup(true, _onClose);
}

// It may be an earlier egg, of another kind, whose answer got lost.
void EggInfoPopup::ShowOpenEggPage(const OpenEggResponseDTO& answer)
{
    OpenEggPageArgs args;
    args.PetEggType = answer.petEggType;
    args.PetData = answer.pet;
    args.OnPageClose = [onClose = _onOpenEggPageClose] { SafeInvoke(onClose); };
    ControllerManager::Instance->PageController->ShowOpenEggPage(std::move(args));
}

void EggInfoPopup::OnCloseButtonClicked()
{
    ClosePopup(true, _onClose);
}

// The back key waits with everything else.
void EggInfoPopup::SetWaiting(bool isWaiting)
{
    _preloader->Object().SetActive(isWaiting);
    _inputGroup->IsInteractable = !isWaiting;
}

void EggInfoPopup::ShowInfoText(const std::string& text)
{
    ControllerManager::Instance->InformationTextController->ShowErrorText(text);
}
