#pragma once
#include "minigames/solitaire/moves/BaseMinigameSolitaireMove.h"

// The whole waste becomes the stock again.
class MinigameSolitaireResetPackMove : public BaseMinigameSolitaireMove
{
public:
    MinigameSolitaireResetPackMove(::DeckRule deckRule, Table cardLogicComponent)
        : BaseMinigameSolitaireMove(MinigameSolitaireMoveTypes::ResetPack, deckRule, cardLogicComponent)
    {
    }

    void Execute() override;
    void Undo() override;
};
