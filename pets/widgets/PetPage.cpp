#include "pets/widgets/PetPage.h"

#include "app/warnings/BackEndUnavailable.h"
#include "backend/account/UserController.h"
#include "backend/requests/NetworkController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/information/InformationTextController.h"
#include "foundation/ui/kit/Area.h"
#include "plugins/kivo/KivoActionExtension.h"

namespace
{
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
    AfterNaming([this]
    {
        SetInteractableStatus(false);
        ClosePage(true, _onClose);
    });
}

// The name may have been typed just now. When the back end refuses it, the player stays to see that.
void PetPage::AfterNaming(Callback<> action)
{
    if (_isWaiting)
        return;
    _nameField->Submit();
    if (_isWaiting)
        _afterNaming = std::move(action);
    else
        action();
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
    if (!_isWaiting)
        return;
    _afterNaming = {};
    _nameField->KeepOldName();
    EndWaiting();
}

void PetPage::OnInputNameSubmit(const std::string& name)
{
    if (_isWaiting)
        return;
    _userController->SignInAtOnce();
    if (!IsBackEndAvailable())
    {
        _nameField->KeepOldName(); // or the page would show one that nobody knows
        return ShowBackEndUnavailable();
    }

    StartWaiting(WaitsFor::Name);
    _petDataController->ChangePetName(ShownPet(), name,
                                      Guard(this, [this](ReturnCodes returnCode, const auto* answer)
                                            { OnChangePetNameResponse(returnCode, answer); }));
}

void PetPage::OnChangePetNameResponse(ReturnCodes returnCode, const ChangePetNameResponseDTO* answer)
{
    EndWaiting();
    const auto next = std::exchange(_afterNaming, {});
    if (returnCode == ReturnCodes::PetNameAlreadyExist)
        return _nameField->Refuse("Petname Is Alredy Taken!");
    if (returnCode != ReturnCodes::OK)
        return _nameField->Refuse("Change Pet Name Error!");
    if (answer && answer->pet)
        ShownPet()->name = answer->pet->name;
    _nameField->SetName(ShownPet()->name);
    SafeInvoke(next);
}

void PetPage::RequestToUsePet()
{
    const SharedPet pet = ShownPet();
    if (!pet)
        return OnUsePetFailed();
    _userController->SignInAtOnce();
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
    _informationTextController->ShowInfoText(text, InformationTextTypes::Success);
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
    page->_nameField = field->Object().Add<NameField>();
    page->_nameField->Field = field;
    page->_nameField->OnNewName = [page](const std::string& name) { page->OnInputNameSubmit(name); };
    return field;
}
