#pragma once
#include "minigames/solitaire/moves/BaseMinigameSolitaireMove.h"

// A card, with what lies on it, goes to another pile.
class MinigameSolitairePlaceCardMove : public BaseMinigameSolitaireMove
{
public:
    static inline float _autoCompletePlaceCardDuration = 0.066f;
    static inline Ease::Kind _autoCompletePlaceCardEase = Ease::OutQuad;

    MinigameSolitairePlaceCardMove(::DeckRule deckRule, Table cardLogicComponent, Card card, Deck sourceDeck,
                                   Deck targetDeck, int sourceDeckPrevCardInitialStatus, bool isForAutoComplete);

    void Execute() override;
    void Undo() override;
    bool CanUndo() const override { return _card->Deck == _targetDeck; }
    void Save(MinigameSolitaireMoveItem& item) const override;

private:
    void CarryRun(Deck from, Deck to);
    int PlacePoints() const;    // without what an uncovered card brings
    bool IsUncovering() const;

    Card _card;
    Deck _sourceDeck;
    Deck _targetDeck;
    int _sourceDeckPrevCardInitialStatus; // of the card below; 0 also when there was none
    bool _isForAutoComplete;
};
