#include "minigames/zuzariro/board/BoardFinger.h"

#include <algorithm>

void BoardFinger::Press(Vector2 place, bool isEarly)
{
    _firstPlace = place;
    _firstCell = _goal = BoardMeasures::CellAt(place);
    _heldPiece = PieceSeenAt(_firstCell);
    _isTap = !isEarly; // what it came for may have gone
}

void BoardFinger::Move(Vector2 place)
{
    if (_isUsedUp)
        return;
    const Cell towards = CellTowards(place);
    if (towards == _firstCell)
    {
        _goal = _firstCell;
        return HoldWhatLies();
    }
    // Only the piece that it met first: what comes there later, nobody has chosen.
    if (_goal == _firstCell)
    {
        _goal = towards;
        _partner = PieceSeenAt(_goal);
        _isTap = false;
    }
    if (HeldPiece() != 0 && _partner != 0 && PieceLyingAt(_goal) == _partner)
        _isUsedUp = _board.Swap(_firstCell, _goal);
}

void BoardFinger::Lift()
{
    if (_isTap && HeldPiece() != 0)
        _board.Tap(_firstCell);
    Cancel();
}

void BoardFinger::Cancel()
{
    _heldPiece = 0;
    _isTap = false;
    _isUsedUp = false;
}

int BoardFinger::HeldPiece() const
{
    return !_isUsedUp && PieceLyingAt(_firstCell) == _heldPiece ? _heldPiece : 0;
}

// Its way counts, not the cell that it enters: a slide that begins near an edge may cross that too.
Cell BoardFinger::CellTowards(Vector2 place) const
{
    constexpr float tremble = 0.2f * BoardMeasures::Pitch;
    const Vector2 way = place - _firstPlace;
    if (BoardMeasures::CellAt(place) == _firstCell || way.Length() < tremble)
        return _firstCell;
    const bool isSideways = std::fabs(way.x) > std::fabs(way.y);
    return _firstCell + (isSideways ? Cell{way.x > 0 ? 1 : -1, 0} : Cell{0, way.y > 0 ? 1 : -1});
}

// Of what falls the picture counts: its next cell is ahead of it.
int BoardFinger::PieceSeenAt(Cell cell) const
{
    const auto seen = std::ranges::find_if(_board.Pieces(), [cell](const auto& piece)
    {
        const bool isFalling = piece->state == BoardPiece::State::Falling;
        return cell == (isFalling ? BoardMeasures::CellAt(piece->place) : piece->cell);
    });
    return seen != _board.Pieces().end() ? (*seen)->id : 0;
}

int BoardFinger::PieceLyingAt(Cell cell) const
{
    return _board.CanBeHeld(cell) ? _board.At(cell)->id : 0;
}

void BoardFinger::HoldWhatLies()
{
    constexpr float reactionSeconds = 0.25f; // nobody has chosen what has only just landed
    const int lying = PieceLyingAt(_firstCell);
    if (lying == 0 || lying == _heldPiece || _board.Now() - _board.At(_firstCell)->since < MatchBoard::Steps(reactionSeconds))
        return;
    _heldPiece = lying;
    _isTap = false; // it came after the finger
}
