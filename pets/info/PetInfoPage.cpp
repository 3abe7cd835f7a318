#include "pets/info/PetInfoPage.h"

#include "backend/account/UserController.h"
#include "foundation/ui/kit/Palette.h"
#include "pets/widgets/PetRarity.h"

namespace
{
bool IsDark(PetColor color)
{
    return 0.3f * color.r + 0.6f * color.g + 0.1f * color.b < 165;
}

// In the colour itself: "#FFA3A3".
void ShowColor(Text& text, PetColor color)
{
    char code[8];
    std::snprintf(code, sizeof code, "#%02X%02X%02X", color.r, color.g, color.b);
    text.SetText(code);
    text.SetColor(Color::FromBytes(color.r, color.g, color.b));
    text.OutlineColor = IsDark(color) ? Palette::Paper : Palette::Ink;
}
} // namespace

void PetInfoPage::ItemBox::Show(PetRarityTitles rarity) const
{
    background->SetSprite(RaritySprite("pet_info/box_", rarity));
    rarityText->SetText(NameOf(rarity));
}

void PetInfoPage::ArrangePage(const PageArgs& args)
{
    const auto& own = args.As<PetInfoPageArgs>();
    _onUsePetSuccessful = own.OnUsePetSuccessful;
    _onUsePetFailed = own.OnUsePetFailed;
    _onClose = own.OnPageClose;
    _petDTO = own.PetDTO;
    SetUsePetButtonStatus();
    if (!_petDTO)
        return;

    _petInventoryPetController->InitializePet(_petDTO);
    _crest->Show(_petDTO->star);
    _nameField->SetName(_petDTO->name);
    SetPetPartUI();
}

void PetInfoPage::SetPetPartUI()
{
    const PetDTO& pet = *_petDTO;
    ShowColor(*_mainColorText, pet.mainBodyColor.color);
    ShowColor(*_secondaryColorText, pet.secondaryBodyColor.color);
    _bodyBox.Show(pet.bodyShape.rarity);
    _patternBox.Show(pet.patternBodyPart.rarity);
    _hairBox.Show(pet.hairBodyPart.rarity);
    _earBox.Show(pet.earBodyPart.rarity);
    _eyeBox.Show(pet.eyeBodyPart.rarity);
    _footBox.Show(pet.footBodyPart.rarity);
    _mouthBox.Show(pet.mouthBodyPart.rarity);
    _tailBox.Show(pet.tailBodyPart.rarity);
}

void PetInfoPage::SetUsePetButtonStatus()
{
    const bool isEquipped = _petDTO && _petDTO->petId == _userController->GetEquippedPetId();
    _activeButton->SetActive(isEquipped);
    _useButton->Object().SetActive(!isEquipped);
}

void PetInfoPage::OnUseButtonClicked()
{
    AfterNaming([this] { RequestToUsePet(); });
}

bool PetInfoPage::IsBackEndAvailable() const
{
    return _userController->IsOnlineOperationsAvailable();
}

void PetInfoPage::ShowPreloader(WaitsFor answer)
{
    (answer == WaitsFor::Name ? _changeNamePreloader : _preloader)->SetActive(true);
}

void PetInfoPage::HidePreloader()
{
    _preloader->SetActive(false);
    _changeNamePreloader->SetActive(false);
}

void PetInfoPage::SetInteractableStatus(bool isInteractable)
{
    Object().Find<UiGroup>()->IsInteractable = isInteractable;
}
