#pragma once
#include "pets/view/AnimatedPetController.h"
#include "pets/widgets/PetStarsUI.h"

class UserController;

// One row of the pets' leaderboard. It comes from the object pool and forgets its pet when it goes back.
class PetLeaderboardItemUI : public Component
{
public:
    // Set by the template.
    Ref<PetLeaderboardPetController> _petLeaderboardPetController;
    Ref<Image> _defaultBackgroundImage;
    Ref<Image> _selectedBackgroundImage; // for a pet of the player
    Ref<Text> _petRankText;
    Ref<Text> _petNameText;
    Ref<Text> _petRarityText;
    Ref<Text> _petStarValueText;
    Ref<PetStarsUI> _stars;

    void SetPetDTO(SharedPet pet) { _petDTO = std::move(pet); }
    void SetPetLeaderboardIndex(int index) { _currentIndex = index; }
    void UpdateUI();

protected:
    void OnCreate() override;
    void OnDisable() override;

private:
    bool IsMyPet() const;
    void SetBackgroundStatus(bool isMyPet);
    void SetPetRank(int rank, bool isMyPet);
    void SetPetRarity(PetRarityTitles rarity);

    Ref<UserController> _userController;
    SharedPet _petDTO;
    int _currentIndex = -1; // in the board; -1: shows no pet
};

extern const Template PetLeaderboardItemTemplate;
constexpr Vector2 PetLeaderboardItemSize{1016, 196};
