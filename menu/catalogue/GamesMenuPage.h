#pragma once
#include "menu/catalogue/GamesCatalogueUI.h"
#include "menu/strip/BaseMenuPage.h"

// The menu's page of games.
class GamesMenuPage : public BaseMenuPage, public GamesCatalogueOwner
{
public:
    Event<MinigameTypes> MinigameSelected; // right before its scene opens

    // Set by the template.
    Ref<GamesCatalogueUI> _catalogue;

    void PreparePage() override { _catalogue->Prepare(); }
    void RepreparePage() override { _catalogue->ArrangeLists(); }
    void ShowPage() override {}
    void HidePage() override { _catalogue->Leave(); }

    bool IsDragInProcess() const override;
    void SetDragActiveStatus(bool status) override;
    void OnGameOpening() override; // above the menu's bars
    void OnMinigameSelected(MinigameTypes minigameType) override { MinigameSelected.Raise(minigameType); }
};

extern const Template GamesMenuPageTemplate;
