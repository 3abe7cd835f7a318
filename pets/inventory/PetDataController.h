#pragma once
#include <optional>
#include <string>

#include "backend/messages/PetMessages.h"
#include "backend/requests/Result.h"
#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "plugins/kivo/KivoLogController.h"

class AnalyticsController;
class NetworkController;
class PetInventoryController;
class ServerSyncController;
class SupportLogController;
class UserController;

// Has pets equipped, renamed and hatched by the back end, and takes over what it answers.
// One caller waits for each operation: a second call takes the place of the first.
class PetDataController : public Component
{
public:
    Event<const SharedPet&> OnEquippedPet;
    Event<const std::string&, const SharedPet&> OnChangePetName; // the old name, the pet as answered
    Event<PetEggTypes, const SharedPet&> OnOpenEgg;

    // Without a pet these two call back at once with InternalError.
    void SetEquippedPetId(const SharedPet& petData, ResultCallback<SetEquippedPetIdResponseDTO> onSetEquippedPetId);
    void ChangePetName(const SharedPet& petData, const std::string& petName,
                       ResultCallback<ChangePetNameResponseDTO> onChangePetName);
    // The back end takes the price: its answer holds the new balance, also when that was too low. When the answer
    // gets lost, the pet is looked for, then and later: nobody pays twice for one egg.
    void OpenEgg(PetEggTypes petEggType, ResultCallback<OpenEggResponseDTO> onOpenEgg);

protected:
    void OnStart() override;

private:
    void OnSetEquippedPetIdRequestFinished(const SetEquippedPetIdResponseDTO* answer, const SharedPet& petData);
    void OnChangePetNameRequestFinished(const ChangePetNameResponseDTO* answer, const SharedPet& petData);

    // An egg that may have been paid for, though no answer says so.
    struct UnheardEgg
    {
        PetEggTypes type{};
        bool haveCrystalsChanged = false; // since the answer got lost
        bool isAwaited = true;            // by whoever has bought it
        double requestTime = 0;
        int halfDayEnd = 0;
    };
    void RequestEgg(PetEggTypes petEggType);
    void OnOpenEggRequestFinished(const OpenEggResponseDTO* answer, int halfDayEnd);
    void LookForUnheardEgg(Callback<> onNone);
    void FetchUnheardEgg();
    void AskForNewestPets(Callback<const GetPetInventoryForwardWithPaginationResponseDTO*> onAnswer);
    bool TakeUnheardEggFrom(const GetPetInventoryForwardWithPaginationResponseDTO& newestPets);
    SharedPet PetOf(const UnheardEgg& egg, const GetPetInventoryForwardWithPaginationResponseDTO& newestPets) const;
    void TakeOverUnheardEgg(const UnheardEgg& egg, const SharedPet& pet);
    void TellEggIsUnheard();

    SharedPet PetOf(const std::string& answeredPetId, const SharedPet& petData) const;
    void TakeOverNewPet(const OpenEggResponseDTO& answer);
    void LogCode(std::string_view requestName, const BaseResponseDTO* answer) const;

    Ref<UserController> _userController;
    Ref<NetworkController> _networkController;
    Ref<AnalyticsController> _analyticsController;
    Ref<PetInventoryController> _petInventoryController;
    Ref<ServerSyncController> _serverSyncController;
    Ref<SupportLogController> _supportLogController;
    KivoLogController _logController{KivoLogLevels::Log, "PetDataController"};

    ResultCallback<SetEquippedPetIdResponseDTO> _onSetEquippedPetId;
    ResultCallback<ChangePetNameResponseDTO> _onChangePetName;
    ResultCallback<OpenEggResponseDTO> _onOpenEgg;
    std::optional<UnheardEgg> _unheardEgg;
};
