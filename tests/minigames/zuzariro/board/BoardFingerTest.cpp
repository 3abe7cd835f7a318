#include "minigames/zuzariro/board/BoardFinger.h"

#include <optional>
#include <set>

#include "tests/minigames/zuzariro/rules/MatchBoardFixture.h"

// Fingers on a board that still pours.
class BoardFingerTest : public MatchBoardFixture
{
protected:
    using State = BoardPiece::State;

    // The player has just made a move: pieces burst, fall and land.
    void OpenInMidCascade()
    {
        do
        {
            Open({{static_cast<Type>(6 + Any(5)), {Any(9), Any(9)}}});
            PlayToRest();
        } while (_board->Hints().empty());
        const auto& hint = _board->Hints()[Any(static_cast<int>(_board->Hints().size()))];
        _board->Swap(hint.Moved, hint.Goal());
        Play(0.2f + 0.01f * static_cast<float>(Any(100)));
        _movesBefore = _board->Moves();
        _told.clear();
        _swapped.clear();
        _finger.emplace(*_board);
    }

    void Draw(Cell from, Cell to, float seconds)
    {
        const int steps = MatchBoard::Steps(seconds);
        _finger->Press(BoardMeasures::PlaceOf(from));
        for (int step = 1; step <= steps; ++step)
        {
            Play(MatchBoard::StepSeconds);
            const float way = static_cast<float>(step) / static_cast<float>(steps);
            _finger->Move(Lerp(BoardMeasures::PlaceOf(from), BoardMeasures::PlaceOf(to), way));
            for (const auto& piece : _board->Pieces())
                if (piece->state == State::Swapping)
                    _swapped.insert(piece->id);
        }
    }
    void Flick(Cell from, Cell to)
    {
        Draw(from, to, 0.05f + 0.01f * static_cast<float>(Any(15)));
        _finger->Lift();
        Play(MatchBoard::StepSeconds);
    }
    bool IsSwapMade() { return _told[BoardEvent::Swapped] > 0; }
    bool IsMoveMade() { return IsSwapMade() || _board->Moves() != _movesBefore; }

    Cell Beside(Cell cell) { return cell + StepTo(static_cast<MinigameSwapDirections>(1 + Any(4))); }
    const BoardPiece* AnyPiece(const std::function<bool(const BoardPiece&)>& suits)
    {
        std::vector<const BoardPiece*> pieces;
        for (const auto& piece : _board->Pieces())
            if (BoardMeasures::Contains(BoardMeasures::CellAt(piece->place)) && suits(*piece))
                pieces.push_back(piece.get());
        return pieces.empty() ? nullptr : pieces[Any(static_cast<int>(pieces.size()))];
    }

    std::optional<BoardFinger> _finger;
    std::set<int> _swapped;
    int _movesBefore = 0;
};

TEST_F(BoardFingerTest, AFlickMovesOnlyThePieceOnWhichItBegan)
{
    int moveCount = 0;
    for (int flicks = 0; flicks < 300;)
    {
        OpenInMidCascade();
        const BoardPiece* piece = AnyPiece([](const BoardPiece& one) { return one.state == State::Falling; });
        if (!piece)
            continue;
        ++flicks;
        const int id = piece->id;
        const Cell cell = BoardMeasures::CellAt(piece->place);
        Flick(cell, Beside(cell));
        moveCount += IsMoveMade();
        ASSERT_TRUE(!IsMoveMade() || _swapped.contains(id));
    }
    EXPECT_GT(moveCount, 30) << "it had landed in time";
}

TEST_F(BoardFingerTest, AFingerThatRestsPlaysNothing)
{
    for (int i = 0; i < 500; ++i)
    {
        OpenInMidCascade();
        const Cell cell{Any(9), Any(9)};
        Draw(cell, cell, 1);
        ASSERT_FALSE(IsMoveMade());
    }
}

TEST_F(BoardFingerTest, ASlideWithoutAPartnerSetsNothingOff)
{
    for (int slides = 0; slides < 300;)
    {
        OpenInMidCascade();
        const BoardPiece* special = AnyPiece([this](const BoardPiece& one) { return IsPowerupPiece(one.type) && _board->CanBeHeld(one.cell); });
        const Cell partner = special ? Beside(special->cell) : Cell{};
        if (!special || _board->CanBeHeld(partner))
            continue;
        ++slides;
        Flick(special->cell, partner);
        ASSERT_EQ(IsMoveMade(), IsSwapMade());
    }
}

TEST_F(BoardFingerTest, ASwapOfTwoRestingPiecesIsNeverLost)
{
    int swapCount = 0;
    for (int i = 0; i < 500; ++i)
    {
        OpenInMidCascade();
        const Cell from{Any(9), Any(9)};
        const Cell to = Beside(from);
        const auto areResting = [&] { return _board->IsOpen() && _board->CanBeHeld(from) && _board->CanBeHeld(to); };
        if (!areResting())
            continue;
        const std::set<int> pair{_board->At(from)->id, _board->At(to)->id};
        Flick(from, to);
        swapCount += _swapped == pair;
        const bool isStillThere = areResting() && pair == std::set<int>{_board->At(from)->id, _board->At(to)->id};
        ASSERT_TRUE(!isStillThere || _swapped == pair);
    }
    EXPECT_GT(swapCount, 300);
}
