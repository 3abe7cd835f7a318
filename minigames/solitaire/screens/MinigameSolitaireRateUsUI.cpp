#include "minigames/solitaire/screens/MinigameSolitaireRateUsUI.h"

#include "backend/account/UserController.h"
#include "backend/session/SessionDataController.h"
#include "engine/data/Preferences.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/time/TimeController.h"
#include "services/analytics/AnalyticsController.h"
#include "services/review/AndroidInAppReviewController.h"

// The panel comes into being when it is first shown: from then on the player counts as asked.
void MinigameSolitaireRateUsUI::OnCreate()
{
    const auto& controllers = *ControllerManager::Instance;
    _userController = controllers.UserController;
    _analyticsController = controllers.AnalyticsController;
    _androidInAppReviewController = controllers.AndroidInAppReviewController;

    controllers.SessionDataController->IsRateUsShowed = true;
    if (!_userController->GetIsFirstRateUsShown())
        _userController->SetIsFirstRateUsShown(true);
    Preferences::SetInt("rate_us_open_passed_days_until_now", controllers.TimeController->GetPassedDaysUntilNow());
    _androidInAppReviewController->PrepareInAppReview({});
}

void MinigameSolitaireRateUsUI::ShowUI()
{
    _minigameSolitaireSceneController->HideBanner();
    _minigameSolitaireSceneController->LockInput();
    Object().SetActive(true);
    FillStars(5);
    PopIn();
}

void MinigameSolitaireRateUsUI::HideUI()
{
    _minigameSolitaireSceneController->ShowBanner();
    _minigameSolitaireSceneController->UnlockInput();
    Close();
}

void MinigameSolitaireRateUsUI::OnCloseButtonClicked()
{
    HideUI();
}

void MinigameSolitaireRateUsUI::OnStarButtonClicked(int starAmount)
{
    SetInteractableStatus(false);
    _userController->SetIsGameRated(true);
    _analyticsController->SendRateUsStarAmountClickedEvent(starAmount);
    FillStars(starAmount);
    StartRoutine(FinishRating());
}

// The player sees the chosen stars before the panel goes.
Routine MinigameSolitaireRateUsUI::FinishRating()
{
    co_await EndOfFrame();
    co_await EndOfFrame();
    if (_currentStarAmount > 3)
        RequestInAppReview();
    HideUI();
}

void MinigameSolitaireRateUsUI::OnRateButtonClicked()
{
    SetInteractableStatus(false);
    _analyticsController->SendRateUsRateButtonClickedEvent();
    _userController->SetIsGameRated(true);
    FillStars(5);
    RequestInAppReview();
    HideUI();
}

void MinigameSolitaireRateUsUI::FillStars(int starAmount)
{
    _currentStarAmount = starAmount;
    for (int i = 0; i < static_cast<int>(_fillStars.size()); ++i)
        _fillStars[i]->SetSprite(i < starAmount ? _selectedStarSprite : _unselectedStarSprite);
}

void MinigameSolitaireRateUsUI::RequestInAppReview()
{
    _androidInAppReviewController->RequestInAppReview({});
}
