#pragma once
#include <optional>
#include <string>
#include <vector>

#include "backend/records/Leaderboards.h"
#include "backend/records/PetDTO.h"

class UserController;

// One place on a board, as it is shown.
struct BoardRow
{
    int line = 0; // from the top of the whole board, with those that can't be shown
    int rank = 0;
    int score = 0;
    std::string name; // that of the pet, when the player has none
    SharedPet pet;
    bool isMine = false;
};
using BoardRows = std::vector<BoardRow>;

// By rank. A row whose pet can't be read is left out.
BoardRows RowsOf(const WeeklyMinigameLeaderboardDTO& board, const UserController& user);
BoardRows RowsOf(const AllTimeMinigameLeaderboardDTO& board, const UserController& user);

const BoardRow* MyRowOn(const BoardRows& rows); // null: none

// A rise that is worth showing: ten places or more, and not from the very end of the old board.
struct RankClimb
{
    BoardRow from;
    BoardRow to;
    // Of the old board.
    BoardRows above; // the two just before the player
    BoardRows below; // all behind
};
std::optional<RankClimb> ClimbBetween(const BoardRows& before, const BoardRows& now);

// A board that reaches further down: those of an older one who rank below it are added, all but the player.
WeeklyMinigameLeaderboardDTO Extended(WeeklyMinigameLeaderboardDTO board, const WeeklyMinigameLeaderboardDTO& before,
                                      const UserController& user);
AllTimeMinigameLeaderboardDTO Extended(AllTimeMinigameLeaderboardDTO board, const AllTimeMinigameLeaderboardDTO& before,
                                       const UserController& user);
