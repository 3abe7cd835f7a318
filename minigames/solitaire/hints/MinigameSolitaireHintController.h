#pragma once
#include <vector>

#include "engine/ui/Controls.h"
#include "minigames/solitaire/rules/PossibleMoves.h"
#include "minigames/solitaire/table/MinigameSolitaireCardLogicController.h"

class MinigameSolitaireAutoCompleteController;

// Knows what can be played. Shows the best of it when asked, places a tapped card, and offers the shuffle
// once the whole stock has gone by without a move.
class MinigameSolitaireHintController : public Component, public SolitaireHints
{
public:
    using Card = Ref<MinigameSolitaireCardController>;
    using Deck = Ref<MinigameSolitaireDeckController>;

    // Set by the scene.
    Ref<SolitaireGame> _minigameSolitaireSceneController;
    Ref<MinigameSolitaireCardLogicController> _cardLogicComponent;
    Ref<MinigameSolitaireAutoCompleteController> _autoCompleteComponent;
    Ref<Button> _shuffleButton;

    void HintButtonAction();
    void HintAndSetByClick(Card card) override;

    void UpdateAvailableForDragCards() override; // also decides whether auto-complete is offered
    bool IsHasHint() const { return !_moves.hints.empty(); }
    const std::vector<solitaire::PossibleMove>& AutoCompleteHints() const { return _moves.toAceDecks; }
    void ResetNoHintWasteCards() override { _noHintWasteCards.clear(); }

    void ResetHint() override;
    void StopPackDeckHintSequences() override { _packDeckHintGlowSequence.Complete(); }

private:
    // A card that is shown on its way, and where it belongs.
    struct ShownMove
    {
        Card card;
        Vector3 from;
        Vector3 to;
    };

    void UpdateAvailableForAutoCompleteCards();
    bool UpdateShuffleButtonStatus(); // whether there is no hint
    bool IsWholeStockWithoutHint() const;

    void ShowHint(const solitaire::Hint& hint);
    Routine HintTranslate();
    void Fly(const ShownMove& move, Vector3 place, float duration, Ease ease);
    void FinishHint();
    void SetHighlighted(Card card, bool isHighlighted); // with all that lie on it

    void StartPackDeckHintMoveSequence();
    void StartPackDeckHintGlowSequence();

    solitaire::PossibleMoves _moves; // as the table is now
    std::vector<int> _noHintWasteCards;

    std::vector<ShownMove> _shownMoves; // one, or two when a card follows
    Deck _shownGoal;                    // of the first one
    RoutineHandle _hintCoroutine;
    Sequence _packDeckHintGlowSequence;
};
