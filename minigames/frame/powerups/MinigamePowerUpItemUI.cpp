#include "minigames/frame/powerups/MinigamePowerUpItemUI.h"

#include "backend/account/UserController.h"
#include "economy/PowerUpController.h"
#include "engine/tween/TweenTargets.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/screens/PopupController.h"
#include "minigames/frame/bars/MinigameGoldBarUI.h"
#include "minigames/frame/powerups/PausableGame.h"

void MinigamePowerUpItemUI::OnCreate()
{
    const auto& controllers = *ControllerManager::Instance;
    _userController = controllers.UserController;
    _popupController = controllers.PopupController;
    _powerUpController = controllers.PowerUpController;

    if (const auto* config = _powerUpController->GetAppropriatePowerUpConfigFromType(_minigameType, _powerUpType))
        _powerUpImage->SetSprite(config->PowerUpSpriteSmall);
    _powerUpController->OnPowerUpUse.Subscribe(this, [this](PowerUpTypes type) { ArrangeIfOwn(type); });
    _powerUpController->OnPowerUpEarn.Subscribe(this, [this](PowerUpTypes type) { ArrangeIfOwn(type); });
    _powerUpController->OnClaimPowerUp.Subscribe(this, [this](PowerUpTypes type) { ArrangeIfOwn(type); });
    _powerUpController->OnPowerUpChange.Subscribe(this, [this] { ArrangePowerUpUI(); });
    ArrangePowerUpUI();
}

void MinigamePowerUpItemUI::PreparePowerUpItemUI()
{
    const int gamesBefore = _powerUpType == PowerUpTypes::Type1 ? 0 : 1;
    _isPowerUpUnlocked = _userController->GetMinigameTotalPlayCount() > gamesBefore;
    ArrangePowerUpUI();
}

void MinigamePowerUpItemUI::ArrangeIfOwn(PowerUpTypes powerUpType)
{
    if (powerUpType == _powerUpType)
        ArrangePowerUpUI();
}

void MinigamePowerUpItemUI::ArrangePowerUpUI()
{
    _lockImage->Object().SetActive(!_isPowerUpUnlocked);
    _powerUpImage->Object().SetActive(_isPowerUpUnlocked);
    _powerUpAmount->SetActive(_isPowerUpUnlocked);
    _usePowerUpButton->Face->SetSprite(_isPowerUpUnlocked ? _unlockedFace : _lockedFace);
    SetButtonStatus(_isPowerUpUnlocked);

    const int amount = _powerUpController->GetAppropriatePowerUpDataFromType(_powerUpType).PowerUpAmount;
    _powerUpAmountText->SetText(amount > 0 ? std::to_string(amount) : "+");
}

void MinigamePowerUpItemUI::SetButtonStatus(bool isOn)
{
    _usePowerUpButton->SetInteractable(isOn);
    _powerUpImage->SetColor(isOn ? _powerUpEnabledColor : _powerUpDisabledColor);
}

void MinigamePowerUpItemUI::OnPowerUpButtonClicked()
{
    if (_powerUpController->GetAppropriatePowerUpDataFromType(_powerUpType).PowerUpAmount > 0)
        _powerUpController->PreparePowerUp(_minigameType, _powerUpType);
    else
        OfferMore();
}

void MinigamePowerUpItemUI::OfferMore()
{
    _minigame->HideBanner();
    _minigame->SetIsGamePaused(true);
    _popupController->CloseActivePopup(false, Guard(this, [this] { ShowEarnPowerUpPopup(); }));
}

void MinigamePowerUpItemUI::ShowEarnPowerUpPopup()
{
    EarnPowerUpPopupArgs args;
    args.MinigameType = _minigameType;
    args.PowerUpType = _powerUpType;
    args.MinigameGoldBarUI = _minigameGoldBarUI;
    args.OnPopupClose = Guard(this, [this]
    {
        _minigame->SetIsGamePaused(false);
        _minigame->ShowBanner();
    });
    _popupController->ShowEarnPowerUpPopup(std::move(args));
}

void MinigamePowerUpItemUI::StartPowerUpRecommendationSequence()
{
    StopPowerUpRecommendationSequence(false);
    Sequence sequence;
    sequence.Insert(0.9f, ScaleTo(_powerUpImage, 1.1f, 0.4f).SetLoops(2, true))
        .Insert(1, PunchRotation(_powerUpImage, -6, 0.8f, 8, 1))
        .SetLoops(-1)
        .Start(this);
    _recommendation = sequence;
}

void MinigamePowerUpItemUI::StopPowerUpRecommendationSequence(bool complete)
{
    if (complete)
        _recommendation.Complete();
    _recommendation.Kill();
    _powerUpImage->Object().SetLocalScale(1);
    _powerUpImage->Object().SetLocalAngles({});
}

void MinigamePowerUpUI::PreparePowerUpUI()
{
    for (const auto& item : _powerUpItemUIList)
        item->PreparePowerUpItemUI();
}

Ref<MinigamePowerUpItemUI> MinigamePowerUpUI::GetAppropriateMinigamePowerUpItem(PowerUpTypes powerUpType) const
{
    for (const auto& item : _powerUpItemUIList)
        if (item->GetPowerUpType() == powerUpType)
            return item;
    return nullptr;
}
