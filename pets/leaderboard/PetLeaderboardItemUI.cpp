#include "pets/leaderboard/PetLeaderboardItemUI.h"

#include "backend/account/UserController.h"
#include "engine/core/Format.h"
#include "foundation/registry/ControllerManager.h"
#include "pets/widgets/PetRarity.h"

namespace
{
constexpr Color RankColor = Color::FromHex(0x506A8D);
constexpr Color MyRankColor = Color::White();

Color ColorOf(PetRarityTitles rarity)
{
    switch (rarity)
    {
    case PetRarityTitles::Uncommon:
        return Color::FromHex(0x00DC00);
    case PetRarityTitles::Rare:
        return Color::FromHex(0x3EACF8);
    case PetRarityTitles::Epic:
        return Color::FromHex(0xCE82FF);
    case PetRarityTitles::Legendary:
        return Color::FromHex(0xFFBD1F);
    default:
        return Color::FromHex(0x8E9DA7);
    }
}
} // namespace

void PetLeaderboardItemUI::OnCreate()
{
    _userController = ControllerManager::Instance->UserController;
}

void PetLeaderboardItemUI::OnDisable()
{
    _petDTO = nullptr;
    _currentIndex = -1;
}

void PetLeaderboardItemUI::UpdateUI()
{
    if (!_petDTO)
        return;
    const bool isMyPet = IsMyPet();
    SetBackgroundStatus(isMyPet);
    SetPetRank(_currentIndex + 1, isMyPet);
    _petNameText->SetText(_petDTO->name);
    SetPetRarity(_petDTO->rarity);
    _stars->FillStarsByStarValue(_petDTO->star);
    _petStarValueText->SetText(Format("{0:0.0}", _petDTO->star));
    _petLeaderboardPetController->InitializePet(_petDTO);
}

bool PetLeaderboardItemUI::IsMyPet() const
{
    return !_petDTO->userId.empty() && _petDTO->userId == _userController->GetUserId();
}

void PetLeaderboardItemUI::SetBackgroundStatus(bool isMyPet)
{
    _defaultBackgroundImage->Object().SetActive(!isMyPet);
    _selectedBackgroundImage->Object().SetActive(isMyPet);
}

void PetLeaderboardItemUI::SetPetRank(int rank, bool isMyPet)
{
    _petRankText->SetText(std::to_string(rank));
    _petRankText->SetColor(isMyPet ? MyRankColor : RankColor);
}

void PetLeaderboardItemUI::SetPetRarity(PetRarityTitles rarity)
{
    _petRarityText->SetText(NameOf(rarity));
    _petRarityText->SetColor(ColorOf(rarity));
}
