/*
 * Turns cards from the stock to the waste and back, and remembers how many, so that a short draw
 * is undone exactly.
 */
#include "minigames/solitaire/moves/MinigameSolitaireDrawCardMove.h"

#include <algorithm>

MinigameSolitaireDrawCardMove::MinigameSolitaireDrawCardMove(::DeckRule deckRule, Table cardLogicComponent,
                                                             int drawnCardCount)
    : BaseMinigameSolitaireMove(MinigameSolitaireMoveTypes::DrawCard, deckRule, cardLogicComponent),
      _drawnCardCount(drawnCardCount > 0 ? drawnCardCount : DrawnCardsOf(deckRule))
{
}

void MinigameSolitaireDrawCardMove::Execute()
{
    // With three to draw and two left, the count becomes 2; Undo and Save then use 2 as well.
    _drawnCardCount = std::min(_drawnCardCount, _cardLogicComponent->PackDeck()->CardsCount());
    _cardLogicComponent->MoveCardsFromPackToWaste(_drawnCardCount);
    _cardLogicComponent->ActionAfterEachStep();
}

void MinigameSolitaireDrawCardMove::Undo()
{
    // An empty waste has nothing to give back, so neither the score nor the table changes.
    if (!_cardLogicComponent->WasteDeck()->HasCards())
        return;
    _cardLogicComponent->MoveCardsFromWasteToPack(_drawnCardCount);
    Game().IncreaseScore(MinigameSolitaireConstants::SCORE_UNDO_DECREASE);
    _cardLogicComponent->ActionAfterEachStep();
}
