#include "minigames/solitaire/moves/MinigameSolitaireResetPackMove.h"

void MinigameSolitaireResetPackMove::Execute()
{
    _cardLogicComponent->MoveCardsFromWasteToPack(_cardLogicComponent->WasteDeck()->CardsCount());
    _cardLogicComponent->ActionAfterEachStep();
}

void MinigameSolitaireResetPackMove::Undo()
{
    if (!_cardLogicComponent->PackDeck()->HasCards())
        return;
    _cardLogicComponent->MoveCardsFromPackToWaste(_cardLogicComponent->PackDeck()->CardsCount());
    Game().IncreaseScore(MinigameSolitaireConstants::SCORE_UNDO_DECREASE);
    _cardLogicComponent->ActionAfterEachStep();
}
