#pragma once
#include "engine/ui/Controls.h"

class MinigamePowerUpUI;
class PausableGame;

// What lies over the board of a game: the pause button, the power-ups, and a cover that darkens all of it at the end.
class MinigameGameplayUI : public Component
{
public:
    // Set by the template.
    Ref<MinigamePowerUpUI> _minigamePowerUpUI;
    Ref<Button> _pauseButton;
    Ref<Image> _darkImage;
    // Set by the scene.
    Ref<PausableGame> _minigame;

    float _showDarkTweenAlpha = 0.75f;
    float _showDarkTweenDuration = 1;
    float _hideDarkTweenAlpha = 0;
    float _hideDarkTweenDuration = 0.4f;
    Color _backgroundColor = Color::Black();
    Ease _showDarkTweenEase = Ease::InSine;
    Ease _hideDarkTweenEase = Ease::InSine;

    virtual void ResetUI(); // without the cover
    virtual void ShowBeforeGameUI();
    virtual void HideBeforeGameUI() {}
    virtual void ShowInGameUI() { _pauseButton->SetInteractable(true); }
    virtual void HideInGameUI() { _pauseButton->SetInteractable(false); }

    void SetPauseButtonStatus(bool isShown) { _pauseButton->Object().SetActive(isShown); }
    void SetMinigamePowerUpUIStatus(bool isShown);
    void OnPauseButtonClicked();

    // Nothing happens while the same fade runs, and its onComplete isn't called.
    void StartShowDark(Callback<> onComplete = {});
    void StartHideDark(Callback<> onComplete = {});
    void StopShowDark() { _showDarkTween.Stop(); }
    void StopHideDark() { _hideDarkTween.Stop(); }
    bool IsShowDarkRunning() const { return _showDarkTween.IsRunning(); }

protected:
    void OnCreate() override { InitializeVariables(); }
    virtual void InitializeVariables();

private:
    TweenSlot _showDarkTween{this};
    TweenSlot _hideDarkTween{this};
};
