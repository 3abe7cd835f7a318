#pragma once
#include "minigames/solitaire/screens/SolitaireScreen.h"

// Slides up from below and offers other cards, or the same ones from the beginning.
class MinigameSolitaireNewGameUI : public SolitaireScreen
{
public:
    // Set by the template.
    Ref<UiRect> _playMenuRectTransform;

    void ShowUI();
    void HideUI();

    void OnNewGameButtonClicked();
    void OnReplayButtonClicked();
    void OnCancelButtonClicked();
    void OnEmptyBackgroundClicked() { OnCancelButtonClicked(); }
    void OnCloseButtonClicked() override { OnCancelButtonClicked(); }
};

extern const Template MinigameSolitaireNewGameTemplate;
