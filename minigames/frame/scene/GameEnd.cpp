#include "backend/account/UserController.h"
#include "engine/data/Preferences.h"
#include "foundation/ui/screens/PopupController.h"
#include "minigames/frame/hud/MinigameGameplayUI.h"
#include "minigames/frame/revive/RevivePopupArgs.h"
#include "minigames/frame/scene/AdBreak.h"
#include "minigames/frame/scene/BaseMinigameSceneController.h"
#include "minigames/frame/scene/MinigameBooking.h"
#include "services/advertising/AdvertisementController.h"

void BaseMinigameSceneController::FinishGame(bool isGiveUpUsed)
{
    if (_isLeaving || std::exchange(_isGameFinished, true))
        return;
    _adBreak->Drop();
    StopPlay();
    KeepLostGame();
    MinigameGameplayUI->HideInGameUI();
    MinigameGameplayUI->SetMinigamePowerUpUIStatus(false);
    StartRoutine(GoOnOrEnd(isGiveUpUsed));
}

// Whoever leaves the app before the end is booked still gets what was won.
void BaseMinigameSceneController::KeepLostGame()
{
    if (IsLossRestorable() && IsWorthSaving())
        StoreGame();
    else
        DeleteMinigameProgress();
}

Routine BaseMinigameSceneController::GoOnOrEnd(bool isGiveUpUsed)
{
    const RoutineHandle stopping = StartRoutine(StopBoard());
    if (stopping.IsRunning())
        co_await EndOf(stopping);
    if (_isLeaving)
        co_return;
    if (ShouldShowReviveUI())
        StartRoutine(ShowReviveUI());
    else
        EndGame(isGiveUpUsed, false);
}

// One more chance: once in a game, never in the player's first.

bool BaseMinigameSceneController::ShouldShowReviveUI() const
{
    return !_isRevivePopupShown && _userController->GetMinigameTotalPlayCount() >= 1 &&
           (!_userController->GetIsFreeReviveUsed() || _advertisementController->IsRewardedVideoLoaded());
}

Routine BaseMinigameSceneController::ShowReviveUI()
{
    _isRevivePopupShown = true;
    KeepLostGame();
    Preferences::Save();
    if (AreCrystalsFlying())
        co_await EndOf(_crystalFlight);
    HideBanner();
    MinigameGameplayUI->StartShowDark([this] { ShowRevivePopup(); });
}

void BaseMinigameSceneController::ShowRevivePopup()
{
    if (_isLeaving)
        return;
    const auto isRevived = std::make_shared<bool>(false);
    const bool isFree = !_userController->GetIsFreeReviveUsed();

    RevivePopupArgs args;
    args.MinigameType = Traits.MinigameType;
    args.ReviveTier = _reviveTier;
    args.MinigameGoldBarUI = MinigameGoldBarUI;
    args.OnRevive = Guard(this, [this, isRevived, isFree]
    {
        *isRevived = true;
        if (!isFree)
            ++_reviveTier;
    });
    args.OnPopupClose = Guard(this, [this, isRevived]
    {
        if (*isRevived)
            StartRoutine(StartGameAfterRevive());
        else
            EndGame(false, true);
    });
    _popupController->ShowRevivePopup(std::move(args));
}

Routine BaseMinigameSceneController::StartGameAfterRevive()
{
    _isGameFinished = false;
    _adBreak->RestartClock();
    MinigameGameplayUI->StopShowDark();
    MinigameGameplayUI->ResetUI();
    MinigameGameplayUI->ShowInGameUI();
    ShowBanner();

    BeginListening();
    const RoutineHandle reviving = StartRoutine(ReviveBoard());
    SaveMinigameProgress();
    Preferences::Save(); // at once: it was paid for
    if (reviving.IsRunning())
        co_await EndOf(reviving);
    if (_isGameFinished)
        co_return; // lost again: the end is on its way

    MinigameGameplayUI->SetMinigamePowerUpUIStatus(Traits.HasPowerUpBar);
    StartPlay(Traits.ArePowerUpsOnAfterRevive);
}

// The end: the player gets what was won, and the back end learns of it.

void BaseMinigameSceneController::EndGame(bool isGiveUpUsed, bool isReviveRefused)
{
    if (_isLeaving)
        return;
    DeleteMinigameProgress();
    _isGivenUp = isGiveUpUsed;
    _totalCrystalAmount += _earnedCrystalAmount;
    _isWeeklyBestBeaten = _booking->BookEnd(_scores, _levelPlayTimeInSeconds, _earnedCrystalAmount);
    StartRoutine(ShowResult(isGiveUpUsed, isReviveRefused));
}
