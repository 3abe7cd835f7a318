#pragma once
#include "minigames/zuzariro/rules/Board.h"

// A finger on the board. In the cell where it came down it holds what lies there, however long it rests. Once it
// leaves that cell, what it holds is swapped with the neighbour on its way, as soon as both lie still. Once a touch.
class BoardFinger
{
public:
    explicit BoardFinger(MatchBoard& board) : _board(board) {}

    // Places are the board's.
    void Press(Vector2 place, bool isEarly = false); // early: it was meant for what lay there before
    void Move(Vector2 place); // in every frame
    void Lift();              // from the piece on which it came down: a special one goes off
    void Cancel();
    void UseUp() { _isUsedUp = true; } // nothing more until it is lifted

    int HeldPiece() const; // 0 without one

private:
    Cell CellTowards(Vector2 place) const;
    int PieceSeenAt(Cell cell) const;
    int PieceLyingAt(Cell cell) const;
    void HoldWhatLies();

    MatchBoard& _board;
    Vector2 _firstPlace;
    Cell _firstCell;
    Cell _goal; // the first cell until it has been left
    int _heldPiece = 0;
    int _partner = 0;
    bool _isTap = false; // so far
    bool _isUsedUp = false;
};
