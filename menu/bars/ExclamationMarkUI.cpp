#include "menu/bars/ExclamationMarkUI.h"

void ExclamationMarkUI::Show()
{
    KillTweensOf(&Object());
    Object().SetLocalScale(1);
    Object().SetActive(true);
}

void ExclamationMarkUI::Hide(bool closeWithAnim)
{
    if (!IsVisible())
        return;
    if (!closeWithAnim)
        return Object().SetActive(false);
    KillTweensOf(&Object());
    ScaleTo(this, 0, 0.25f).SetUnscaled().OnComplete([this] { Object().SetActive(false); }).Start(this);
}
