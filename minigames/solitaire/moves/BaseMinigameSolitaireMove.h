#pragma once
#include "minigames/solitaire/progress/MinigameSolitaireMoveItem.h"
#include "minigames/solitaire/table/MinigameSolitaireCardController.h"
#include "minigames/solitaire/table/MinigameSolitaireCardLogicController.h"
#include "minigames/solitaire/table/MinigameSolitaireDeckController.h"

// Something that the player did, and can take back.
class BaseMinigameSolitaireMove
{
public:
    using Card = Ref<MinigameSolitaireCardController>;
    using Deck = Ref<MinigameSolitaireDeckController>;
    using Table = Ref<MinigameSolitaireCardLogicController>;

    const MinigameSolitaireMoveTypes MoveType;
    const ::DeckRule DeckRule;

    BaseMinigameSolitaireMove(MinigameSolitaireMoveTypes moveType, ::DeckRule deckRule, Table cardLogicComponent)
        : MoveType(moveType), DeckRule(deckRule), _cardLogicComponent(cardLogicComponent)
    {
    }
    virtual ~BaseMinigameSolitaireMove() = default;

    virtual void Execute() = 0;
    virtual void Undo() = 0;
    // False for a move of a damaged saved game, which doesn't fit the table.
    virtual bool CanUndo() const { return true; }

    // Fills the fields of its kind.
    virtual void Save(MinigameSolitaireMoveItem&) const {}

protected:
    SolitaireGame& Game() const { return *_cardLogicComponent->GameManagerComponent; }

    Table _cardLogicComponent;
};
