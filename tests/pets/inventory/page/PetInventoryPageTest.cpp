#include "pets/inventory/page/PetInventoryPage.h"

#include "backend/account/UserController.h"
#include "engine/testing/UiFixture.h"
#include "foundation/device/AudioController.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/time/TimeController.h"
#include "foundation/ui/kit/Area.h"
#include "foundation/ui/screens/PageController.h"
#include "pets/body/BodyConfigController.h"
#include "pets/generator/PetGeneratorController.h"
#include "pets/generator/RarityController.h"
#include "pets/inventory/page/PetInventoryPetInfoItemUI.h"
#include "pets/inventory/PetInventoryController.h"
#include "tests/pets/inventory/PagedBackEnd.h"

namespace
{
// Stands in for the page of one pet.
class OnePetPage : public Page
{
public:
    void ArrangePage(const PageArgs& args) override
    {
        _args = args.As<PetInfoPageArgs>();
        _name->SetText("Pet " + _args.PetDTO->petId);
    }
    void OnCloseButtonClicked() override { ClosePage(true, _args.OnPageClose); }
    Ref<Text> _name;

private:
    PetInfoPageArgs _args;
};

const Template OnePetPageTemplate{"OnePetPage", [](SceneObject& parent)
{
    const ui::Area screen(ui::Box(parent, ui::Fill()));
    const auto page = screen.Add<OnePetPage>();
    page->_name = screen.Label(ui::Centre(), TextStyle::Title);
    return page;
}};

const SceneDefinition TestScene{"PetInventoryPageTest", [](SceneObject& scene)
{
    scene.AddChild("Camera").Add<Camera>();
    const auto registry = scene.AddChild("Registry").Add<ControllerManager>();
    registry->Add(&ControllerManager::AudioController);
    registry->Add(&ControllerManager::SupportLogController);
    registry->Add(&ControllerManager::TimeController);
    registry->Add(&ControllerManager::RarityController);
    registry->Add(&ControllerManager::PetGeneratorController);
    registry->Add(&ControllerManager::BodyConfigController);
    registry->Add(&ControllerManager::UserController);
    registry->Add(&ControllerManager::PetInventoryController);
    registry->NetworkController = registry->Object().Add<PagedBackEnd>();
    const auto pages = registry->Add(&ControllerManager::PageController);
    pages->_petInventoryPage = PetInventoryPageTemplate;
    pages->_petInfoPage = OnePetPageTemplate;
}};

class PetInventoryPageTest : public UiFixture
{
protected:
    void SetUp() override
    {
        UiFixture::SetUp();
        Open("PetInventoryPageTest");
        const auto& controllers = *ControllerManager::Instance;
        _backEnd = controllers.NetworkController.As<PagedBackEnd>();
        _user = controllers.UserController;
        _user->InitUser({});
        _user->SetIsFreeBronzeEggClaimable(false);
    }

    void Own(int count)
    {
        for (int i = 0; i < count; ++i)
        {
            const auto pet = std::make_shared<PetDTO>(*ControllerManager::Instance->PetGeneratorController->DefaultPetDTO);
            pet->petId = std::to_string(i);
            pet->star = 5 - i / 12 * 1.5f;
            pet->createdTimestamp = 1000 + i;
            _backEnd->Pets.push_back(pet);
        }
        _user->SetTotalPetsCount(count);
    }

    void ShowPage(int index = -1)
    {
        PetInventoryPageArgs args;
        args.ShowPetIndex = index;
        ControllerManager::Instance->PageController->ShowPetInventoryPage(args);
        Advance(0.3);
        SignIn();
    }
    void SignIn() { _user->OnUserAuthFlowCompleted.Raise(); }

    Ref<RecycledList> List() { return Find<PetGrid>()->_listView; }
    std::string Requests() { return std::exchange(_backEnd->Requests, ""); }

    // The numbers of the pets that have a cell.
    std::string Shown()
    {
        std::string shown;
        for (const auto& cell : List()->Content->Object().Children())
            shown += cell->Find<PetInventoryPetInfoItemUI>()->GetPetDTO()->petId + " ";
        return shown;
    }

    Ref<PetInventoryPetInfoItemUI> CellOf(const std::string& petId)
    {
        for (const auto& cell : List()->Content->Object().Children())
            if (const auto item = cell->Find<PetInventoryPetInfoItemUI>(); item->GetPetDTO()->petId == petId)
                return item;
        ADD_FAILURE() << "There is no cell of pet " << petId;
        return nullptr;
    }

    Ref<PagedBackEnd> _backEnd;
    Ref<UserController> _user;
};
} // namespace

TEST_F(PetInventoryPageTest, AsksForThePagesThatThePlayerComesTo)
{
    Own(25);
    ShowPage();
    EXPECT_EQ(Requests(), "Rarity: ");
    EXPECT_TRUE(Sees("25 Pets"));
    _backEnd->Answer();
    EXPECT_EQ(Shown(), "0 1 2 3 4 5 6 7 8 9 10 11 ");
    EXPECT_EQ(Requests(), "Rarity:11 ");

    _backEnd->Answer();
    Frame();
    EXPECT_EQ(Shown(), "0 1 2 3 4 5 6 7 8 9 10 11 12 13 14 ");
    EXPECT_EQ(Requests(), "");
    Drag({540, 300}, {540, 1300});
    Advance(2);
    EXPECT_EQ(Requests(), "Rarity:23 ");
    _backEnd->Answer();
    Drag({540, 300}, {540, 1700}, 0.1);
    Advance(2);
    EXPECT_EQ(Shown(), "12 13 14 15 16 17 18 19 20 21 22 23 24 ");
    EXPECT_EQ(Requests(), "");
}

TEST_F(PetInventoryPageTest, ComesBackToThePetThatWasLookedAt)
{
    Own(60);
    ShowPage();
    for (int page = 0; page < 5; ++page)
    {
        _backEnd->Answer();
        List()->ScrollToCell(1000, 0);
        Frames(3);
    }
    List()->RefillCells(30);
    Requests();

    Tap(CellOf("34"));
    EXPECT_TRUE(Sees("Pet 34"));
    PressKey("Back");
    Advance(0.3);
    SignIn();
    EXPECT_TRUE(Shown().starts_with("30 31 32 33 34 35 ")); // The frame of an equipped pet above might be in sight.
    EXPECT_EQ(Requests(), "");
}

TEST_F(PetInventoryPageTest, KeepsTheOrderThatThePlayerChose)
{
    Own(14);
    ShowPage();
    _backEnd->Answer();
    Requests();

    Tap("Rarity");
    EXPECT_EQ(Requests(), "Latest: ");
    EXPECT_EQ(Shown(), "");
    _backEnd->Answer(); // with the second page in the old order
    EXPECT_TRUE(Find<PetGrid>()->_preloader->IsActive());
    _backEnd->Answer();
    EXPECT_EQ(Shown(), "11 10 9 8 7 6 5 4 3 2 1 0 ");
    Requests();
    Tap("Latest");
    EXPECT_EQ(Shown().substr(0, 6), "0 1 2 ");
    EXPECT_EQ(Requests(), "");
    Tap("Rarity");

    EXPECT_EQ(_user->GetPetInventorySortMode(), PetInventorySortModes::Rarity);
    PressKey("Back");
    EXPECT_EQ(_user->GetPetInventorySortMode(), PetInventorySortModes::Latest);
}

TEST_F(PetInventoryPageTest, AFailedFirstPageLeavesTheWayOut)
{
    Own(14);
    ShowPage();
    _backEnd->Answer(ReturnCodes::InternalError);
    EXPECT_TRUE(Find<PetGrid>()->_preloader->IsActive());
    Tap("Rarity");
    EXPECT_EQ(Requests(), "Rarity: ");
    Tap(Find<PetInventoryPage>()->_closeButton);
    EXPECT_FALSE(ControllerManager::Instance->PageController->IsPageActive());

    // An answer after the page has closed.
    ShowPage();
    PressKey("Back");
    _backEnd->Answer();
}
