/*
 * Turns the boards that the server sends into rows ready to be shown, and compares an old board
 * with a new one. RowsOf sorts, reads the pets and marks the player's row; MyRowOn and
 * ClimbBetween work on its result. Extended works a step earlier, on the boards themselves, so its
 * result still has to go through RowsOf.
 */
#include "minigames/frame/leaderboards/BoardRows.h"

#include <algorithm>

#include "backend/account/UserController.h"

namespace
{
// A smaller rank number is the higher place.
template <class Row>
bool IsHigher(const Row& a, const Row& b)
{
    return a.rank < b.rank;
}

// The nickname comes first, then the present name of the pet if the player still owns it, then the
// name stored with the row.
std::string MyName(const UserController& user, const PetDTO& pet)
{
    if (user.IsNicknameSet())
        return user.GetNickname();
    const SharedPet owned = user.GetPetByPetIdFromPetInventory(pet.petId);
    return owned ? owned->name : pet.name;
}

template <class Rows>
BoardRows ReadRows(Rows rows, const UserController& user)
{
    // Stable, so that rows of equal rank keep the order they came in.
    std::stable_sort(rows.begin(), rows.end(), IsHigher<typename Rows::value_type>);
    const std::string myId = user.GetUserId();
    BoardRows board;
    // Counts skipped rows too: if the second of three pets can't be read, the lines shown are 0
    // and 2.
    for (int line = 0; line < static_cast<int>(rows.size()); ++line)
    {
        const auto& row = rows[line];
        const auto pet = std::make_shared<PetDTO>();
        if (!FromJson(row.petJson, *pet))
            continue;
        // Without a user id no row is the player's, not even one whose own id is empty.
        const bool isMine = !myId.empty() && row.userId == myId;
        const std::string& theirName = row.nickname.empty() ? pet->name : row.nickname;
        board.push_back({line, row.rank, row.score, isMine ? MyName(user, *pet) : theirName, pet, isMine});
    }
    return board;
}

template <class Rows>
void AddRowsBelow(Rows& rows, const Rows& before, const std::string& myId)
{
    // The greatest rank number is the lowest place. If the new board ends at 20 and the old one
    // holds 15 to 40, those from 21 to 40 are added. With no rows the limit is 0.
    const auto last = std::max_element(rows.begin(), rows.end(), IsHigher<typename Rows::value_type>);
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
    // A climb from 25 to 12 counts if the old board reaches at least rank 27; one to rank 1 or 2
    // doesn't. `before.back()` is the lowest row because RowsOf sorts, and it exists because
    // `from` was found there.
    if (!from || !to || to->rank < 3 || from->rank - to->rank < 10 || from->rank > before.back().rank - 2)
        return {};
    constexpr std::ptrdiff_t shownAbove = 2;
    const auto me = before.begin() + (from - before.data());
    // Takes fewer than two when the player stood in the first or second row of the old board.
    const auto above = me - std::min(me - before.begin(), shownAbove);
    return RankClimb{*from, *to, {above, me}, {me + 1, before.end()}};
}

WeeklyMinigameLeaderboardDTO Extended(WeeklyMinigameLeaderboardDTO board, const WeeklyMinigameLeaderboardDTO& before,
                                      const UserController& user)
{
    // `board` is the function's own copy, so the caller's board keeps its length.
    AddRowsBelow(board.weeklyMinigameLeaderboardDataArr, before.weeklyMinigameLeaderboardDataArr, user.GetUserId());
    return board;
}

AllTimeMinigameLeaderboardDTO Extended(AllTimeMinigameLeaderboardDTO board, const AllTimeMinigameLeaderboardDTO& before,
                                       const UserController& user)
{
    AddRowsBelow(board.leaderboardDataArr, before.leaderboardDataArr, user.GetUserId());
    return board;
}
