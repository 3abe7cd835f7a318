#pragma once
#include <utility>

#include "minigames/solitaire/rules/PossibleMoves.h"

// Plays by the hints alone: both cards of each, else the stock. It gives up after a whole pass through
// the stock without a hint.
class ComputerPlayer
{
public:
    ComputerPlayer(const solitaire::DealOrder& order, int drawnCards)
        : _table(solitaire::Table::Deal(order)), _drawnCards(drawnCards)
    {
    }

    bool Wins()
    {
        // Cards may wander between foundations and columns for ever.
        for (int step = 0; step < 2000 && !_table.IsWon(); ++step)
        {
            const auto hints = solitaire::FindMoves(_table).hints;
            if (!hints.empty())
                Play(hints.front());
            else if (!TurnStock())
                return false;
        }
        return _table.IsWon();
    }

    const solitaire::Table& Table() const { return _table; }

private:
    void Play(const solitaire::Hint& hint)
    {
        _table.Move(hint.card, hint.source, hint.target);
        if (hint.followUp)
            _table.Move(hint.followUp->card, hint.followUp->source, hint.followUp->target);
        _isPassIdle = false;
    }

    // False when the whole stock has gone by.
    bool TurnStock()
    {
        auto& stock = _table.decks[solitaire::PackDeck];
        auto& waste = _table.decks[solitaire::WasteDeck];
        if (stock.empty())
        {
            if (std::exchange(_isPassIdle, true) || waste.empty())
                return false;
            for (; !waste.empty(); waste.pop_back())
                stock.push_back({waste.back().number});
        }
        for (int i = 0; i < _drawnCards && !stock.empty(); ++i, stock.pop_back())
            waste.push_back({stock.back().number, true});
        return true;
    }

    solitaire::Table _table;
    int _drawnCards;
    bool _isPassIdle = false;
};
