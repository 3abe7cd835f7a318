#include "pets/info/PetInfoPage.h"

#include "backend/sync/ServerSyncController.h"
#include "foundation/device/AudioController.h"
#include "foundation/ui/information/InformationTextController.h"
#include "foundation/ui/screens/PageController.h"
#include "pets/body/BodyConfigController.h"
#include "pets/inventory/PetInventoryController.h"
#include "services/analytics/AnalyticsController.h"
#include "tests/backend/account/OnlinePlayerFixture.h"

namespace
{
// A player who has signed in and looks at a pet that isn't the equipped one.
class PetInfoPageAnswers : public OnlinePlayerFixture
{
protected:
    void SetUp() override
    {
        OnlinePlayerFixture::SetUp();
        Frames(3);
        SignIn();
        _pet = std::make_shared<PetDTO>(*_user->GetPetInventory().at(0));
        _user->SetEquippedPetId("");

        PetInfoPageArgs args;
        args.PetDTO = _pet;
        args.OnUsePetSuccessful = [this] { _story += "used "; };
        args.OnUsePetFailed = [this] { _story += "failed "; };
        args.OnPageClose = [this] { _story += "closed "; };
        ControllerManager::Instance->PageController->ShowPetInfoPage(args);
        Frames(3);
        _page = Find<PetInfoPage>();
    }

    void AddControllers(ControllerManager& registry) override
    {
        OnlinePlayerFixture::AddControllers(registry);
        registry.AnalyticsController = registry.Object().Add<AnalyticsController>();
        registry.Add(&ControllerManager::AudioController);
        registry.Add(&ControllerManager::BodyConfigController);
        registry.Add(&ControllerManager::PetInventoryController);
        registry.Add(&ControllerManager::ServerSyncController);
        registry.Add(&ControllerManager::PetDataController);
        registry.Add(&ControllerManager::InformationTextController);
        registry.Add(&ControllerManager::PageController)->_petInfoPage = PetInfoPageTemplate;
    }

    void Rename(const std::string& name)
    {
        _page->_nameField->Field->SetText(name);
        _page->_nameField->Submit();
    }

    SharedPet _pet;
    Ref<PetInfoPage> _page;
    std::string _story;
};
} // namespace

TEST_F(PetInfoPageAnswers, StaysOpenUntilThePetIsEquipped)
{
    _page->OnUseButtonClicked();
    EXPECT_TRUE(_page->_preloader->IsActive());
    _page->OnCloseButtonClicked();
    ASSERT_TRUE(WaitFor([&] { return !_story.empty(); }));
    EXPECT_EQ(_story, "used ");
    EXPECT_EQ(_user->GetEquippedPetId(), _pet->petId);
    EXPECT_TRUE(_page->_activeButton->IsActive());
    _page->OnCloseButtonClicked();
    EXPECT_EQ(_story, "used closed ");
}

TEST_F(PetInfoPageAnswers, AFailureLeavesThePetAsItWas)
{
    const std::string name = _pet->name;
    _server.Spoil("user/* status 500 always");
    _page->OnUseButtonClicked();
    ASSERT_TRUE(WaitFor([&] { return !_story.empty(); }));
    EXPECT_EQ(_story, "failed ");
    EXPECT_TRUE(_page->_useButton->Object().IsActive());

    Rename("Maple");
    EXPECT_TRUE(_page->_changeNamePreloader->IsActive());
    ASSERT_TRUE(WaitFor([&] { return !_page->_changeNamePreloader->IsActive(); }));
    EXPECT_EQ(_pet->name, name);
    EXPECT_EQ(_page->_nameField->Field->GetText(), name);
}

TEST_F(PetInfoPageAnswers, TheNewNameReachesWhoeverSharesThePet)
{
    Rename("Maple");
    ASSERT_TRUE(WaitFor([&] { return _pet->name == "Maple"; }));

    Rename("Al");
    EXPECT_EQ(_page->_nameField->Field->GetText(), "Maple");
    EXPECT_EQ(_server.Requests("user/changePetNameWithCheck").size(), 1);
}
