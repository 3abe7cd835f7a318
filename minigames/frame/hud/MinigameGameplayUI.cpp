/*
 * Runs the cover over a game's board and passes the pause button and the power-ups on to the
 * objects that handle them. Both fades work on the same image, each in its own tween slot with its
 * own alpha, duration and ease.
 */
#include "minigames/frame/hud/MinigameGameplayUI.h"

#include "minigames/frame/powerups/MinigamePowerUpItemUI.h"
#include "minigames/frame/powerups/PausableGame.h"
#include "plugins/kivo/KivoActionExtension.h"

void MinigameGameplayUI::InitializeVariables()
{
    StopShowDark();
    StopHideDark();
}

// Sets the colour as well as the alpha, since the fades are given only an alpha.
void MinigameGameplayUI::ResetUI()
{
    _darkImage->SetColor(_backgroundColor.WithAlpha(0));
    _darkImage->Object().SetActive(false);
}

void MinigameGameplayUI::ShowBeforeGameUI()
{
    _minigamePowerUpUI->PreparePowerUpUI();
}

void MinigameGameplayUI::SetMinigamePowerUpUIStatus(bool isShown)
{
    _minigamePowerUpUI->Object().SetActive(isShown);
}

void MinigameGameplayUI::OnPauseButtonClicked()
{
    _minigame->PauseGameWithUI();
}

void MinigameGameplayUI::StartShowDark(Callback<> onComplete)
{
    // ResetUI switches the cover off, so it must be switched on for the fade to be seen.
    _darkImage->Object().SetActive(true);
    _showDarkTween.Start(FadeTo(Ref<Visual>(_darkImage), _showDarkTweenAlpha, _showDarkTweenDuration)
                             .SetEase(_showDarkTweenEase)
                             .OnComplete([onComplete] { SafeInvoke(onComplete); }));
}

// Leaves the cover active at the end, only at `_hideDarkTweenAlpha`; ResetUI is what switches it
// off.
void MinigameGameplayUI::StartHideDark(Callback<> onComplete)
{
    _darkImage->Object().SetActive(true);
    _hideDarkTween.Start(FadeTo(Ref<Visual>(_darkImage), _hideDarkTweenAlpha, _hideDarkTweenDuration)
                             .SetEase(_hideDarkTweenEase)
                             .OnComplete([onComplete] { SafeInvoke(onComplete); }));
}
