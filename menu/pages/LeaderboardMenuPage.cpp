#include "menu/pages/LeaderboardMenuPage.h"

#include <cmath>

#include "backend/account/OnlineStage.h"
#include "backend/account/UserController.h"
#include "backend/requests/NetworkController.h"
#include "engine/data/Preferences.h"
#include "engine/pool/ObjectPool.h"
#include "foundation/time/TimeController.h"
#include "foundation/ui/kit/Spinner.h"
#include "foundation/ui/screens/PopupController.h"
#include "menu/strip/MenuUI.h"
#include "menu/strip/PageGround.h"
#include "pets/leaderboard/PetLeaderboardItemUI.h"

namespace
{
// The list's measures at a width at which rows have their own size.
constexpr float UsualWidth = 1080;
constexpr float WidestRow = 1440;
constexpr float TopMargin = 42;
constexpr float BottomMargin = 90;
constexpr float Spacing = 11;
} // namespace

void LeaderboardMenuPage::OnStart()
{
    _petLeaderboardController = ControllerManager::Instance->PetLeaderboardController;
    _networkController->OnRequestsCancelled.Subscribe(this, &LeaderboardMenuPage::OnRequestsCancelled);
    _petList->SetSources(this, this);
    RestWhilePagesMove(_petList);
}

void LeaderboardMenuPage::PreparePage()
{
    ShowPreloader();
}

void LeaderboardMenuPage::ShowPreloader()
{
    _isInitialized = false;
    _petLeaderboard.clear();
    _petList->ClearCells();
    _preloader->SetActive(true);
}

void LeaderboardMenuPage::ShowPage()
{
    if (_isInitialized && !_petLeaderboardController->ShouldRequestPetLeaderboard())
        return;
    ShowPreloader();
    StartFetching();
}

// Who waits for the sign-in asks only if the page is still open then.
void LeaderboardMenuPage::HidePage()
{
    if (!_userController->IsUserAuthFlowCompleted())
        _nextAttempt.Stop();
}

// However often the page is opened, it asks once at a time.
void LeaderboardMenuPage::StartFetching()
{
    if (!IsFetching())
        _nextAttempt = StartRoutine(BeginOnceSignedIn());
}

Routine LeaderboardMenuPage::BeginOnceSignedIn()
{
    co_await Until([this] { return _userController->IsUserAuthFlowCompleted(); });
    if (ShouldShowChangeNicknamePopup())
    {
        co_await Seconds(0.2f);
        if (MenuUI->CurrentMenuPage() == MenuPage)
        {
            ShowChangeNicknamePopup();
            co_return;
        }
    }
    _nextAttempt = StartRoutine(GetPetLeaderboardOnceAvailable());
}

Routine LeaderboardMenuPage::GetPetLeaderboardOnceAvailable()
{
    co_await UntilReached(OnlineStage::SignedIn);
    co_await Seconds(_backOff.BeginWait());
    GetPetLeaderboard();
}

// Asking for the name counts for the day, also when the player leaves before the popup is there.
bool LeaderboardMenuPage::ShouldShowChangeNicknamePopup() const
{
    constexpr const char* lastDay = "change_nickname_show_passed_days_until_now";
    if (_userController->IsNicknameChanged())
        return false;
    const int today = _timeController->GetPassedDaysUntilNow();
    if (Preferences::GetInt(lastDay) >= today)
        return false;
    Preferences::SetInt(lastDay, today);
    return true;
}

void LeaderboardMenuPage::ShowChangeNicknamePopup()
{
    ChangeNicknamePopupArgs args;
    args.OnPopupClose = Guard(this, [this] { StartFetching(); });
    _popupController->ShowChangeNicknamePopup(std::move(args));
}

void LeaderboardMenuPage::GetPetLeaderboard()
{
    _isAsking = true;
    _petLeaderboardController->GetPetLeaderboard(Guard(this, [this](ReturnCodes returnCode, const PetBoard& board)
    {
        _isAsking = false;
        OnGetPetLeaderboard(returnCode, board);
    }));
}

void LeaderboardMenuPage::OnGetPetLeaderboard(ReturnCodes returnCode, const PetBoard& board)
{
    const bool isUpToDate = returnCode == ReturnCodes::AllPetLeaderboardAlreadyReturned;
    if (isUpToDate && board.empty())
        return; // The page waits until it is opened again.
    if (returnCode != ReturnCodes::OK && !isUpToDate)
    {
        _backOff.OnFailed();
        _nextAttempt = StartRoutine(GetPetLeaderboardOnceAvailable());
        return;
    }
    _backOff.Reset();
    InitializeScrollView(board);
}

void LeaderboardMenuPage::InitializeScrollView(const PetBoard& board)
{
    _isInitialized = true;
    _preloader->SetActive(false);
    _petLeaderboard = board;
    FitRowsToWidth();
    _petList->SetTotalCount(static_cast<int>(board.size()));
    _petList->RefillCells();
}

// Rows grow with the list, up to a tablet's, over the edges of their cells: what they grow by goes between the cells.
void LeaderboardMenuPage::FitRowsToWidth()
{
    _rowScale = std::min(_petList->Object().Rectangle()->Size().x, WidestRow) / UsualWidth;
    const float growth = (_rowScale - 1) * PetLeaderboardItemSize.y;
    _petList->Padding.top = std::nearbyint(growth) + TopMargin;
    _petList->Padding.bottom = std::nearbyint(growth) + BottomMargin;
    _petList->Spacing.y = growth + Spacing;
}

// The answer will never come, and what is shown belongs to another player.
void LeaderboardMenuPage::OnRequestsCancelled()
{
    _isAsking = false;
    _nextAttempt.Stop();
    _backOff.Reset();
    ShowPreloader();
    if (MenuUI->CurrentMenuPage() == MenuPage)
        StartFetching();
}

Ref<SceneObject> LeaderboardMenuPage::GetObject(int)
{
    SceneObject& row = ObjectPool::Take(PetLeaderboardItemTemplate, _petList->Content->Object());
    row.SetLocalScale(_rowScale);
    return &row;
}

void LeaderboardMenuPage::ReturnObject(SceneObject& cell)
{
    ObjectPool::Return(cell);
}

void LeaderboardMenuPage::ProvideData(SceneObject& cell, int index)
{
    const auto row = cell.Find<PetLeaderboardItemUI>();
    if (!row || index >= static_cast<int>(_petLeaderboard.size()))
        return;
    row->SetPetDTO(_petLeaderboard[index]);
    row->SetPetLeaderboardIndex(index);
    row->UpdateUI();
}

const Template LeaderboardMenuPageTemplate{"LeaderboardMenuPage", [](SceneObject& parent)
{
    const ui::Area screen(ui::Box(parent, ui::Fill(), "LeaderboardMenuPage"));
    const auto page = AddMenuPage<LeaderboardMenuPage>(screen.Object(), MenuPages::LeaderboardMenu);
    ui::PageGround(screen, "menu/ground_ranks");

    const auto list = ui::LongGrid(screen, ui::Fill({0, 190, 0, 198}), PetLeaderboardItemSize);
    list->Columns = 1;
    list->Overhang = 110; // ears, and rows that have grown
    page->_petList = list;
    page->_preloader = &ui::Spinner(screen, ui::At(0, 20, 150, 150))->Object();
    return page;
}};
