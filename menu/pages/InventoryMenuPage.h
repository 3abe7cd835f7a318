#pragma once
#include "foundation/util/BackOff.h"
#include "menu/strip/BaseMenuPage.h"
#include "pets/inventory/page/PetGrid.h"

// The menu's page of the player's pets. A tap on one shows it on its own page.
class InventoryMenuPage : public BaseMenuPage
{
public:
    // Set by the template.
    Ref<PetGrid> _petGrid;

    void PreparePage() override;
    void RepreparePage() override { PreparePage(); }
    void ShowPage() override;
    void HidePage() override {}

    void OnSortModeButtonClicked();

protected:
    void OnStart() override;

private:
    void FillGrid();
    void OnPetClicked(const SharedPet& pet, int index);
    Routine AskAgainLater();

    BackOff _backOff;
    RoutineHandle _nextAttempt;
};

extern const Template InventoryMenuPageTemplate;
