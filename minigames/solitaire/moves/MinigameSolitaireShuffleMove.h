#pragma once
#include "minigames/solitaire/moves/BaseMinigameSolitaireMove.h"

// The way out when nothing can be played: all cards that the player can't see, and the waste, change
// their places. Open cards and foundations stay.
class MinigameSolitaireShuffleMove : public BaseMinigameSolitaireMove
{
public:
    MinigameSolitaireShuffleMove(::DeckRule deckRule, Table cardLogicComponent); // of the table as it is
    MinigameSolitaireShuffleMove(::DeckRule deckRule, Table cardLogicComponent,
                                 std::vector<Card> beforeShuffleCardsList, std::vector<Card> afterShuffleCardsList);

    void Execute() override;
    void Undo() override; // the waste stays empty: its cards return to the bottom of the stock
    bool CanUndo() const override;
    void Save(MinigameSolitaireMoveItem& item) const override;

private:
    std::vector<Card> CollectCards() const;
    void DealBack(const std::vector<Card>& cards);
    void SetDecksClosedCards(const std::vector<Card>& cards);

    std::vector<Card> _beforeShuffleCardsList; // columns, waste and stock, each from the bottom up
    std::vector<Card> _afterShuffleCardsList;
};
