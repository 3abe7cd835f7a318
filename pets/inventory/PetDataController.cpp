#include "pets/inventory/PetDataController.h"

#include "backend/account/UserController.h"
#include "backend/records/StoredInt.h"
#include "backend/requests/NetworkController.h"
#include "backend/sync/ServerSyncController.h"
#include "engine/core/Time.h"
#include "engine/data/Preferences.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/registry/ControllerManager.h"
#include "pets/inventory/PetInventoryController.h"
#include "pets/offers/EggOffer.h"
#include "services/analytics/AnalyticsController.h"

void PetDataController::OnStart()
{
    const auto& controllers = *ControllerManager::Instance;
    _userController = controllers.UserController;
    _networkController = controllers.NetworkController;
    _analyticsController = controllers.AnalyticsController;
    _petInventoryController = controllers.PetInventoryController;
    _serverSyncController = controllers.ServerSyncController;
    _supportLogController = controllers.SupportLogController;
    // The next player has never asked for it.
    _networkController->OnRequestsCancelled.Subscribe(this, [this] { _unheardEgg.reset(); });
    _userController->OnCrystalUpdated.Subscribe(this, [this](int change, int)
    {
        if (!_unheardEgg || change == 0)
            return;
        _unheardEgg->haveCrystalsChanged = true;
        if (!_unheardEgg->isAwaited)
            FetchUnheardEgg();
    });
}

void PetDataController::SetEquippedPetId(const SharedPet& petData,
                                         ResultCallback<SetEquippedPetIdResponseDTO> onSetEquippedPetId)
{
    _onSetEquippedPetId = std::move(onSetEquippedPetId);
    if (!petData)
        return SafeInvoke(_onSetEquippedPetId, ReturnCodes::InternalError, nullptr);
    _networkController->SetEquippedPetIdRequest(
        petData->petId,
        Guard(this, [this, petData](const auto* answer) { OnSetEquippedPetIdRequestFinished(answer, petData); }));
}

void PetDataController::OnSetEquippedPetIdRequestFinished(const SetEquippedPetIdResponseDTO* answer,
                                                          const SharedPet& petData)
{
    LogCode("OnSetEquippedPetIdRequestFinished", answer);
    if (CodeOf(answer) == ReturnCodes::OK)
    {
        const auto equipped = PetOf(answer->equippedPetId, petData);
        _userController->SetEquippedPet(equipped);
        _analyticsController->SendPetUseEvent(equipped->petId);
        OnEquippedPet.Raise(equipped);
    }
    TellResult(_onSetEquippedPetId, answer);
}

// Two requests at a time are both answered to the second one's handler: the answer says which pet it means.
SharedPet PetDataController::PetOf(const std::string& answeredPetId, const SharedPet& petData) const
{
    const auto owned = _userController->GetPetByPetIdFromPetInventory(answeredPetId);
    return owned && answeredPetId != petData->petId ? owned : petData;
}

void PetDataController::ChangePetName(const SharedPet& petData, const std::string& petName,
                                      ResultCallback<ChangePetNameResponseDTO> onChangePetName)
{
    _onChangePetName = std::move(onChangePetName);
    if (!petData)
        return SafeInvoke(_onChangePetName, ReturnCodes::InternalError, nullptr);
    _networkController->ChangePetNameRequest(
        petData->petId, petName,
        Guard(this, [this, petData](const auto* answer) { OnChangePetNameRequestFinished(answer, petData); }));
}

void PetDataController::OnChangePetNameRequestFinished(const ChangePetNameResponseDTO* answer, const SharedPet& petData)
{
    LogCode("OnChangePetRequestFinished", answer);
    if (CodeOf(answer) == ReturnCodes::OK)
    {
        std::string oldName;
        std::string newName;
        if (answer->pet)
        {
            const auto renamed = PetOf(answer->pet->petId, petData);
            oldName = renamed->name;
            newName = answer->pet->name;
            _userController->ChangePetNameOnPetInventory(renamed, newName);
            OnChangePetName.Raise(oldName, answer->pet);
        }
        _analyticsController->SendChangeNameEvent(oldName, newName);
    }
    TellResult(_onChangePetName, answer);
}

void PetDataController::OpenEgg(PetEggTypes petEggType, ResultCallback<OpenEggResponseDTO> onOpenEgg)
{
    _onOpenEgg = std::move(onOpenEgg);
    if (_unheardEgg)
        _unheardEgg->isAwaited = true;
    // The crystals for it may just have been earned.
    _serverSyncController->AfterSync(this, [this, petEggType]
    {
        if (_unheardEgg)
            LookForUnheardEgg([this, petEggType] { RequestEgg(petEggType); });
        else
            RequestEgg(petEggType);
    });
}

void PetDataController::RequestEgg(PetEggTypes petEggType)
{
    const int halfDayEnd = _userController->GetCollectCrystalNextResetTimestamp();
    _unheardEgg = {.type = petEggType, .requestTime = DeviceClock::UtcSeconds(), .halfDayEnd = halfDayEnd};
    _networkController->OpenEggRequest(petEggType, Guard(this, [this, halfDayEnd](const auto* answer)
    {
        if (IsRefusal(CodeOf(answer)) || CodeOf(answer) == ReturnCodes::OK)
            return OnOpenEggRequestFinished(answer, halfDayEnd);
        LogCode("OnOpenEggRequestFinished", answer);
        if (_unheardEgg)
            _unheardEgg->haveCrystalsChanged = false; // no answer until now can have known of the payment
        LookForUnheardEgg([this] { TellEggIsUnheard(); });
    }));
}

void PetDataController::OnOpenEggRequestFinished(const OpenEggResponseDTO* answer, int halfDayEnd)
{
    _unheardEgg.reset();
    LogCode("OnOpenEggRequestFinished", answer);
    const auto code = CodeOf(answer);
    if (code == ReturnCodes::OK || code == ReturnCodes::InsufficientCrystal)
    {
        const bool isPaid = code == ReturnCodes::OK;
        ServerAmounts amounts{.Crystals = answer->coinAmount,
                              .PaidCrystals = isPaid ? EggOffer::Of(answer->petEggType).Price : 0};
        // What was collected in the last half day would close the new one.
        if (halfDayEnd == _userController->GetCollectCrystalNextResetTimestamp())
            amounts.CollectedCrystals = answer->collectedCoinAmount;
        _userController->TakeOverServerAmounts(amounts);
    }
    if (code == ReturnCodes::OK && answer->pet)
        TakeOverNewPet(*answer);
    TellResult(_onOpenEgg, answer);
}

void PetDataController::LookForUnheardEgg(Callback<> onNone)
{
    AskForNewestPets([this, onNone](const auto* answer)
    {
        if (!_unheardEgg)
            return onNone(); // it has been heard of meanwhile
        if (CodeOf(answer) != ReturnCodes::OK)
            return TellEggIsUnheard(); // the next one asks again, before it is paid for
        if (!TakeUnheardEggFrom(*answer))
            onNone();
    });
}

// The balance may have told that it was paid for, and be too small now for another try.
void PetDataController::FetchUnheardEgg()
{
    AskForNewestPets([this](const auto* answer)
    {
        if (_unheardEgg && !_unheardEgg->isAwaited && CodeOf(answer) == ReturnCodes::OK)
            TakeUnheardEggFrom(*answer);
    });
}

void PetDataController::AskForNewestPets(Callback<const GetPetInventoryForwardWithPaginationResponseDTO*> onAnswer)
{
    // A copy: the pets page may be asking, too. In turn: the egg may have been asked for only just now.
    const BackEndOperations operations;
    _networkController->SendInTurn(operations.GetPetInventoryForwardWithPagination, {{}, PetInventorySortModes::Latest, ""},
                                   Guard(this, std::move(onAnswer)));
}

// Answers whether its pet is among them. Otherwise it was never paid for.
bool PetDataController::TakeUnheardEggFrom(const GetPetInventoryForwardWithPaginationResponseDTO& newestPets)
{
    const auto egg = *std::exchange(_unheardEgg, std::nullopt);
    const SharedPet pet = PetOf(egg, newestPets);
    if (pet)
        TakeOverUnheardEgg(egg, pet);
    return pet != nullptr;
}

// One that has come since then and that this device has never seen. Of two from the same second either may be first.
SharedPet PetDataController::PetOf(const UnheardEgg& egg,
                                   const GetPetInventoryForwardWithPaginationResponseDTO& newestPets) const
{
    constexpr int rounding = 1;
    const double oldest = DeviceClock::UtcSeconds() - egg.requestTime + rounding; // counts while the device sleeps, too
    if (newestPets.petInventory)
        for (const SharedPet& pet : *newestPets.petInventory)
            if (pet && Difference(newestPets.serverTimestamp, pet->createdTimestamp) <= oldest &&
                !_userController->GetPetByPetIdFromPetInventory(pet->petId))
                return pet;
    return nullptr;
}

void PetDataController::TakeOverUnheardEgg(const UnheardEgg& egg, const SharedPet& pet)
{
    OpenEggResponseDTO answer;
    answer.returnCode = ReturnCodes::OK;
    answer.petEggType = egg.type;
    answer.pet = pet;
    // Otherwise something else has told the new balance already, or is about to.
    if (!egg.haveCrystalsChanged)
        answer.coinAmount = Difference(_userController->GetCrystal(), EggOffer::Of(egg.type).Price);
    OnOpenEggRequestFinished(&answer, egg.halfDayEnd);
}

void PetDataController::TellEggIsUnheard()
{
    if (_unheardEgg)
        _unheardEgg->isAwaited = false;
    SafeInvoke(std::exchange(_onOpenEgg, {}), ReturnCodes::InvalidResponse, nullptr);
}

void PetDataController::TakeOverNewPet(const OpenEggResponseDTO& answer)
{
    _userController->SetTotalPetsCount(Sum(_userController->GetTotalPetsCount(), 1));
    _userController->AddPetToPetInventory(answer.pet);
    Preferences::Save(); // or a killed game has the crystals again, and no pet, until the player signs in
    _petInventoryController->ResetPetInventoryWithPaginationByRarity();
    _petInventoryController->ResetPetInventoryWithPaginationByLatest();
    _analyticsController->SendHatchEggEvent(answer.petEggType, answer.pet->petId, answer.pet->star);
    OnOpenEgg.Raise(answer.petEggType, answer.pet);
}

void PetDataController::LogCode(std::string_view requestName, const BaseResponseDTO* answer) const
{
    const auto text = CodeText(requestName, answer);
    _logController.Log(KivoLogLevels::Warning, text);
    if (!answer)
        _supportLogController->Log(text, typeid(*this), SupportLogType::INFO);
}
