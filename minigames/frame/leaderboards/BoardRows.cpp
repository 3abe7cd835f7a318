#include "minigames/frame/leaderboards/BoardRows.h"

#include <algorithm>

#include "backend/account/UserController.h"

namespace
{
std::string MyName(const UserController& user, const PetDTO& pet)
{
    if (user.IsNicknameSet())
        return user.GetNickname();
    const SharedPet owned = user.GetPetByPetIdFromPetInventory(pet.petId);
    return owned ? owned->name : pet.name;
}

template <class Rows>
BoardRows ReadRows(const Rows& rows, const UserController& user)
{
    const std::string myId = user.GetUserId();
    BoardRows board;
    for (const auto& row : rows)
    {
        const auto pet = std::make_shared<PetDTO>();
        if (!FromJson(row.petJson, *pet))
            continue;
        const bool isMine = !myId.empty() && row.userId == myId;
        const std::string& theirName = row.nickname.empty() ? pet->name : row.nickname;
        board.push_back({row.rank, row.score, isMine ? MyName(user, *pet) : theirName, pet, isMine});
    }
    std::stable_sort(board.begin(), board.end(), [](const auto& a, const auto& b) { return a.rank < b.rank; });
    return board;
}

template <class Rows>
void AddRowsBelow(Rows& rows, const Rows& before, const std::string& myId)
{
    const auto isHigher = [](const auto& a, const auto& b) { return a.rank < b.rank; };
    const auto last = std::max_element(rows.begin(), rows.end(), isHigher);
    const int lastRank = last == rows.end() ? 0 : last->rank;
    std::copy_if(before.begin(), before.end(), std::back_inserter(rows),
                 [&](const auto& row) { return row.rank > lastRank && row.userId != myId; });
}
} // namespace

BoardRows RowsOf(const WeeklyMinigameLeaderboardDTO& board, const UserController& user)
{
    return ReadRows(board.weeklyMinigameLeaderboardDataArr, user);
}

BoardRows RowsOf(const AllTimeMinigameLeaderboardDTO& board, const UserController& user)
{
    return ReadRows(board.leaderboardDataArr, user);
}

const BoardRow* MyRowOn(const BoardRows& rows)
{
    const auto found = std::find_if(rows.begin(), rows.end(), [](const BoardRow& row) { return row.isMine; });
    return found == rows.end() ? nullptr : &*found;
}

std::optional<RankClimb> ClimbBetween(const BoardRows& before, const BoardRows& now)
{
    const BoardRow* const from = MyRowOn(before);
    const BoardRow* const to = MyRowOn(now);
    if (!from || !to || to->rank < 3 || from->rank - to->rank < 10 || from->rank > before.back().rank - 2)
        return {};
    RankClimb climb{*from, *to, {}};
    std::copy_if(before.begin(), before.end(), std::back_inserter(climb.below),
                 [&](const BoardRow& row) { return row.rank > from->rank; });
    return climb;
}

WeeklyMinigameLeaderboardDTO Extended(WeeklyMinigameLeaderboardDTO board, const WeeklyMinigameLeaderboardDTO& before,
                                      const UserController& user)
{
    AddRowsBelow(board.weeklyMinigameLeaderboardDataArr, before.weeklyMinigameLeaderboardDataArr, user.GetUserId());
    return board;
}

AllTimeMinigameLeaderboardDTO Extended(AllTimeMinigameLeaderboardDTO board, const AllTimeMinigameLeaderboardDTO& before,
                                       const UserController& user)
{
    AddRowsBelow(board.leaderboardDataArr, before.leaderboardDataArr, user.GetUserId());
    return board;
}
