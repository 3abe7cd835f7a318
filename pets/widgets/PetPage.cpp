#include "pets/widgets/PetPage.h"

#include "backend/account/UserController.h"
#include "backend/requests/NetworkController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/information/InformationTextController.h"
#include "foundation/ui/kit/Area.h"
#include "foundation/util/Utf8.h"
#include "plugins/kivo/KivoActionExtension.h"

namespace
{
constexpr std::size_t ShortestName = 3;
constexpr int LongestName = 30;
} // namespace

void PetPage::OnCreate()
{
    const auto& controllers = *ControllerManager::Instance;
    _userController = controllers.UserController;
    _networkController = controllers.NetworkController;
    _petDataController = controllers.PetDataController;
    _informationTextController = controllers.InformationTextController;
    _networkController->OnRequestsCancelled.Subscribe(this, &PetPage::StopWaiting);
}

void PetPage::OnCloseButtonClicked()
{
    if (_isWaiting)
        return;
    SetInteractableStatus(false);
    ClosePage(true, _onClose);
}

void PetPage::StartWaiting(WaitsFor answer)
{
    _isWaiting = true;
    SetInteractableStatus(false);
    ShowPreloader(answer);
}

void PetPage::EndWaiting()
{
    _isWaiting = false;
    HidePreloader();
    SetInteractableStatus(true);
}

// The account has gone, and no answer will come.
void PetPage::StopWaiting()
{
    if (_isWaiting)
        EndWaiting();
}

void PetPage::OnInputNameSubmit()
{
    _isNameSubmitted = true;
    const SharedPet pet = ShownPet();
    const std::string name = _nameInputField->GetText();
    if (_isWaiting || !pet || name == pet->name)
        return;
    if (DecodeUtf8(name).size() < ShortestName)
        return OnChangePetNameFailed("Not Enough Character!");
    if (!IsBackEndAvailable())
        return ShowBackEndUnavailable();

    StartWaiting(WaitsFor::Name);
    _petDataController->ChangePetName(pet, name, Guard(this, [this](ReturnCodes returnCode, const auto* answer)
                                                       { OnChangePetNameResponse(returnCode, answer); }));
}

void PetPage::OnInputNameLeft()
{
    if (const SharedPet pet = ShownPet(); pet && !std::exchange(_isNameSubmitted, false))
        _nameInputField->SetText(pet->name);
}

void PetPage::OnChangePetNameResponse(ReturnCodes returnCode, const ChangePetNameResponseDTO* answer)
{
    EndWaiting();
    if (returnCode == ReturnCodes::PetNameAlreadyExist)
        return OnChangePetNameFailed("Petname Is Alredy Taken!");
    if (returnCode != ReturnCodes::OK)
        return OnChangePetNameFailed("Change Pet Name Error!");
    OnChangePetNameSuccessful(answer && answer->pet ? answer->pet->name : ShownPet()->name);
}

void PetPage::OnChangePetNameSuccessful(const std::string& name)
{
    ShownPet()->name = name;
    _nameInputField->SetText(name);
}

void PetPage::OnChangePetNameFailed(const std::string& reason)
{
    _nameInputField->SetText(ShownPet()->name);
    ShowInfoText(reason);
}

void PetPage::RequestToUsePet()
{
    const SharedPet pet = ShownPet();
    if (_isWaiting)
        return;
    if (!pet)
        return OnUsePetFailed();
    if (!IsBackEndAvailable())
        return ShowBackEndUnavailable();

    StartWaiting(WaitsFor::Use);
    _petDataController->SetEquippedPetId(pet, Guard(this, [this](ReturnCodes returnCode, const auto* answer)
                                                    { OnSetEquippedPetIdResponse(returnCode, answer); }));
}

void PetPage::OnSetEquippedPetIdResponse(ReturnCodes returnCode, const SetEquippedPetIdResponseDTO* answer)
{
    EndWaiting();
    if (returnCode == ReturnCodes::OK && answer)
        OnUsePetSuccessful();
    else
        OnUsePetFailed();
}

void PetPage::OnUsePetSuccessful()
{
    SafeInvoke(_onUsePetSuccessful);
    OnUsePetFinished();
}

void PetPage::OnUsePetFailed()
{
    ShowInfoText("Use Pet Error");
    SafeInvoke(_onUsePetFailed);
    OnUsePetFinished();
}

void PetPage::ShowInfoText(const std::string& text)
{
    _informationTextController->ShowInfoText(text, InformationTextTypes::Success, -80, 30, false);
}

void PetPage::ShowBackEndUnavailable()
{
    const bool hasNetwork = _networkController->IsNetworkConnectionAvailable();
    ShowInfoText(hasNetwork ? "Server Error!\nTry Again Later" : "No Connection!");
}

Ref<InputField> ui::PetNameField(Parent parent, Place place, const Ref<PetPage>& page)
{
    const auto field = Area(parent).InputField(place, "Name", LongestName);
    for (const auto& text : {field->Label, field->Placeholder})
    {
        text->Weight = FontWeight::ExtraBold;
        text->Size = 66;
        text->AlignX = Align::Centre;
    }
    field->Submitted().Subscribe(page.Get(), [page](const std::string&) { page->OnInputNameSubmit(); });
    field->Deselected().Subscribe(page.Get(), &PetPage::OnInputNameLeft);
    page->_nameInputField = field;
    return field;
}
