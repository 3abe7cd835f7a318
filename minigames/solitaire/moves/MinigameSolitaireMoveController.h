#pragma once
#include <memory>
#include <vector>

#include "minigames/solitaire/moves/BaseMinigameSolitaireMove.h"

// Plays the player's moves and takes them back, one after another down to the deal.
class MinigameSolitaireMoveController : public Component, public SolitaireMoves
{
public:
    using Card = Ref<MinigameSolitaireCardController>;
    using Deck = Ref<MinigameSolitaireDeckController>;

    // Set by the scene.
    Ref<MinigameSolitaireCardLogicController> _cardLogicComponent;
    Ref<SolitaireGame> _gameManagerComponent;

    // False while something moves by itself, and while the player holds a card.
    bool IsMoveExecutionAvailable() const;

    bool ExecutePlaceCardMove(Card card, Deck targetDeck, bool isForAutoComplete) override;
    void ExecuteDrawCardMove() override;
    void ExecuteResetPackMove() override;
    void ExecuteShuffleMove();
    void UndoMove();
    void ClearExecutedMoves() { _executedMoves.clear(); }

    // For the saved game, the last move first.
    std::vector<MinigameSolitaireMoveItem> GetExecutedMovesList() const;
    void LoadExecutedMovesFromProgress(const std::vector<MinigameSolitaireMoveItem>& executedMoveItems);

private:
    using Move = std::shared_ptr<BaseMinigameSolitaireMove>;

    void Execute(Move move);
    Move ReadMove(const MinigameSolitaireMoveItem& item) const; // null when it names no card or pile
    Move ReadPlaceCardMove(const MinigameSolitaireMoveItem& item) const;
    Move ReadShuffleMove(const MinigameSolitaireMoveItem& item) const;
    Card FindCard(const MinigameSolitaireCardIdentityItem& identity) const;

    std::vector<Move> _executedMoves;
    Tween _lastCardMoveTween; // of the last placement
};
