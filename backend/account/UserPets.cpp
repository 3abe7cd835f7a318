#include "backend/account/UserController.h"

#include <algorithm>

#include "engine/core/Random.h"
#include "foundation/time/TimeController.h"

void UserController::SetPetInventory(std::vector<SharedPet> petInventory)
{
    std::erase(petInventory, nullptr);
    Store(_localUserData.PetInventory, std::move(petInventory));
    OnPetInventoryUpdated.Raise();
}

void UserController::AddPetToPetInventory(const SharedPet& pet)
{
    if (!pet || GetPetByPetIdFromPetInventory(pet->petId))
        return;
    auto pets = GetPetInventory();
    pets.push_back(pet);
    SetPetInventory(std::move(pets));
}

void UserController::RemovePetFromPetInventory(const SharedPet& pet)
{
    const auto owned = pet ? GetPetByPetIdFromPetInventory(pet->petId) : nullptr;
    if (!owned)
        return;
    auto pets = GetPetInventory();
    pets.erase(std::find(pets.begin(), pets.end(), owned));
    SetPetInventory(std::move(pets));
}

void UserController::ChangePetNameOnPetInventory(const SharedPet& pet, const std::string& petName)
{
    const auto owned = pet ? GetPetByPetIdFromPetInventory(pet->petId) : nullptr;
    if (!owned)
        return;
    owned->name = petName;
    SetPetInventory(GetPetInventory());
    OnPetNameChanged.Raise();
}

SharedPet UserController::GetPetByPetIdFromPetInventory(const std::string& petId) const
{
    for (const auto& pet : GetPetInventory())
        if (pet->petId == petId)
            return pet;
    return nullptr;
}

SharedPet UserController::GetOneStarPetFromPetInventory() const
{
    for (const auto& pet : GetPetInventory())
        if (pet->star == 1)
            return pet;
    return nullptr;
}

float UserController::GetEquippedPetStar() const
{
    const auto pet = GetEquippedPet();
    return pet ? pet->star : 1;
}

void UserController::SetEquippedPet(const SharedPet& pet)
{
    if (!pet)
        return;
    AddPetToPetInventory(pet);
    SetEquippedPetId(pet->petId);
}

void UserController::SetEquippedPetId(const std::string& equippedPetId)
{
    Store(_localUserData.EquippedPetId, equippedPetId);
    OnEquippedPetChanged.Raise();
}

void UserController::CreateDefaultPet()
{
    const auto now = static_cast<float>(_timeController->GetClientTimestampInSeconds());
    const auto seed = static_cast<int64_t>(Random::Range(0.0f, 10.0f) * now);
    const auto pet = MakeFirstPet(seed);

    SetShouldCreateDefaultPet(false);
    SetGeneratePetSeed(seed);
    SetNicknameWithCustomRandom(seed);
    AddPetToPetInventory(pet);
    SetEquippedPet(pet);
}

void UserController::SetIsFreeBronzeEggClaimable(bool isFreeBronzeEggClaimable)
{
    Store(_localUserData.IsFreeBronzeEggClaimable, isFreeBronzeEggClaimable);
    OnIsFreeBronzeEggClaimableUpdated.Raise();
}
