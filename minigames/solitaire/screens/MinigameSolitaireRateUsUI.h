#pragma once
#include "minigames/solitaire/screens/SolitaireScreen.h"
#include "services/review/RatingUI.h"

// Asks once for a rating.
class MinigameSolitaireRateUsUI : public SolitaireScreen, public SolitaireRateUsScreen
{
public:
    // Set by the template.
    Ref<RatingUI> _rating;

    void ShowUI() override;
    void HideUI();
    void OnCloseButtonClicked() override { HideUI(); }

protected:
    void OnCreate() override;
};

extern const Template MinigameSolitaireRateUsTemplate;
