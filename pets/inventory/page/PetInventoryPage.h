#pragma once
#include "engine/lists/RecycledList.h"
#include "foundation/ui/screens/Page.h"
#include "pets/inventory/PagedPetList.h"

class PageController;
class PetInventoryController;
class PetInventoryPetInfoItemUI;
class UserController;

// All pets of the player, the rarest or the latest first. A tap on one shows it on its own page, which
// comes back here.
class PetInventoryPage : public Page, public CellSource, public CellData
{
public:
    // Set by the template.
    Ref<Button> _closeButton;
    Ref<Button> _sortModeButton;
    Ref<Text> _totalPetsCountText;
    Ref<RecycledList> _listView;
    Ref<SceneObject> _preloader;

    void ArrangePage(const PageArgs& args) override;
    void OnSortModeButtonClicked();
    void OnCloseButtonClicked() override;
    void OnPetInfoItemButtonClicked(Ref<PetInventoryPetInfoItemUI> item);

    Ref<SceneObject> GetObject(int index) override;
    void ReturnObject(SceneObject& cell) override;
    void ProvideData(SceneObject& cell, int index) override;

protected:
    void OnCreate() override;
    void OnPageHideStarted() override;

private:
    void OnUserAuthFlowCompleted();
    void SetTotalPetsCountText();
    void ShowPreloader();
    void HidePreloader();

    void InitializePetInventory(); // shows what has been fetched, from _showPetIndex on
    void InitializePetInventoryList();
    void GetFirstPage();
    void GetPetInventoryForwardWithPaginationIfNecessary(int shownIndex);
    void GetPageAfter(const std::string& petId, Callback<bool> onPage); // whether it is in the order that is shown
    void CloseAndKeepSortMode();

    Ref<UserController> _userController;
    Ref<PageController> _pageController;
    Ref<PetInventoryController> _petInventoryController;

    PagedPetList _petInventory;
    PetInventorySortModes _currentPetInventorySortMode{};
    int _showPetIndex = 0;
    Callback<> _onClose;
};

extern const Template PetInventoryPageTemplate;
