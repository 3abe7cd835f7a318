#pragma once
#include "foundation/ui/screens/AnyScreen.h"
#include "minigames/solitaire/screens/SolitaireScreen.h"

// The table itself, behind all panels. With none of them open the back key closes it, too: the menu opens.
class BareTable : public SolitaireScreen
{
public:
    void OnCloseButtonClicked() override { _minigameSolitaireSceneController->ReturnHome(); }

protected:
    void OnStart() override { Show(); }
    bool IsClosing() const override { return !_minigameSolitaireSceneController->CanReturnHome(); }
    bool IsCovered() const override { return IsAnyScreenShown() || SolitaireScreen::IsCovered(); }
};
