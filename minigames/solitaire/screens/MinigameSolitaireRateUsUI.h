#pragma once
#include <vector>

#include "engine/ui/Image.h"
#include "minigames/solitaire/screens/SolitaireScreen.h"

class AnalyticsController;
class AndroidInAppReviewController;
class UserController;

// Asks once for a rating. Who likes the game is led to the store.
class MinigameSolitaireRateUsUI : public SolitaireScreen, public SolitaireRateUsScreen
{
public:
    // Set by the template.
    std::vector<Ref<Image>> _fillStars;
    Sprite _selectedStarSprite;
    Sprite _unselectedStarSprite;

    void ShowUI() override;
    void HideUI();

    void OnCloseButtonClicked();
    void OnStarButtonClicked(int starAmount); // 1 to 5
    void OnRateButtonClicked();

protected:
    void OnCreate() override;
    void OnBackKeyPressed() override { OnCloseButtonClicked(); }

private:
    void FillStars(int starAmount);
    void RequestInAppReview();
    Routine FinishRating();

    Ref<UserController> _userController;
    Ref<AnalyticsController> _analyticsController;
    Ref<AndroidInAppReviewController> _androidInAppReviewController;
    int _currentStarAmount = 5;
};

extern const Template MinigameSolitaireRateUsTemplate;
