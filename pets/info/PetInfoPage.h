#pragma once
#include "pets/view/AnimatedPetController.h"
#include "pets/widgets/PetCrestUI.h"
#include "pets/widgets/PetPage.h"

// One pet and all that it is made of. Here the player renames it and takes it as the equipped one.
class PetInfoPage : public PetPage
{
public:
    struct ItemBox
    {
        Ref<Image> background; // by the item's rarity
        Ref<Text> rarityText;

        void Show(PetRarityTitles rarity) const;
    };

    // Set by the template.
    Ref<PetInventoryPetController> _petInventoryPetController;
    Ref<PetCrestUI> _crest;
    Ref<Text> _mainColorText;
    Ref<Text> _secondaryColorText;
    ItemBox _bodyBox;
    ItemBox _patternBox;
    ItemBox _hairBox;
    ItemBox _earBox;
    ItemBox _eyeBox;
    ItemBox _footBox;
    ItemBox _mouthBox;
    ItemBox _tailBox;
    Ref<Button> _useButton;
    Ref<SceneObject> _activeButton; // in its place when the pet is the equipped one
    Ref<SceneObject> _preloader;
    Ref<SceneObject> _changeNamePreloader;

    void ArrangePage(const PageArgs& args) override;
    void OnUseButtonClicked();

protected:
    SharedPet ShownPet() const override { return _petDTO; }
    bool IsBackEndAvailable() const override;
    void ShowPreloader(WaitsFor answer) override;
    void HidePreloader() override;
    void SetInteractableStatus(bool isInteractable) override;
    void OnUsePetFinished() override { SetUsePetButtonStatus(); }

private:
    void SetPetPartUI();
    void SetUsePetButtonStatus();

    SharedPet _petDTO;
};

extern const Template PetInfoPageTemplate;
