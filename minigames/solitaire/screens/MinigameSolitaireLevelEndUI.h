#pragma once
#include "engine/ui/Text.h"
#include "minigames/solitaire/screens/SolitaireScreen.h"

// Celebrates a won game: its score, time and moves beside the best ones.
class MinigameSolitaireLevelEndUI : public SolitaireScreen, public SolitaireLevelEndScreen
{
public:
    // Set by the template.
    Ref<UiRect> _popupBorderRectTransform;
    Ref<Text> _currentTimeText;
    Ref<Text> _bestTimeText;
    Ref<Text> _currentMoveCountText;
    Ref<Text> _bestMoveCountText;
    Ref<Text> _currentScoreText;
    Ref<Text> _bestScoreText;

    void ShowUI(int currentTime, int currentMoveCount, int currentScore) override;
    void HideUI() override { Close(); }

    void OnNewGameButtonClicked();
    void OnReplayButtonClicked();
    void OnCancelButtonClicked(); // the won table stays
    void OnEmptyBackgroundClicked() { OnCancelButtonClicked(); }
    void OnCloseButtonClicked() override { OnCancelButtonClicked(); }

private:
    void ArrangeBests();
};

extern const Template MinigameSolitaireLevelEndTemplate;
