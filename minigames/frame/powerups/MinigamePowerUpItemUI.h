#pragma once
#include "engine/ui/Controls.h"
#include "foundation/types/MinigameTypes.h"
#include "backend/records/PowerUps.h"

class MinigameGoldBarUI;
class PausableGame;
class PopupController;
class PowerUpController;
class UserController;

// The button of one power-up: how many the player has, or a lock in the first games. With none left it leads to
// more of them.
class MinigamePowerUpItemUI : public Component
{
public:
    // Set by the template.
    Ref<Button> _usePowerUpButton;
    Ref<Text> _powerUpAmountText;
    Ref<SceneObject> _powerUpAmount; // the badge below the text
    Ref<Image> _powerUpImage;
    Ref<Image> _lockImage;
    Sprite _unlockedFace;
    Sprite _lockedFace;
    Color _powerUpEnabledColor = Color::White();
    Color _powerUpDisabledColor = Color::White();
    // Set by the scene.
    MinigameTypes _minigameType{};
    PowerUpTypes _powerUpType{};
    Ref<PausableGame> _minigame;
    Ref<MinigameGoldBarUI> _minigameGoldBarUI;

    void PreparePowerUpItemUI(); // at the start of a game
    void OnPowerUpButtonClicked();
    PowerUpTypes GetPowerUpType() const { return _powerUpType; }

    // Draws the player's eye to the button.
    void StartPowerUpRecommendationSequence();
    void StopPowerUpRecommendationSequence(bool complete);
    bool IsPowerUpRecommendationSequenceActive() const { return _recommendation.IsRunning(); }

protected:
    void OnCreate() override;
    void OnDisable() override { StopPowerUpRecommendationSequence(true); }

private:
    void ArrangePowerUpUI();
    void ArrangeIfOwn(PowerUpTypes powerUpType);
    void SetButtonStatus(bool isOn);
    void OfferMore();
    void ShowEarnPowerUpPopup();

    Ref<UserController> _userController;
    Ref<PopupController> _popupController;
    Ref<PowerUpController> _powerUpController;
    bool _isPowerUpUnlocked = false;
    Tween _recommendation;
};

// The buttons of a game.
class MinigamePowerUpUI : public Component
{
public:
    // Set by the template.
    std::vector<Ref<MinigamePowerUpItemUI>> _powerUpItemUIList;

    void PreparePowerUpUI();
    Ref<MinigamePowerUpItemUI> GetAppropriateMinigamePowerUpItem(PowerUpTypes powerUpType) const;
};
