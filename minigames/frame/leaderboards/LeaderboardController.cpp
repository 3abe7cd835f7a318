/*
 * Fetches the boards of a game and keeps two sets of them by game: the current ones from the
 * server and the previous ones to compare with. An answer passes through Keep, which stores a
 * board, hands the whole list to the user controller and raises that board's event. Previous
 * boards come from the saved user data or from callers through the AddToPrevious methods. When
 * requests are cancelled, both sets and the waiting callback are dropped.
 */
#include "minigames/frame/leaderboards/LeaderboardController.h"

#include "backend/account/UserController.h"
#include "backend/requests/NetworkController.h"
#include "foundation/registry/ControllerManager.h"

namespace
{
// Points into the map. The pointer holds until that game's entry is erased or the map is cleared,
// and a newer board of the same game is written over the one it points to.
template <class Board>
const Board* Find(const std::map<MinigameTypes, Board>& boards, MinigameTypes minigameType)
{
    const auto found = boards.find(minigameType);
    return found == boards.end() ? nullptr : &found->second;
}

// Copies the boards in the order of their game types.
template <class Board>
std::vector<Board> ListOf(const std::map<MinigameTypes, Board>& boards)
{
    std::vector<Board> list;
    for (const auto& [minigameType, board] : boards)
        list.push_back(board);
    return list;
}
} // namespace

void LeaderboardController::OnStart()
{
    _userController = ControllerManager::Instance->UserController;
    _networkController = ControllerManager::Instance->NetworkController;
    _networkController->OnRequestsCancelled.Subscribe(this, &LeaderboardController::ForgetPlayer);
    // Subscribed before the check below: data that is already loaded is read at once, and any
    // later load comes through the event.
    _userController->OnUserDataLoaded.Subscribe(this, &LeaderboardController::PrepareFromLocal);
    if (_userController->IsUserDataLoaded())
        PrepareFromLocal();
}

// Saved boards go to the previous set, not the current one, so the first answer of a session has
// something to be compared with.
void LeaderboardController::PrepareFromLocal()
{
    for (const auto& board : _userController->GetAllTimeMinigameLeaderboardList())
        AddToPreviousAllTimeMinigameLeaderboardDict(board);
    for (const auto& board : _userController->GetWeeklyMinigameLeaderboardList())
        AddToPreviousWeeklyMinigameLeaderboardDict(board);
}

void LeaderboardController::AddToAllTimeMinigameLeaderboardDict(const AllTimeMinigameLeaderboardDTO& board)
{
    // A board without rows must not push out an older one that has some.
    if (!board.leaderboardDataArr.empty())
        _allTimeBoards[board.minigameType] = board;
}

void LeaderboardController::AddToWeeklyMinigameLeaderboardDict(const WeeklyMinigameLeaderboardDTO& board)
{
    if (!board.weeklyMinigameLeaderboardDataArr.empty())
        _weeklyBoards[board.minigameType] = board;
}

void LeaderboardController::AddToPreviousAllTimeMinigameLeaderboardDict(const AllTimeMinigameLeaderboardDTO& board)
{
    if (!board.leaderboardDataArr.empty())
        _previousAllTimeBoards[board.minigameType] = board;
}

void LeaderboardController::AddToPreviousWeeklyMinigameLeaderboardDict(const WeeklyMinigameLeaderboardDTO& board)
{
    if (!board.weeklyMinigameLeaderboardDataArr.empty())
        _previousWeeklyBoards[board.minigameType] = board;
}

void LeaderboardController::GetMinigameLeaderboards(
    MinigameTypes minigameType, ResultCallback<GetMinigameLeaderboardsResponseDTO> onGetMinigameLeaderboards)
{
    // The callback and the flag are set before the request goes out, so they are in place however
    // soon the answer comes.
    _onGetMinigameLeaderboards = std::move(onGetMinigameLeaderboards);
    _isGetLeaderboardRequestInProgress = true;
    _networkController->GetMinigameLeaderboardsRequest(
        minigameType, Guard(this, [this](const auto* answer) { OnGetMinigameLeaderboardsRequestFinished(answer); }));
}

// Tells the listeners first and the waiting caller last, so the caller finds the new boards
// already stored. With any code but OK no board changes and no event is raised, but the caller
// still hears of it.
void LeaderboardController::OnGetMinigameLeaderboardsRequestFinished(const GetMinigameLeaderboardsResponseDTO* answer)
{
    _logController.Log(KivoLogLevels::Warning, CodeText("OnGetMinigameLeaderboardsRequestFinished", answer));
    if (CodeOf(answer) == ReturnCodes::OK)
    {
        // Either board may be missing from an answer, so each is checked by itself.
        if (answer->leaderboard)
            Keep(*answer->leaderboard);
        if (answer->weeklyMinigameLeaderboard)
            Keep(*answer->weeklyMinigameLeaderboard);
        OnGetMinigameLeaderboards.Raise();
    }
    TellResult(_onGetMinigameLeaderboards, answer);
    _isGetLeaderboardRequestInProgress = false;
}

// Stores before it raises the event, so a listener that asks for the current board gets this one.
// The previous board isn't touched, which lets the listener compare the two.
void LeaderboardController::Keep(const AllTimeMinigameLeaderboardDTO& board)
{
    if (board.leaderboardDataArr.empty())
        return;
    AddToAllTimeMinigameLeaderboardDict(board);
    _userController->SetAllTimeMinigameLeaderboardList(ListOf(_allTimeBoards));
    OnGetAllTimeMinigameLeaderboard.Raise(board);
}

void LeaderboardController::Keep(const WeeklyMinigameLeaderboardDTO& board)
{
    // Returns before saving too, so an empty board neither rewrites the saved list nor raises the
    // event.
    if (board.weeklyMinigameLeaderboardDataArr.empty())
        return;
    AddToWeeklyMinigameLeaderboardDict(board);
    _userController->SetWeeklyMinigameLeaderboardList(ListOf(_weeklyBoards));
    OnGetWeeklyMinigameLeaderboard.Raise(board);
}

// Requests under way will never be answered, and the boards show another player.
void LeaderboardController::ForgetPlayer()
{
    _isGetLeaderboardRequestInProgress = false;
    // Dropped without being called: whoever waited gets no result.
    _onGetMinigameLeaderboards = {};
    // Pointers that the getters gave out earlier no longer hold after these four lines.
    _allTimeBoards.clear();
    _weeklyBoards.clear();
    _previousAllTimeBoards.clear();
    _previousWeeklyBoards.clear();
}

const AllTimeMinigameLeaderboardDTO*
LeaderboardController::GetAllTimeMinigameLeaderboardIfExist(MinigameTypes minigameType) const
{
    return Find(_allTimeBoards, minigameType);
}

const WeeklyMinigameLeaderboardDTO*
LeaderboardController::GetWeeklyMinigameLeaderboardIfExist(MinigameTypes minigameType) const
{
    return Find(_weeklyBoards, minigameType);
}

// A new answer doesn't move the current board here; that takes a call of
// AddToPreviousAllTimeMinigameLeaderboardDict.
const AllTimeMinigameLeaderboardDTO*
LeaderboardController::GetPreviousAllTimeMinigameLeaderboardIfExist(MinigameTypes minigameType) const
{
    return Find(_previousAllTimeBoards, minigameType);
}

// Null also after DeletePreviousWeeklyMinigameLeaderboardIfExist, until a board with rows is added
// again.
const WeeklyMinigameLeaderboardDTO*
LeaderboardController::GetPreviousWeeklyMinigameLeaderboardIfExist(MinigameTypes minigameType) const
{
    return Find(_previousWeeklyBoards, minigameType);
}
