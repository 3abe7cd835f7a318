/*
 * Builds the row of stars and handles the player's choice. Showing it marks the player as asked
 * and prepares the review; choosing stars marks the game as rated, fills the stars and reports the
 * click. Chosen is raised at the start of a choice and Finished at its end, without waiting for
 * the outcome of the review.
 */
#include "services/review/RatingUI.h"

#include "backend/account/UserController.h"
#include "backend/session/SessionDataController.h"
#include "engine/data/Preferences.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/time/TimeController.h"
#include "services/analytics/AnalyticsController.h"
#include "services/review/AndroidInAppReviewController.h"

void RatingUI::OnCreate()
{
    const auto& controllers = *ControllerManager::Instance;
    controllers.SessionDataController->IsRateUsShowed = true;
    // Written only while it isn't set, which spares a needless change on later showings.
    if (!controllers.UserController->GetIsFirstRateUsShown())
        controllers.UserController->SetIsFirstRateUsShown(true);
    Preferences::SetInt(StoredDay, controllers.TimeController->GetPassedDaysUntilNow());
    // Done while the player is still choosing, so that the sheet can follow a good rating without
    // a wait. No callback is needed: a request prepares again if this one has failed.
    controllers.AndroidInAppReviewController->PrepareInAppReview({});
}

void RatingUI::OnStarButtonClicked(int starAmount)
{
    Rate(starAmount);
    ControllerManager::Instance->AnalyticsController->SendRateUsStarAmountClickedEvent(starAmount);
    StartRoutine(FinishRating(starAmount));
}

// The player sees the chosen stars before the screen goes.
Routine RatingUI::FinishRating(int starAmount)
{
    // The new sprites are set in this frame, and the waits leave time for them to be drawn.
    co_await EndOfFrame();
    co_await EndOfFrame();
    // 4 and 5 stars lead to the store; with 1 to 3 the screen just closes.
    if (starAmount > 3)
        ControllerManager::Instance->AndroidInAppReviewController->RequestInAppReview({});
    Finished.Raise();
}

void RatingUI::OnRateButtonClicked()
{
    Rate(5);
    ControllerManager::Instance->AnalyticsController->SendRateUsRateButtonClickedEvent();
    ControllerManager::Instance->AndroidInAppReviewController->RequestInAppReview({});
    Finished.Raise();
}

void RatingUI::Rate(int starAmount)
{
    Chosen.Raise();
    ControllerManager::Instance->UserController->SetIsGameRated(true);
    FillStars(starAmount);
}

void RatingUI::FillStars(int starAmount)
{
    // With 3 stars, indices 0 to 2 are filled and 3 and 4 are empty. The row is redrawn as a
    // whole, so a lower choice also clears stars.
    for (int i = 0; i < static_cast<int>(_fillStars.size()); ++i)
        _fillStars[i]->SetSprite(i < starAmount ? "kit/star" : "kit/star_empty");
}

Ref<RatingUI> ui::RatingStars(const Area& well)
{
    const auto rating = well.Add<::RatingUI>();
    for (int star = 1; star <= 5; ++star)
    {
        // Star 3 sits in the middle, so the five stand at -280, -140, 0, 140 and 280.
        const Place place = At(140 * static_cast<float>(star - 3), -3, 126, 121.5f);
        const auto button = well.SpriteButton(place, "star", [rating, star] { rating->OnStarButtonClicked(star); });
        // Added from left to right, since FillStars takes the index for the star's rank.
        rating->_fillStars.push_back(button->Face);
    }
    return rating;
}
