#include "minigames/solitaire/screens/SolitaireScreen.h"

#include "foundation/ui/kit/Panel.h"
#include "foundation/util/CommonUtil.h"

void SolitaireScreen::Open(Tween opening)
{
    SetInteractableStatus(false);
    Show(opening);
}

void SolitaireScreen::PopIn()
{
    Open(ui::Opening(this));
}

void SolitaireScreen::Close()
{
    EndOpening();
    Object().SetActive(false);
}

// The statistics lie over the settings.
bool SolitaireScreen::IsCovered() const
{
    Ref<SolitaireScreen> front;
    for (const auto& panel : Object().Parent()->FindAllInChildren<SolitaireScreen>())
        if (panel->Object().IsActive())
            front = panel;
    return front.Get() != this || BaseScreen::IsCovered();
}

void SolitaireScreen::FitFrame(Ref<UiRect> frame, float scaleOnWideScreens)
{
    constexpr float targetAspectRatio = 0.565f;
    frame->Object().SetLocalScale(CommonUtil::AspectRatio() > targetAspectRatio ? scaleOnWideScreens : 1);
}
