#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Controls.h"

// The buttons of the main page, which the page and the menu around it both show and hide.
class MenuButtons
{
public:
    // Set by the scene.
    Ref<Button> _selectMinigameButton;
    Ref<Button> _playButton;
    Ref<Button> _eggButton;
    Ref<Button> _metaverseButton; // to the lobby

    void SetSelectMinigameButtonStatus(bool status) { Show(_selectMinigameButton, status); }
    void SetPlayButtonStatus(bool status) { Show(_playButton, status); }
    void SetEggButtonStatus(bool status) { Show(_eggButton, status); }
    void SetMetaverseButtonStatus(bool status) { Show(_metaverseButton, status); }

    void SetSelectMinigameButtonInteractableStatus(bool status) { _selectMinigameButton->SetInteractable(status); }
    void SetPlayButtonInteractableStatus(bool status) { _playButton->SetInteractable(status); }
    void SetEggButtonInteractableStatus(bool status) { _eggButton->SetInteractable(status); }
    void SetMetaverseButtonInteractableStatus(bool status) { _metaverseButton->SetInteractable(status); }

protected:
    static void Show(const Ref<Button>& button, bool status) { button->Object().SetActive(status); }
};
