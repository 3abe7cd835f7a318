#pragma once
#include "engine/core/Ref.h"
#include "minigames/solitaire/rules/DeckRule.h"

class MinigameSolitaireCardController;
class MinigameSolitaireDeckController;
class InputLock;

// All that the table, and those who play on it, know of the game around them.
class SolitaireGame
{
public:
    virtual ~SolitaireGame() = default;

    virtual ::InputLock& InputLock() = 0; // held by whatever moves cards, and by whoever covers the table
    virtual ::DeckRule DeckRule() const = 0;

    virtual void RestoreInitialState() = 0; // a deal begins
    virtual void CardMove() = 0;            // a move was made or undone
    virtual void IncreaseScore(int amount) = 0;
    virtual void HasWinGame() = 0;          // every card lies on its foundation

    virtual void StopHighlightHintButtonSequence() = 0;
    virtual void StartShowNoHintAvailableText() = 0;
    virtual void StartShowNothingToShuffleText() = 0;
};

// Plays what the player does with the cards.
class SolitaireMoves
{
public:
    virtual ~SolitaireMoves() = default;

    // False when moves aren't possible now.
    virtual bool ExecutePlaceCardMove(Ref<MinigameSolitaireCardController> card,
                                      Ref<MinigameSolitaireDeckController> targetDeck, bool isForAutoComplete) = 0;
    virtual void ExecuteDrawCardMove() = 0;
    virtual void ExecuteResetPackMove() = 0;
};

// Knows what can be played, and shows it.
class SolitaireHints
{
public:
    virtual ~SolitaireHints() = default;

    virtual void HintAndSetByClick(Ref<MinigameSolitaireCardController> card) = 0; // places a tapped card
    virtual void UpdateAvailableForDragCards() = 0;
    virtual void ResetNoHintWasteCards() = 0;
    virtual void ResetHint() = 0; // ends what it shows
    virtual void StopPackDeckHintSequences() = 0;
};

class SolitaireAutoComplete
{
public:
    virtual ~SolitaireAutoComplete() = default;

    virtual void StopAutoComplete() = 0;
};
