#include "pets/info/PetInfoPage.h"

#include "backend/account/UserController.h"
#include "backend/requests/NetworkController.h"
#include "engine/testing/UiFixture.h"
#include "foundation/device/AudioController.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/time/TimeController.h"
#include "foundation/ui/information/InformationTextController.h"
#include "foundation/ui/screens/PageController.h"
#include "pets/body/BodyConfigController.h"
#include "pets/generator/PetGeneratorController.h"
#include "pets/generator/RarityController.h"

namespace
{
const SceneDefinition TestScene{"PetInfoPageTest", [](SceneObject& scene)
{
    scene.AddChild("Camera").Add<Camera>();
    const auto registry = scene.AddChild("Registry").Add<ControllerManager>();
    registry->Add(&ControllerManager::AudioController);
    registry->Add(&ControllerManager::SupportLogController);
    registry->Add(&ControllerManager::TimeController);
    registry->Add(&ControllerManager::RarityController);
    registry->Add(&ControllerManager::PetGeneratorController);
    registry->Add(&ControllerManager::BodyConfigController);
    registry->Add(&ControllerManager::NetworkController);
    registry->Add(&ControllerManager::UserController);
    registry->Add(&ControllerManager::PetDataController);
    registry->Add(&ControllerManager::InformationTextController);
    registry->Add(&ControllerManager::PageController)->_petInfoPage = PetInfoPageTemplate;
}};

class PetInfoPageTest : public UiFixture
{
protected:
    void SetUp() override
    {
        UiFixture::SetUp();
        Open("PetInfoPageTest");
        ControllerManager::Instance->UserController->InitUser({});
        _pet = std::make_shared<PetDTO>(ControllerManager::Instance->PetGeneratorController->DefaultPetDTO);
        _pet->petId = "7";
        _pet->name = "<size=300%>Rex";
    }

    void ShowPage()
    {
        PetInfoPageArgs args;
        args.PetDTO = _pet;
        args.OnPageClose = [this] { _isClosed = true; };
        ControllerManager::Instance->PageController->ShowPetInfoPage(args);
        Advance(0.3);
    }

    SharedPet _pet;
    bool _isClosed = false;
};
} // namespace

TEST_F(PetInfoPageTest, ShowsWhatThePetIsMadeOf)
{
    _pet->star = 4;
    _pet->tailBodyPart.rarity = static_cast<PetRarityTitles>(9);
    _pet->patternBodyPart.rarity = PetRarityTitles::Rare;
    ShowPage();
    const auto page = Find<PetInfoPage>();
    EXPECT_TRUE(Sees("Rarity: 4.0"));
    EXPECT_TRUE(Sees("Epic"));
    EXPECT_TRUE(Sees("#FFFFFF"));
    EXPECT_TRUE(Sees("#FFA3A3"));
    EXPECT_TRUE(Sees("<size=300%>Rex"));
    EXPECT_EQ(page->_patternBox.rarityText->GetText(), "Rare");
    EXPECT_EQ(page->_tailBox.background->GetSprite().Name(), "pet_info/box_legendary");
}

TEST_F(PetInfoPageTest, TheEquippedPetCannotBeTakenAgain)
{
    ShowPage();
    EXPECT_TRUE(Sees("Use"));
    PressKey("Back");
    EXPECT_TRUE(_isClosed);

    ControllerManager::Instance->UserController->SetEquippedPetId("7");
    ShowPage();
    EXPECT_FALSE(Sees("Use"));
    EXPECT_TRUE(Find<PetInfoPage>()->_activeButton->IsActive());
}
