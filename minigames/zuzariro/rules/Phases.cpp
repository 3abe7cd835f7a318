#include <algorithm>

#include "minigames/zuzariro/rules/Board.h"

bool MatchBoard::IsAnyEffectRunning() const
{
    return !_due.empty() || !_rockets.empty() || !_flights.empty() || !_markings.empty();
}

bool MatchBoard::CheckIfIsActionPhaseActive() const
{
    if (_now < _busyUntil || IsAnyEffectRunning() || !_waitingForMatchCheckPieces.empty())
        return true;
    return _pieces.size() != AllCells().size() ||
           std::ranges::any_of(_pieces, [](const auto& piece) { return piece->state != State::Resting; });
}

void MatchBoard::UpdatePhase()
{
    const bool isBusy = CheckIfIsActionPhaseActive();
    if (isBusy && !_isInPhase)
    {
        _isInPhase = true;
        Tell({BoardEvent::PhaseStarted});
    }
    if (!isBusy && _isInPhase)
        Rest();
}

void MatchBoard::Rest()
{
    _isInPhase = false;
    _cascade = 0;
    Tell({BoardEvent::PhaseCompleted});
    if (IsAllTargetsCleared() || _moves <= 0)
    {
        _isPlaying = false;
        return Tell({IsAllTargetsCleared() ? BoardEvent::RoundWon : BoardEvent::RoundLost});
    }
    _hints = FindHints(View());
    const bool hasSpecial = std::ranges::any_of(_pieces, [](const auto& piece) { return IsPowerupPiece(piece->type); });
    if (_hints.empty() && !hasSpecial)
        ShuffleBoard();
}

void MatchBoard::ShuffleBoard()
{
    for (int tries = 0; tries < 100 && _hints.empty(); ++tries)
        MixPieces();
    if (_hints.empty())
        Tell({BoardEvent::ShuffleFailed});
    while (_hints.empty())
    {
        for (const auto& piece : _pieces)
            piece->type = AnyColour();
        _hints = FindHints(View());
    }

    Lock(1.2f);
    for (const auto& piece : _pieces)
    {
        SetState(*piece, State::Shuffling);
        Glide(*piece, BoardMeasures::PlaceOf(piece->cell), 1.2f, {Ease::InOutBack, 0.8f});
    }
    Tell({BoardEvent::Shuffled});
}

void MatchBoard::MixPieces()
{
    std::vector<Cell> cells = AllCells();
    for (int last = static_cast<int>(cells.size()) - 1; last > 0; --last)
        std::swap(cells[last], cells[_any(last + 1)]);
    _cells = {};
    for (std::size_t i = 0; i < cells.size(); ++i)
    {
        _pieces[i]->cell = cells[i];
        _cells[cells[i].row][cells[i].column] = _pieces[i].get();
    }
    _hints = FindHints(View());
}
