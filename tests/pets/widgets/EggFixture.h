#pragma once
#include "backend/account/UserController.h"
#include "backend/requests/ConnectivityProbe.h"
#include "backend/requests/NetworkController.h"
#include "backend/sync/ServerSyncController.h"
#include "engine/testing/UiFixture.h"
#include "foundation/device/AudioController.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/time/TimeController.h"
#include "foundation/ui/information/InformationTextController.h"
#include "foundation/ui/screens/PageController.h"
#include "foundation/ui/screens/PopupController.h"
#include "pets/body/BodyConfigController.h"
#include "pets/generator/PetGeneratorController.h"
#include "pets/generator/RarityController.h"
#include "pets/inventory/PetDataController.h"
#include "pets/inventory/PetInventoryController.h"
#include "services/analytics/AnalyticsController.h"

// Answers about pets when the test says so.
class WaitingBackEnd : public NetworkController
{
public:
    int RequestCount = 0;
    PetEggTypes AnsweredEgg = PetEggTypes::Bronze;

    void OpenEggRequest(PetEggTypes petEggType, AnswerCallback<OpenEggResponseDTO> onComplete) override
    {
        AnsweredEgg = petEggType;
        Wait(_egg, onComplete);
    }
    void ChangePetNameRequest(const std::string&, const std::string&,
                              AnswerCallback<ChangePetNameResponseDTO> onComplete) override
    {
        Wait(_name, onComplete);
    }
    void SetEquippedPetIdRequest(const std::string&, AnswerCallback<SetEquippedPetIdResponseDTO> onComplete) override
    {
        Wait(_use, onComplete);
    }

    void AnswerEgg(ReturnCodes code, SharedPet pet, int crystals = 0, int collected = 0)
    {
        OpenEggResponseDTO answer;
        answer.petEggType = AnsweredEgg;
        answer.pet = std::move(pet);
        answer.coinAmount = crystals;
        answer.collectedCoinAmount = collected;
        Answer(_egg, answer, code);
    }
    void AnswerName(ReturnCodes code, SharedPet pet = {})
    {
        ChangePetNameResponseDTO answer;
        answer.pet = std::move(pet);
        Answer(_name, answer, code);
    }
    void AnswerUse(ReturnCodes code) { Answer(_use, SetEquippedPetIdResponseDTO(), code); }

private:
    template <class T>
    void Wait(AnswerCallback<T>& slot, const AnswerCallback<T>& onComplete)
    {
        slot = onComplete;
        ++RequestCount;
    }
    template <class T>
    void Answer(AnswerCallback<T>& slot, T answer, ReturnCodes code)
    {
        answer.returnCode = code;
        std::exchange(slot, {})(&answer);
    }

    AnswerCallback<OpenEggResponseDTO> _egg;
    AnswerCallback<ChangePetNameResponseDTO> _name;
    AnswerCallback<SetEquippedPetIdResponseDTO> _use;
};

// A player with a pet, who may buy eggs.
class EggFixture : public UiFixture
{
protected:
    void SetUp() override
    {
        UiFixture::SetUp();
        ConnectivityProbe::Set(true);
        Scenes::Register("EggTest", [this](SceneObject& scene)
        {
            scene.AddChild("Camera").Add<Camera>();
            AddControllers(*scene.AddChild("Registry").Add<ControllerManager>());
        });
        Open("EggTest");
        _network->Init();
        _user->InitUser({});
        Frames(3);
        _user->SetIsTutorialCompleted(true);
    }

    void TearDown() override
    {
        ConnectivityProbe::UseSystem();
        UiFixture::TearDown();
    }

    virtual void AddControllers(ControllerManager& registry)
    {
        registry.Add(&ControllerManager::AudioController);
        registry.Add(&ControllerManager::SupportLogController);
        registry.Add(&ControllerManager::TimeController);
        registry.Add(&ControllerManager::RarityController);
        registry.Add(&ControllerManager::PetGeneratorController);
        registry.Add(&ControllerManager::BodyConfigController);
        registry.Add(&ControllerManager::PetInventoryController);
        registry.Add(&ControllerManager::InformationTextController);
        registry.Add(&ControllerManager::ServerSyncController);
        registry.Add(&ControllerManager::PetDataController);
        registry.AnalyticsController = registry.Object().Add<AnalyticsController>();
        registry.NetworkController = _network = registry.Object().Add<WaitingBackEnd>();
        _user = registry.Add(&ControllerManager::UserController);
        _pages = registry.Add(&ControllerManager::PageController);
        _popups = registry.Add(&ControllerManager::PopupController);
    }

    static SharedPet MakePet(float star, const std::string& name = "Rex")
    {
        const auto pet = std::make_shared<PetDTO>(*ControllerManager::Instance->PetGeneratorController->DefaultPetDTO);
        pet->petId = "pet-" + name;
        pet->name = name;
        pet->star = star;
        return pet;
    }

    Ref<WaitingBackEnd> _network;
    Ref<UserController> _user;
    Ref<PageController> _pages;
    Ref<PopupController> _popups;
};
