#pragma once
#include "foundation/ui/screens/Page.h"
#include "menu/catalogue/GamesCatalogueUI.h"

// The games as a page over the lobby. It goes with the scene over which it lies.
class GamesPage : public Page, public GamesCatalogueOwner
{
public:
    // Set by the template.
    Ref<GamesCatalogueUI> _catalogue;
    Ref<Button> _closeButton;

    void ArrangePage(const PageArgs& args) override;
    void OnCloseButtonClicked() override;

    void OnGameOpening() override { _closeButton->SetInteractable(false); }
    void OnMinigameSelected(MinigameTypes minigameType) override;

protected:
    void OnCreate() override;

private:
    Callback<MinigameTypes> _onGameSelected;
};

extern const Template GamesPageTemplate;
