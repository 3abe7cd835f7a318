#include "minigames/frame/boards/ResultBoardUI.h"

#include <algorithm>

#include "backend/account/UserController.h"
#include "foundation/registry/ControllerManager.h"

void ResultBoardUI::SetSelected(bool isSelected)
{
    _panel->SetActive(isSelected);
    _tabButton->Face->SetSprite(isSelected ? "kit/tab_selected" : "kit/tab");
    _tabButton->Face->Object().Rectangle()->SetAnchoredPosition({0, isSelected ? 0.0f : -18.0f});
    Text& label = *_tabButton->Label;
    label.Size = isSelected ? 72 : 64;
    label.OutlineWidth = isSelected ? 0.18f : 0;
    label.SetColor(isSelected ? Color::White() : Color::FromHex(0xC9C7EA));
    if (isSelected)
        _list->ScrollToPlayer();
}

void ResultBoardUI::ShowPreloader()
{
    _list->ShowPreloader();
    if (_podium)
        _podium->ShowPreloader();
}

template <class Board>
Board ResultBoardUI::ShowBoard(const Board& board, const std::optional<Board>& before)
{
    const UserController& user = *ControllerManager::Instance->UserController;
    const BoardRows rows = RowsOf(board, user);
    _climb = ShowsClimbs && before ? ClimbBetween(RowsOf(*before, user), rows) : std::nullopt;
    const Board shown = _climb ? Extended(board, *before, user) : board;
    ShowRows(RowsOf(shown, user));
    return shown;
}
template WeeklyMinigameLeaderboardDTO ResultBoardUI::ShowBoard(const WeeklyMinigameLeaderboardDTO&,
                                                               const std::optional<WeeklyMinigameLeaderboardDTO>&);
template AllTimeMinigameLeaderboardDTO ResultBoardUI::ShowBoard(const AllTimeMinigameLeaderboardDTO&,
                                                                const std::optional<AllTimeMinigameLeaderboardDTO>&);

void ResultBoardUI::ShowRows(BoardRows rows)
{
    _rows = std::move(rows);
    if (_podium)
        _podium->ShowRows(_rows);
    const BoardRows listed = RowsOfList();
    _list->ShowRows(listed);
    if (!MyRowOn(listed))
        _climb.reset(); // there is no row that could climb
}

// Those below the podium.
BoardRows ResultBoardUI::RowsOfList() const
{
    BoardRows listed;
    std::copy_if(_rows.begin(), _rows.end(), std::back_inserter(listed),
                 [this](const BoardRow& row) { return !IsOnPodium(row); });
    return listed;
}

void ResultBoardUI::StartNewRankSequence(Callback<> onArrived)
{
    _list->Climb(RowsOfList(), *_climb, std::move(onArrived));
}

bool ResultBoardUI::IsOnPodium(const BoardRow& row) const
{
    return _podium && row.line < static_cast<int>(_podium->_topRankItems.size());
}

void ResultBoardUI::SetBestBadgeStatus(bool status)
{
    _list->SetBestBadgeStatus(status);
    if (_podium)
        _podium->SetBestBadgeStatus(status);
}

Vector3 ResultBoardUI::BestBadgePosition()
{
    const BoardRow* const mine = MyRowOn(_rows);
    return mine && IsOnPodium(*mine) ? _podium->BestBadgePosition() : _list->BestBadgePosition();
}
