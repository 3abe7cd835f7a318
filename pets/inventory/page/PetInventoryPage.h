#pragma once
#include "foundation/ui/screens/Page.h"
#include "pets/inventory/page/PetGrid.h"

class PageController;

// All pets of the player. A tap on one shows it on its own page, which comes back here.
class PetInventoryPage : public Page
{
public:
    // Set by the template.
    Ref<Button> _closeButton;
    Ref<PetGrid> _petGrid;

    void ArrangePage(const PageArgs& args) override;
    void OnPetInfoItemButtonClicked(const SharedPet& pet, int index);
    void OnCloseButtonClicked() override;

protected:
    void OnCreate() override;
    void OnPageHideStarted() override;

private:
    void OnUserAuthFlowCompleted();
    void CloseAndKeepSortMode();

    Ref<UserController> _userController;
    Ref<PageController> _pageController;
    int _showPetIndex = 0;
    Callback<> _onClose;
};

extern const Template PetInventoryPageTemplate;
