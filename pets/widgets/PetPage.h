#pragma once
#include "backend/records/PetDTO.h"
#include "engine/ui/UiBuilder.h"
#include "foundation/ui/screens/Page.h"
#include "foundation/ui/widgets/NameField.h"
#include "pets/inventory/PetDataController.h"

class InformationTextController;
class NetworkController;
class UserController;

// A page about one pet, where the player gives it a name and takes it as the equipped one. The back end
// is asked for both. Until it answers, the page shows that it waits, and can't be closed.
class PetPage : public Page
{
public:
    enum class WaitsFor
    {
        Egg,
        Name,
        Use
    };

    // Set by the template.
    Ref<NameField> _nameField;

    void OnInputNameSubmit(const std::string& name);
    void OnCloseButtonClicked() override;

protected:
    void OnCreate() override;

    // What each page does in its own way.
    virtual SharedPet ShownPet() const = 0;
    virtual bool IsBackEndAvailable() const = 0;
    virtual void ShowPreloader(WaitsFor answer) = 0;
    virtual void HidePreloader() = 0;
    virtual void SetInteractableStatus(bool isInteractable) = 0;
    virtual void OnUsePetFinished() = 0; // equipped or not, after the callback

    void AfterNaming(Callback<> action);
    void StartWaiting(WaitsFor answer);
    void EndWaiting();
    void RequestToUsePet();
    void OnUsePetSuccessful();
    void OnUsePetFailed();
    void ShowInfoText(const std::string& text);

    Ref<UserController> _userController;
    Ref<NetworkController> _networkController;
    Ref<PetDataController> _petDataController;
    Ref<InformationTextController> _informationTextController;

    // From the page's record.
    Callback<> _onUsePetSuccessful;
    Callback<> _onUsePetFailed;
    Callback<> _onClose;

private:
    void StopWaiting();
    void OnChangePetNameResponse(ReturnCodes returnCode, const ChangePetNameResponseDTO* answer);
    void OnSetEquippedPetIdResponse(ReturnCodes returnCode, const SetEquippedPetIdResponseDTO* answer);

    bool _isWaiting = false;
    Callback<> _afterNaming; // what was touched while a name was being typed
};

namespace ui
{
// For the pet's name, in the middle of a paper field.
Ref<::InputField> PetNameField(Parent parent, Place place, const Ref<PetPage>& page);
} // namespace ui
