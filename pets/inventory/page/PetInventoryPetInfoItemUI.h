#pragma once
#include "pets/view/AnimatedPetController.h"
#include "pets/widgets/PetStarsUI.h"

class UserController;

// One pet in an inventory: its picture, what it is worth, and whether it is the equipped one. It comes
// from the object pool and forgets its pet and its listeners when it goes back.
class PetInventoryPetInfoItemUI : public Component
{
public:
    // Set by the template.
    Ref<PetInventoryPetController> _petInventoryPetController;
    Ref<Button> _button;
    Ref<Text> _petStarValueText;
    Ref<SceneObject> _petEquippedOutline;
    Ref<PetStarsUI> _stars;
    Ref<Image> _background; // by the pet's stars

    void AddListenerToOnClickEvent(Callback<Ref<PetInventoryPetInfoItemUI>> onClick);
    void RemoveAllOnClickListeners();

    SharedPet GetPetDTO() const { return _petDTO; }
    void SetPetDTO(SharedPet pet) { _petDTO = std::move(pet); }
    int CurrentIndex() const { return _currentIndex; } // in the inventory; -1: shows no pet
    void SetPetInventoryIndex(int index) { _currentIndex = index; }
    void UpdateUI();

protected:
    void OnCreate() override;
    void OnDisable() override;

private:
    void ShowWhetherEquipped();

    Ref<UserController> _userController;
    SharedPet _petDTO;
    int _currentIndex = -1;
};

extern const Template PetInventoryPetInfoItemTemplate; // 304 x 374 units
