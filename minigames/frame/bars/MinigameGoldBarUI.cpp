#include "minigames/frame/bars/MinigameGoldBarUI.h"

void MinigameGoldBarUI::SetAddImageStatus(bool isShown)
{
    if (_addImage)
        _addImage->Object().SetActive(isShown);
}

void MinigameGoldBarUI::SetAddButtonInteractableStatus(bool isInteractable)
{
    if (_addButton)
        _addButton->SetInteractable(isInteractable);
}
