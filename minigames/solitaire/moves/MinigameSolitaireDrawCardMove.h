#pragma once
#include "minigames/solitaire/moves/BaseMinigameSolitaireMove.h"

// Cards turn from the stock onto the waste.
class MinigameSolitaireDrawCardMove : public BaseMinigameSolitaireMove
{
public:
    // Of a saved game: how many cards it turned over. A new draw finds out.
    MinigameSolitaireDrawCardMove(::DeckRule deckRule, Table cardLogicComponent, int drawnCardCount = 0);

    void Execute() override;
    void Undo() override;
    void Save(MinigameSolitaireMoveItem& item) const override { item.DrawnCardCount = _drawnCardCount; }

private:
    int _drawnCardCount; // the last draw of a pass may be short, and the rule may change later
};
