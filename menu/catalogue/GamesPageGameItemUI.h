#pragma once
#include "engine/canvas/UiGroup.h"
#include "engine/ui/Controls.h"
#include "foundation/types/MinigameTypes.h"

// A game of the player's own. It shakes while games can be removed.
class GamesPageGameItemUI : public Component
{
public:
    // Set by the template.
    MinigameTypes _minigameType{};
    Ref<UiRect> _contentRectTransform; // what shakes
    Ref<Image> _gameItemIconImage;
    Ref<Button> _gameItemButton;
    Ref<UiGroup> _downloadUICanvasGroup;
    Ref<Image> _downloadProgressImage;
    Ref<Button> _removeUIButton;
    Ref<UiGroup> _removeUICanvasGroup;

    void SetGameIconParent(SceneObject& parent) { _gameItemIconImage->Object().SetParent(parent); }

    void StartDownloadProgressSequence(); // as if the game were fetched
    void StopDownloadProgressSequence();
    bool IsDownloading() const { return _downloadProgressSequence.IsRunning(); }

    void StartShowRemoveButtonSequence();
    void StartHideRemoveButtonSequence();
    void StartShakeGameItemSequence();
    void StopShakeGameItemSequence();
    bool IsShaking() const { return _shakeGameItemSequence.IsRunning(); }

private:
    void ChangeRemoveButton(float scaleAndAlpha);

    Sequence _downloadProgressSequence;
    Sequence _removeButtonSequence;
    Sequence _shakeGameItemSequence;
};
