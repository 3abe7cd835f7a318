#include "menu/pages/InventoryMenuPage.h"

#include "backend/account/OnlineStage.h"
#include "backend/account/UserController.h"
#include "foundation/ui/kit/Spinner.h"
#include "foundation/ui/screens/PageController.h"
#include "menu/strip/PageGround.h"
#include "pets/inventory/PetDataController.h"

void InventoryMenuPage::OnStart()
{
    _userController->OnUserAuthFlowCompleted.Subscribe(this, &InventoryMenuPage::FillGrid);
    _userController->OnIsFreeBronzeEggClaimableUpdated.Subscribe(this, &InventoryMenuPage::PreparePage);
    ControllerManager::Instance->PetDataController->OnOpenEgg.Subscribe(this, [this](auto&&...) { PreparePage(); });
    _petGrid->PetClicked.Subscribe(this, &InventoryMenuPage::OnPetClicked);
    _petGrid->PageFailed.Subscribe(this, [this]
    {
        _backOff.OnFailed();
        _nextAttempt.Stop();
        _nextAttempt = StartRoutine(AskAgainLater());
    });
    _petGrid->PageCame.Subscribe(this, [this] { _backOff.Reset(); });
    RestWhilePagesMove(_petGrid->_listView);
}

void InventoryMenuPage::PreparePage()
{
    _nextAttempt.Stop();
    _backOff.Reset();
    _petGrid->Prepare();
    if (_userController->IsUserAuthFlowCompleted())
        FillGrid();
}

// The back end may have had no answer for the last time.
void InventoryMenuPage::ShowPage()
{
    const bool isUnderWay = _petGrid->IsAsking() || _nextAttempt.IsRunning();
    if (_petGrid->IsWaiting() && !isUnderWay && _userController->IsUserAuthFlowCompleted())
        FillGrid();
}

void InventoryMenuPage::FillGrid()
{
    _petGrid->ShowPets();
}

Routine InventoryMenuPage::AskAgainLater()
{
    co_await UntilReached(OnlineStage::SignedIn);
    co_await Seconds(_backOff.BeginWait());
    _petGrid->AskAgain();
}

void InventoryMenuPage::OnSortModeButtonClicked()
{
    _petGrid->ChangeSortMode();
    _userController->SetPetInventorySortMode(_petGrid->Order());
}

void InventoryMenuPage::OnPetClicked(const SharedPet& pet, int index)
{
    PetInfoPageArgs args;
    args.PetDTO = pet;
    args.PetIndex = index;
    _pageController->ShowPetInfoPage(std::move(args));
}

const Template InventoryMenuPageTemplate{"InventoryMenuPage", [](SceneObject& parent)
{
    const ui::Area screen(ui::Box(parent, ui::Fill(), "InventoryMenuPage"));
    const auto page = AddMenuPage<InventoryMenuPage>(screen.Object(), MenuPages::InventoryMenu);
    ui::PageGround(screen, "menu/ground_pets");

    const auto list = ui::LongGrid(screen, ui::Fill({0, 310, 0, 198}), {304, 374}, {32, 22}, {20, 46, 20, 46});
    list->Overhang = 30; // ears, and the frame of the equipped pet
    const auto grid = list->Object().Add<PetGrid>();
    grid->_listView = list;
    grid->_preloader = &ui::Spinner(screen, ui::Centre())->Object();
    page->_petGrid = grid;

    const ui::Area bar(screen.Image(ui::Top(186, 0, 132).Wide(), "menu/pets_bar"));
    grid->_totalPetsCountText = bar.Label(ui::TopLeft(52, 8, 600, 110), TextStyle::Title, "", 80);
    grid->_totalPetsCountText->AlignX = Align::Left;
    grid->_sortModeButton =
        bar.Button(ui::TopRight(48, 12, 290, 95), "button_blue", "", [page] { page->OnSortModeButtonClicked(); });
    grid->_sortModeButton->Label->Size = 58;
    return page;
}};
