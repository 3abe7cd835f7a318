#pragma once
#include "engine/lists/RecycledList.h"
#include "engine/ui/Controls.h"
#include "pets/inventory/PagedPetList.h"

class PetInventoryController;
class UserController;

// The player's pets in a grid, the rarest or the latest first. They come page by page while the player
// scrolls; what was already fetched is there at once.
class PetGrid : public Component, public CellSource, public CellData
{
public:
    // Set by the template.
    Ref<RecycledList> _listView;
    Ref<Button> _sortModeButton;
    Ref<Text> _totalPetsCountText;
    Ref<SceneObject> _preloader;
    float CellScale = 1;

    Event<const SharedPet&, int> PetClicked; // and its place in the grid
    Event<> PageCame;
    Event<> PageFailed;                      // no more are asked for, except by AskAgain

    // Shows how many pets there are, and that they are on their way, in the order that the record holds.
    void Prepare();
    // For a player who is signed in. Begins with the pet at this place.
    void ShowPets(int fromIndex = 0);
    void AskAgain();
    bool IsWaiting() const { return _preloader->IsActiveSelf(); } // nothing is shown yet
    bool IsAsking() const { return _isAsking; }

    void ChangeSortMode();
    PetInventorySortModes Order() const { return _currentPetInventorySortMode; }

    Ref<SceneObject> GetObject(int index) override;
    void ReturnObject(SceneObject& cell) override;
    void ProvideData(SceneObject& cell, int index) override;

protected:
    void OnCreate() override;

private:
    void SetTotalPetsCountText();
    void SetWaiting(bool isWaiting);

    void InitializePetInventory(); // shows what has been fetched
    void InitializePetInventoryList();
    void GetFirstPage();
    void GetNextPage();
    void GetPageAfter(const std::string& petId, Callback<bool> onPage); // whether it is in the order that is shown

    Ref<UserController> _userController;
    Ref<PetInventoryController> _petInventoryController;

    PagedPetList _petInventory;
    PetInventorySortModes _currentPetInventorySortMode{};
    int _showPetIndex = 0;
    bool _isAsking = false;
};
