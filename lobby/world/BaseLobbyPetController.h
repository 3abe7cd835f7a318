#pragma once
#include "lobby/link/LobbyRecords.h"
#include "pets/view/AnimatedPetController.h"

// The look of a pet in the lobby, made from what the game server tells of it.
class BaseLobbyPetController : public AnimatedPetController
{
public:
    LobbyPetDTO LobbyPetData;

    void InitializePet(const LobbyPetDTO& petData)
    {
        LobbyPetData = petData;
        BasePetController::InitializePet(petData.ToPet());
    }
};
