#include "tests/minigames/zuzariro/rules/MatchBoardFixture.h"

#include <set>

using MatchBoardTest = MatchBoardFixture;

TEST_F(MatchBoardTest, WithoutAHintItIsShuffled)
{
    Open(PlainBoard());
    EXPECT_TRUE(_board->Hints().empty());
    PlayToRest();
    EXPECT_EQ(_told[BoardEvent::Shuffled], 1);
    PlayToRest();
    EXPECT_TRUE(IsFull());
    EXPECT_FALSE(_board->Hints().empty());

    _told.clear();
    Open(PlainBoard({{Type::TNT, {4, 4}}}));
    PlayToRest();
    EXPECT_EQ(_told[BoardEvent::Shuffled], 0) << "the player can use the TNT";
    EXPECT_TRUE(_board->Tap({4, 4}));
}

TEST_F(MatchBoardTest, SpecialPiecesClearWhatTheyShould)
{
    using enum MinigameSwapPieceTypes;
    const struct
    {
        const char* name;
        std::vector<SavedPiece> pieces;
        Cell from, to;
        int cleared;
    } cases[] = {
        {"TNT", {{TNT, {4, 4}}}, {4, 4}, {4, 4}, 24},
        {"rocket", {{HorizontalRocket, {4, 4}}}, {4, 4}, {4, 4}, 8},
        {"standing rocket", {{VerticalRocket, {4, 4}}}, {4, 4}, {4, 4}, 8},
        {"two rockets", {{VerticalRocket, {4, 4}}, {VerticalRocket, {5, 4}}}, {4, 4}, {5, 4}, 15},
        {"TNT onto a rocket", {{TNT, {4, 4}}, {HorizontalRocket, {5, 4}}}, {4, 4}, {5, 4}, 43},
        {"at the left edge", {{TNT, {1, 4}}, {HorizontalRocket, {0, 4}}}, {1, 4}, {0, 4}, 37},
        {"two TNTs", {{TNT, {3, 4}}, {TNT, {4, 4}}}, {3, 4}, {4, 4}, 79},
        {"two lightballs", {{Lightball, {3, 4}}, {Lightball, {4, 4}}}, {3, 4}, {4, 4}, 79},
        {"propeller", {{Propeller, {4, 4}}}, {4, 4}, {4, 4}, 5},
        {"two propellers", {{Propeller, {4, 4}}, {Propeller, {5, 4}}}, {4, 4}, {5, 4}, 6},
    };
    for (const auto& c : cases)
    {
        Open(PlainBoard(c.pieces));
        PlayToRest();
        std::vector<int> before;
        for (const auto& piece : _board->Pieces())
            if (IsColour(piece->type))
                before.push_back(piece->id);
        ASSERT_TRUE(c.from == c.to ? _board->Tap(c.from) : _board->Swap(c.from, c.to)) << c.name;
        EXPECT_EQ(_board->Moves() + (_board->Swap(c.from, c.to) ? 1 : 0), 24) << c.name;

        // Matches of what falls count no more.
        std::vector<int> cleared;
        for (int step = 0; step < 200; ++step)
        {
            _told.clear();
            Play(MatchBoard::StepSeconds);
            if (_told[BoardEvent::Matched] > 0)
                break;
            for (const auto& piece : _board->Pieces())
                if (piece->state == BoardPiece::State::Clearing && std::ranges::count(before, piece->id) &&
                    !std::ranges::count(cleared, piece->id))
                    cleared.push_back(piece->id);
        }
        EXPECT_EQ(static_cast<int>(cleared.size()), c.cleared) << c.name;
        PlayToRest();
        EXPECT_TRUE(IsFull()) << c.name;
    }
}

TEST_F(MatchBoardTest, BiggerMatchesLeaveSpecialPieces)
{
    using enum MinigameSwapPieceTypes;
    // Yellow pieces before the swap; the piece at `from` completes the match at `to`.
    const struct
    {
        const char* name;
        std::vector<Cell> yellow;
        Cell from, to;
        Type left;
        std::vector<Cell> staying;
    } cases[] = {
        {"lying four", {{2, 4}, {3, 4}, {5, 4}, {4, 5}}, {4, 5}, {4, 4}, VerticalRocket, {}},
        {"standing four", {{4, 2}, {4, 3}, {4, 5}, {5, 4}}, {5, 4}, {4, 4}, HorizontalRocket, {}},
        {"square", {{3, 4}, {3, 3}, {4, 3}, {4, 5}}, {4, 5}, {4, 4}, Propeller, {}},
        {"corner", {{2, 4}, {3, 4}, {4, 3}, {4, 2}, {4, 5}}, {4, 5}, {4, 4}, TNT, {}},
        {"five", {{2, 4}, {3, 4}, {5, 4}, {6, 4}, {4, 5}}, {4, 5}, {4, 4}, Lightball, {}},
        {"four with a square", {{2, 4}, {3, 4}, {5, 4}, {4, 5}, {4, 3}, {5, 3}}, {4, 5}, {4, 4}, VerticalRocket, {{4, 3}, {5, 3}}},
        {"standing four with a square", {{4, 2}, {4, 3}, {4, 5}, {5, 4}, {3, 4}, {3, 3}}, {5, 4}, {4, 4}, HorizontalRocket, {{3, 4}, {3, 3}}},
    };
    for (const auto& c : cases)
    {
        std::vector<SavedPiece> pieces;
        for (const Cell cell : c.yellow)
            pieces.push_back({Yellow, cell});
        for (int y = 0; y < 9; ++y) // the others have four colours
            for (int x = 0; x < 9; ++x)
                pieces.push_back({static_cast<Type>(2 + (x + 2 * y) % 4), {x, y}});
        Open(pieces);
        ASSERT_TRUE(_board->Swap(c.from, c.to)) << c.name;
        Play(0.32f); // 0.14 s for the swap, 0.19 s for the merge
        ASSERT_TRUE(_board->At(c.to)) << c.name;
        EXPECT_EQ(_board->At(c.to)->type, c.left) << c.name;
        EXPECT_EQ(_board->Moves(), 24) << c.name;
        for (const Cell cell : c.staying)
            EXPECT_EQ(_board->At(cell)->type, Yellow) << c.name;
    }
}

TEST_F(MatchBoardTest, ASwapWithoutAMatchGoesBackForFree)
{
    Open(PlainBoard({{Type::TNT, {0, 8}}}));
    PlayToRest();
    const int id = _board->At({4, 4})->id;
    ASSERT_TRUE(_board->Swap({4, 4}, {5, 4}));
    for (const SavedPiece& piece : _board->PiecesToSave())
        if (piece.cell == Cell{4, 4})
            EXPECT_EQ(piece.type, static_cast<Type>(1 + 12 % 5)) << "saved as if it hadn't begun";
    PlayToRest();
    EXPECT_EQ(_board->At({4, 4})->id, id);
    EXPECT_EQ(_board->Moves(), 25);
    EXPECT_TRUE(IsFull());
}

TEST_F(MatchBoardTest, ColumnsPour)
{
    for (const auto& [column, isWhole, seconds] : {std::tuple{4, false, 0.6f}, std::tuple{4, true, 0.88f}})
    {
        Open(PlainBoard({{Type::TNT, {0, 8}}}));
        PlayToRest();
        for (int row = 0; row < (isWhole ? 9 : 1); ++row)
            ASSERT_TRUE(_board->Hammer({column, row}));
        Play(0.2f); // until they have gone
        float full = 0;
        std::map<int, std::set<int>> landings; // of each piece
        for (int step = 1; step < 200 && full == 0; ++step)
        {
            Play(MatchBoard::StepSeconds);
            for (int row = 0; row < 9; ++row)
                if (const BoardPiece* piece = _board->At({column, row}))
                    landings[piece->id].insert(piece->landedAt);
            if (IsFull())
                full = static_cast<float>(step) / 60;
        }
        EXPECT_NEAR(full, seconds, 0.07f);
        for (const auto& [piece, steps] : landings)
            EXPECT_LE(steps.size(), 2u) << "on its way and at its end; nobody stops in between";
    }
}

TEST_F(MatchBoardTest, APieceThatIsHitWhileItIsSwappedLeavesTheOtherFree)
{
    using enum MinigameSwapPieceTypes;
    Open(PlainBoard({{HorizontalRocket, {0, 4}}, {HorizontalRocket, {7, 4}}, {VerticalRocket, {7, 5}}}));
    PlayToRest();
    ASSERT_TRUE(_board->Tap({0, 4}));
    Play(0.3f);
    EXPECT_TRUE(_board->Swap({7, 4}, {7, 5}));
    EXPECT_LT(PlayToRest(), 10);
    EXPECT_TRUE(IsFull());
}

TEST_F(MatchBoardTest, APropellerFollowsItsGoalThroughASwap)
{
    for (int swaps = 0; swaps < 20;)
    {
        Open(PlainBoard({{Type::Propeller, {4, 0}}}));
        PlayToRest();
        ASSERT_TRUE(_board->Tap({4, 0}));
        Play(0.3f + 0.01f * static_cast<float>(Any(30)));
        const BoardPiece& goal = **std::ranges::find_if(_board->Pieces(), [](const auto& piece) { return piece->isPropellerGoal; });
        const int id = goal.id;
        if (!_board->Swap(goal.cell, goal.cell + StepTo(MinigameSwapDirections::Left)))
            continue;
        ++swaps;
        _told.clear();
        while (_told[BoardEvent::PropellerArrived] == 0)
            Play(MatchBoard::StepSeconds);
        EXPECT_TRUE(std::ranges::any_of(_board->Pieces(), [id](const auto& piece)
        { return piece->id == id && piece->state == BoardPiece::State::Clearing; }));
    }
}

TEST_F(MatchBoardTest, TheLastMoveIsTakenOnce)
{
    Open(PlainBoard({{Type::TNT, {3, 4}}, {Type::TNT, {4, 4}}, {Type::Propeller, {8, 0}}}), 1);
    PlayToRest();
    ASSERT_TRUE(_board->Swap({3, 4}, {4, 4}));
    EXPECT_FALSE(_board->Tap({8, 0}));
    Play(0.5f);
    EXPECT_EQ(_board->MovesToSave(), 1) << "as if it hadn't begun";
    PlayToRest();
    EXPECT_EQ(_board->Moves(), 0);
    EXPECT_EQ(_told[BoardEvent::RoundLost], 1);
}

TEST_F(MatchBoardTest, WhoLeavesDuringTheLastMoveGetsItBackOnlyWhileAnEffectRuns)
{
    using enum MinigameSwapPieceTypes;
    constexpr Cell from{4, 4};
    const struct
    {
        const char* name;
        std::vector<SavedPiece> pieces;
        Cell to;
        float seconds;
        int moves;
    } cases[] = {{"a match", {{Yellow, from}, {Yellow, {2, 5}}, {Yellow, {3, 5}}}, {4, 5}, 0.5f, 0},
                 {"a TNT that has exploded", {{TNT, from}}, from, 0.1f, 0},
                 {"a rocket over the board", {{HorizontalRocket, from}}, from, 0.2f, 1},
                 {"a rocket that has left it", {{HorizontalRocket, from}}, from, 0.7f, 0},
                 {"a propeller on its way", {{Propeller, from}}, from, 0.5f, 1},
                 {"a lightball that marks", {{Lightball, from}}, from, 0.5f, 1}};
    for (const auto& c : cases)
    {
        Open(PlainBoard(c.pieces), 1);
        PlayToRest();
        ASSERT_TRUE(c.to == from ? _board->Tap(c.to) : _board->Swap(from, c.to)) << c.name;
        Play(c.seconds);
        EXPECT_TRUE(_board->IsInPhase()) << c.name;
        EXPECT_EQ(_board->MovesToSave(), c.moves) << c.name;
    }
}

TEST_F(MatchBoardTest, BoostersTakeNoMoveAndCount)
{
    Open(PlainBoard({{Type::HorizontalRocket, {4, 4}}}));
    PlayToRest();
    EXPECT_FALSE(_board->Hammer({4, 4})) << "a special piece stays";
    EXPECT_EQ(_board->At({0, 0})->type, Type::Yellow);
    EXPECT_TRUE(_board->Hammer({0, 0}));
    EXPECT_EQ(_board->Targets()[0].remaining, 899);
    EXPECT_TRUE(_board->Bomb({5, 0})); // yellow too
    EXPECT_EQ(_board->Targets()[0].remaining, 898);
    EXPECT_EQ(_board->Moves(), 25);
}

TEST_F(MatchBoardTest, AComputerPlayerWinsMostFirstRounds)
{
    int won = 0;
    int moves = 0;
    for (int round = 0; round < 1000; ++round)
    {
        Open();
        const Type first = static_cast<Type>(1 + Any(5));
        Type second = first;
        while (second == first)
            second = static_cast<Type>(1 + Any(5));
        _board->PrepareRound(25, {{first, 42 + Any(14)}, {second, 42 + Any(14)}});
        _told.clear();
        while (_told[BoardEvent::RoundWon] + _told[BoardEvent::RoundLost] == 0)
        {
            PlayToRest();
            if (_board->IsOpen() && !_board->Hints().empty())
                ASSERT_TRUE(_board->Swap(_board->Hints()[0].Moved, _board->Hints()[0].Goal()));
            else if (_board->IsOpen())
                for (const auto& piece : _board->Pieces())
                    if (IsPowerupPiece(piece->type) && _board->Tap(piece->cell))
                        break;
        }
        won += _told[BoardEvent::RoundWon];
        moves += _told[BoardEvent::RoundWon] ? 25 - _board->Moves() : 0;
    }
    EXPECT_NEAR(won / 10.0, 88, 3);
    EXPECT_NEAR(static_cast<double>(moves) / won, 16.7, 0.7);
}

TEST_F(MatchBoardTest, WhateverAWildPlayerDoesItComesToRest)
{
    for (int game = 0; game < 1000; ++game)
    {
        _random.seed(game);
        Open(PlainBoard({{static_cast<Type>(6 + Any(5)), {4, 4}}, {static_cast<Type>(6 + Any(5)), {4, 5}}}), 100000);
        for (int step = 0; step < 20 * 60; ++step)
        {
            const Cell cell{Any(9), Any(9)};
            const auto direction = static_cast<MinigameSwapDirections>(1 + Any(4));
            if (Any(4) == 0)
                _board->Tap(cell);
            else if (Any(40) == 0)
                _board->Bomb(cell);
            else
                _board->Swap(cell, cell + StepTo(direction));
            Play(MatchBoard::StepSeconds);
        }
        ASSERT_LT(PlayToRest(), 50) << game;
        if (!IsFull())
            PlayToRest(); // it was being shuffled
        ASSERT_TRUE(IsFull()) << game;
    }
}
