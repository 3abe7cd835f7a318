#include "minigames/frame/bars/MinigameGoldBarUI.h"

void MinigameGoldBarUI::SetAddImageStatus(bool isShown)
{
    _addImage->Object().SetActive(isShown);
}
