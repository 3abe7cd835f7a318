#include "menu/catalogue/GamesPageGameItemUI.h"

#include "engine/core/Random.h"
#include "engine/tween/TweenTargets.h"

void GamesPageGameItemUI::StartDownloadProgressSequence()
{
    StopDownloadProgressSequence();
    _downloadUICanvasGroup->Object().SetActive(true);
    _downloadUICanvasGroup->Alpha = 1;
    _downloadProgressImage->SetFillAmount(1);
    _gameItemButton->SetInteractable(false);

    _downloadProgressSequence = Sequence();
    _downloadProgressSequence.Append(FillTo(_downloadProgressImage, 0, 1.5f).SetEase(Ease::Linear))
        .Append(FadeTo(_downloadUICanvasGroup, 0, 0.2f).SetEase(Ease::Linear))
        .OnComplete([this] { StopDownloadProgressSequence(); })
        .Start(this);
}

void GamesPageGameItemUI::StopDownloadProgressSequence()
{
    _downloadProgressSequence.Kill();
    _downloadUICanvasGroup->Object().SetActive(false);
    _gameItemButton->SetInteractable(true);
}

void GamesPageGameItemUI::StartShowRemoveButtonSequence()
{
    _removeUICanvasGroup->Object().SetActive(true);
    _removeUICanvasGroup->Object().SetLocalScale(0);
    _removeUICanvasGroup->Alpha = 0;
    ChangeRemoveButton(1);
}

void GamesPageGameItemUI::StartHideRemoveButtonSequence()
{
    ChangeRemoveButton(0);
}

void GamesPageGameItemUI::ChangeRemoveButton(float scaleAndAlpha)
{
    constexpr float seconds = 0.33f;
    _removeButtonSequence.Kill();
    _removeButtonSequence = Sequence();
    _removeButtonSequence.Append(ScaleTo(_removeUICanvasGroup, scaleAndAlpha, seconds).SetEase(Ease::Linear))
        .Join(FadeTo(_removeUICanvasGroup, scaleAndAlpha, seconds).SetEase(Ease::Linear))
        .OnComplete([this, scaleAndAlpha] { _removeUICanvasGroup->Object().SetActive(scaleAndAlpha > 0); })
        .Start(this);
}

void GamesPageGameItemUI::StartShakeGameItemSequence()
{
    constexpr float degrees = 2;
    constexpr float seconds = 0.332f;
    StopShakeGameItemSequence();
    _gameItemButton->ClickSound = "";
    _contentRectTransform->Object().SetLocalAngles({0, 0, degrees});
    _shakeGameItemSequence = Sequence();
    _shakeGameItemSequence.Append(RotateTo(_contentRectTransform, -degrees, seconds / 2))
        .Append(RotateTo(_contentRectTransform, degrees, seconds / 2))
        .Insert(0, ShakePosition(_contentRectTransform, seconds, {0, 5, 0},
                                 {.count = 2, .randomness = 0, .isFading = false}))
        .SetLoops(-1)
        .SetDelay(Random::Range(0.0f, seconds)) // so that no two shake alike
        .Start(this);
}

void GamesPageGameItemUI::StopShakeGameItemSequence()
{
    _shakeGameItemSequence.Kill();
    _gameItemButton->ClickSound.reset();
    _contentRectTransform->SetAnchoredPosition({});
    _contentRectTransform->Object().SetLocalAngles({});
}
