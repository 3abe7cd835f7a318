/*
 * Checks what a leaderboard makes of its rows: ClimbBetween compares the player's place on an old
 * and a new board and tells whether the way up is worth showing, and RowsOf turns received entries
 * into rows that can be shown. The first needs nothing but rows, the second a scene with a
 * UserController.
 */
#include "minigames/frame/leaderboards/BoardRows.h"

#include "backend/account/UserController.h"
#include "engine/testing/EngineFixture.h"

namespace
{
// Ranks 1 to `last`, the player on one of them.
BoardRows Board(int last, int myRank)
{
    BoardRows rows;
    for (int rank = 1; rank <= last; ++rank)
        rows.push_back({.rank = rank, .isMine = rank == myRank});
    return rows;
}

const SceneDefinition TestScene{"BoardRowsTest", [](SceneObject&) {}};
class PlayersBoardTest : public EngineFixture
{
};
} // namespace

TEST(BoardRows, OnlyALongWayUpIsAClimb)
{
    const struct
    {
        const char* name;
        int from, lastBefore, to;
        // A climb takes ten places or more, at least two rows below the old place and an end below
        // rank 2. From 20 to 10 with 22 rows is enough; from 21 to 11 with the same 22 leaves one
        // row below and is not.
        bool isClimb;
    } cases[] = {
        {"13 places", 25, 30, 12, true},
        {"10 places, two rows below", 20, 22, 10, true},
        {"10 places, one row below", 21, 22, 11, false},
        {"9 places", 20, 30, 11, false},
        {"among the first two", 12, 30, 2, false},
        {"down", 12, 30, 25, false},
        {"not on the old board", 0, 30, 12, false},
        {"not on the new board", 25, 30, 0, false},
        {"no old board", 0, 0, 12, false},
    };
    for (const auto& c : cases)
        EXPECT_EQ(ClimbBetween(Board(c.lastBefore, c.from), Board(30, c.to)).has_value(), c.isClimb) << c.name;
    const auto climb = ClimbBetween(Board(30, 25), Board(30, 12));
    // The rows around the old place, 25, come along: 23 and 24 above it and 26 as the first below.
    EXPECT_EQ(climb->above.front().rank, 23);
    EXPECT_EQ(climb->above.back().rank, 24);
    EXPECT_EQ(climb->below.front().rank, 26);
}

TEST_F(PlayersBoardTest, LeavesOutWhatCantBeRead)
{
    Open("BoardRowsTest");
    const auto user = Scenes::Root().AddChild("User").Add<UserController>();
    AllTimeMinigameLeaderboardDTO board;
    board.leaderboardDataArr = {
        {.userId = "", .nickname = "Otto", .petJson = R"({"name":"Kiki"})", .rank = 3},
        {.userId = "b", .nickname = "", .petJson = R"({"name":"Mochi"})", .rank = 1},
        {.userId = "c", .nickname = "Juno", .petJson = "{broken", .rank = 2},
        {.userId = "d", .nickname = "Mila", .petJson = "", .rank = 4},
    };
    const BoardRows rows = RowsOf(board, *user);
    ASSERT_EQ(rows.size(), 2u);
    EXPECT_EQ(rows[0].name, "Mochi"); // its pet's
    EXPECT_EQ(rows[1].name, "Otto");
    EXPECT_EQ(rows[1].line, 2) << "nobody moves up to a place that can't be shown";
    EXPECT_FALSE(MyRowOn(rows)) << "who hasn't signed in owns no row";
}
