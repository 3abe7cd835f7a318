/*
 * Carries a card, with those that lie on it, from one pile to another and back. Both directions
 * share CarryRun, and both work out the points and the uncovered card anew from the piles instead
 * of storing them. That makes the order matter: IsUncovering gives the right answer only while the
 * run is away from its source, so Execute asks after carrying and Undo before it.
 */
#include "minigames/solitaire/moves/MinigameSolitairePlaceCardMove.h"

#include "minigames/solitaire/sound/MinigameSolitaireAudioController.h"

using AudioType = MinigameSolitaireAudioController::AudioType;

MinigameSolitairePlaceCardMove::MinigameSolitairePlaceCardMove(::DeckRule deckRule, Table cardLogicComponent, Card card,
                                                               Deck sourceDeck, Deck targetDeck,
                                                               int sourceDeckPrevCardInitialStatus,
                                                               bool isForAutoComplete)
    : BaseMinigameSolitaireMove(MinigameSolitaireMoveTypes::PlaceCard, deckRule, cardLogicComponent), _card(card),
      _sourceDeck(sourceDeck), _targetDeck(targetDeck),
      _sourceDeckPrevCardInitialStatus(sourceDeckPrevCardInitialStatus), _isForAutoComplete(isForAutoComplete)
{
}

void MinigameSolitairePlaceCardMove::Execute()
{
    CarryRun(_sourceDeck, _targetDeck);
    int points = PlacePoints();
    if (IsUncovering())
    {
        _sourceDeck->GetTopCard()->IsDraggable = true;
        _sourceDeck->GetTopCard()->StartCardOpenSequence();
        points += MinigameSolitaireConstants::SCORE_OPEN_CARD;
    }
    // A card moved from one ace pile to another makes just the ordinary sound, and earns no points
    // in PlacePoints.
    if (_targetDeck->Type == DeckType::DECK_TYPE_ACE && _sourceDeck->Type != DeckType::DECK_TYPE_ACE)
        MinigameSolitaireAudioController::Instance->Play(AudioType::MoveToAce);
    Game().IncreaseScore(points);
    _cardLogicComponent->ActionAfterEachStep();
}

void MinigameSolitairePlaceCardMove::Undo()
{
    int points = PlacePoints();
    // Has to come before CarryRun: afterwards the top card of the source would belong to the run,
    // and the wrong card would be closed.
    if (IsUncovering())
    {
        _sourceDeck->GetTopCard()->IsDraggable = false;
        _sourceDeck->GetTopCard()->StartCardCloseSequence();
        points += MinigameSolitaireConstants::SCORE_OPEN_CARD;
    }
    CarryRun(_targetDeck, _sourceDeck);
    // Takes back what Execute gave, including the points for an opened card, and adds
    // SCORE_UNDO_DECREASE to it.
    Game().IncreaseScore(MinigameSolitaireConstants::SCORE_UNDO_DECREASE - points);
    _cardLogicComponent->ActionAfterEachStep();
}

void MinigameSolitairePlaceCardMove::CarryRun(Deck from, Deck to)
{
    // Asked before the cards are pushed, as the pile's next free place would then be the one above
    // them.
    const Vector3 place = to->GetNewCardPosition();
    to->PushCardArray(from->PopFromCard(_card), true, 1);
    // Checks the source in both directions: the waste has lost a card after a move and has
    // regained it after an undo, and needs to be arranged again either way.
    if (_sourceDeck->Type == DeckType::DECK_TYPE_WASTE)
    {
        _sourceDeck->UpdateDraggableStatus();
        _cardLogicComponent->OrganizeWasteDeck();
    }
    MinigameSolitaireAudioController::Instance->Play(AudioType::Move);

    to->SetCardsToTop(_card);
    const float duration = _isForAutoComplete ? _autoCompletePlaceCardDuration : 0.25f;
    const Ease ease = _isForAutoComplete ? _autoCompletePlaceCardEase : Ease::OutQuad;
    _card->StartRunMoveTween(place, duration, ease);
    _card->LetTouchesThrough();
}

int MinigameSolitairePlaceCardMove::PlacePoints() const
{
    if (_targetDeck->Type == DeckType::DECK_TYPE_ACE && _sourceDeck->Type != DeckType::DECK_TYPE_ACE)
        return MinigameSolitaireConstants::SCORE_MOVE_TO_ACE;
    if (_targetDeck->Type == DeckType::DECK_TYPE_BOTTOM && _sourceDeck->Type == DeckType::DECK_TYPE_WASTE)
        return MinigameSolitaireConstants::SCORE_MOVE_FROM_WASTE_TO_BOTTOM;
    return 0;
}

// While the run isn't on the source.
bool MinigameSolitairePlaceCardMove::IsUncovering() const
{
    // Status 0 alone isn't enough, because it is also recorded when no card lay below. When a
    // whole column is carried off, the source is empty and nothing is opened.
    return _sourceDeck->Type == DeckType::DECK_TYPE_BOTTOM && _sourceDeck->HasCards() &&
           _sourceDeckPrevCardInitialStatus == 0;
}

void MinigameSolitairePlaceCardMove::Save(MinigameSolitaireMoveItem& item) const
{
    // Numbers stand in for the references, and ReadPlaceCardMove finds the objects again. The
    // auto-complete flag isn't saved, so after loading the undo runs at the ordinary pace.
    item.PlaceCardIdentityItem = MinigameSolitaireCardIdentityItem::Of(_card->CardNumber);
    item.PlaceCardSourceDeckNumber = _sourceDeck->DeckNum;
    item.PlaceCardTargetDeckNumber = _targetDeck->DeckNum;
    item.PlaceCardSourceDeckPrevCardInitialStatus = _sourceDeckPrevCardInitialStatus;
}
