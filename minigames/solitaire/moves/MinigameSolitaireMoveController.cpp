/*
 * Keeps the history of the player's moves as a stack, with the newest at the back. Each request
 * checks whether moves are allowed, wraps the action in a move object, records it and runs it;
 * undoing takes the newest off and lets it reverse itself. This works only in strict order,
 * because a move relies on the table being as it left it. For saved games the history is turned
 * into plain items, newest first, and read back into moves that are not run again.
 */
#include "minigames/solitaire/moves/MinigameSolitaireMoveController.h"

#include <algorithm>
#include <ranges>

#include "foundation/device/InputLock.h"
#include "minigames/solitaire/moves/MinigameSolitaireDrawCardMove.h"
#include "minigames/solitaire/moves/MinigameSolitairePlaceCardMove.h"
#include "minigames/solitaire/moves/MinigameSolitaireResetPackMove.h"
#include "minigames/solitaire/moves/MinigameSolitaireShuffleMove.h"

bool MinigameSolitaireMoveController::IsMoveExecutionAvailable() const
{
    return !_gameManagerComponent->InputLock().IsLocked();
}

bool MinigameSolitaireMoveController::ExecutePlaceCardMove(Card card, Deck targetDeck, bool isForAutoComplete)
{
    // Auto-complete may place cards while input is locked; for others a locked input means false
    // and an unchanged table.
    if (!isForAutoComplete && !IsMoveExecutionAvailable())
        return false;
    // The status of the card below has to be read now, because running the move may open that
    // card. Without a card below it is recorded as 0.
    const Card below = card->Deck->GetPreviousFromCard(card);
    Execute(std::make_shared<MinigameSolitairePlaceCardMove>(_gameManagerComponent->DeckRule(), _cardLogicComponent,
                                                             card, card->Deck, targetDeck,
                                                             below ? below->CardStatus : 0, isForAutoComplete));
    // Taken after the move has run, since running it starts the tween. UndoMove waits for this
    // one.
    _lastCardMoveTween = card->GetCardMoveTween();
    return true;
}

void MinigameSolitaireMoveController::ExecuteDrawCardMove()
{
    if (!IsMoveExecutionAvailable())
        return;
    _cardLogicComponent->HintManagerComponent->StopPackDeckHintSequences();
    Execute(std::make_shared<MinigameSolitaireDrawCardMove>(_gameManagerComponent->DeckRule(), _cardLogicComponent));
}

void MinigameSolitaireMoveController::ExecuteResetPackMove()
{
    if (!IsMoveExecutionAvailable())
        return;
    _cardLogicComponent->HintManagerComponent->StopPackDeckHintSequences();
    Execute(std::make_shared<MinigameSolitaireResetPackMove>(_gameManagerComponent->DeckRule(), _cardLogicComponent));
}

void MinigameSolitaireMoveController::ExecuteShuffleMove()
{
    // Cards under way can keep moves from being available, so they land before the check.
    _cardLogicComponent->LandFlyingCards();
    if (!IsMoveExecutionAvailable())
        return;
    // Returns before anything is recorded, so an empty stock leaves no shuffle in the history that
    // would have to be undone.
    if (!_cardLogicComponent->PackDeck()->HasCards())
        return _gameManagerComponent->StartShowNothingToShuffleText();
    Execute(std::make_shared<MinigameSolitaireShuffleMove>(_gameManagerComponent->DeckRule(), _cardLogicComponent));
    // The remembered waste cards belong to the old order of the stock; after a shuffle the search
    // for a move starts afresh.
    _cardLogicComponent->HintManagerComponent->ResetNoHintWasteCards();
}

void MinigameSolitaireMoveController::Execute(Move move)
{
    // Recorded before it runs, so that whatever ActionAfterEachStep sets off inside the move
    // already finds it in the history.
    _executedMoves.push_back(move);
    move->Execute();
}

void MinigameSolitaireMoveController::UndoMove()
{
    // A card that is being placed arrives first; one that was sent back need not.
    if (_lastCardMoveTween.IsRunning())
        return;
    _cardLogicComponent->LandFlyingCards();
    if (!IsMoveExecutionAvailable() || _executedMoves.empty())
        return;
    // The older moves build on this one, so if it doesn't fit the table, the whole history is
    // dropped.
    if (!_executedMoves.back()->CanUndo())
        return ClearExecutedMoves();
    // The copy keeps the move alive after it is popped. It leaves the history before it is undone,
    // so the step that follows the undo sees the shorter history.
    const Move move = _executedMoves.back();
    _executedMoves.pop_back();
    move->Undo();
}

// Saved games.

std::vector<MinigameSolitaireMoveItem> MinigameSolitaireMoveController::GetExecutedMovesList() const
{
    std::vector<MinigameSolitaireMoveItem> items;
    for (const Move& move : std::views::reverse(_executedMoves))
    {
        MinigameSolitaireMoveItem item;
        item.DeckRule = _gameManagerComponent->DeckRule();
        item.MoveType = move->MoveType;
        move->Save(item);
        items.push_back(item);
    }
    return items;
}

// Replaces the history without touching the table, which must already be in the state after the
// newest of these moves.
void MinigameSolitaireMoveController::LoadExecutedMovesFromProgress(
    const std::vector<MinigameSolitaireMoveItem>& executedMoveItems)
{
    ClearExecutedMoves();
    for (const auto& item : executedMoveItems)
    {
        const Move move = ReadMove(item);
        if (!move)
            break; // older ones can't be undone without it
        _executedMoves.push_back(move);
    }
    // Items come newest first, but the stack needs the newest at the back. From M3, M2 and an
    // unreadable M1, the loop keeps M3, M2, and this makes it M2, M3, so M3 is undone first.
    std::ranges::reverse(_executedMoves);
}

MinigameSolitaireMoveController::Move
MinigameSolitaireMoveController::ReadMove(const MinigameSolitaireMoveItem& item) const
{
    switch (item.MoveType)
    {
    case MinigameSolitaireMoveTypes::PlaceCard:
        return ReadPlaceCardMove(item);
    case MinigameSolitaireMoveTypes::DrawCard:
        return std::make_shared<MinigameSolitaireDrawCardMove>(item.DeckRule, _cardLogicComponent, item.DrawnCardCount);
    case MinigameSolitaireMoveTypes::ResetPack:
        return std::make_shared<MinigameSolitaireResetPackMove>(item.DeckRule, _cardLogicComponent);
    case MinigameSolitaireMoveTypes::Shuffle:
        return ReadShuffleMove(item);
    }
    // Reached when the saved type is none of the four; loading then stops at this item.
    return nullptr;
}

MinigameSolitaireMoveController::Move
MinigameSolitaireMoveController::ReadPlaceCardMove(const MinigameSolitaireMoveItem& item) const
{
    const auto isDeck = [](int number) { return number >= 0 && number < solitaire::DeckCount; };
    const Card card = FindCard(item.PlaceCardIdentityItem);
    // The numbers come from the saved game and are used as indices below, so -1 or DeckCount has
    // to be refused here.
    if (!card || !isDeck(item.PlaceCardSourceDeckNumber) || !isDeck(item.PlaceCardTargetDeckNumber))
        return nullptr;
    const auto& decks = _cardLogicComponent->AllDeckArray;
    return std::make_shared<MinigameSolitairePlaceCardMove>(
        item.DeckRule, _cardLogicComponent, card, decks[item.PlaceCardSourceDeckNumber],
        decks[item.PlaceCardTargetDeckNumber], item.PlaceCardSourceDeckPrevCardInitialStatus, false);
}

MinigameSolitaireMoveController::Move
MinigameSolitaireMoveController::ReadShuffleMove(const MinigameSolitaireMoveItem& item) const
{
    const auto findCards = [this](const std::vector<MinigameSolitaireCardIdentityItem>& identities)
    {
        std::vector<Card> cards;
        for (const auto& identity : identities)
            cards.push_back(FindCard(identity));
        return cards;
    };
    const auto before = findCards(item.BeforeShuffleCardIdentityItemsList);
    const auto after = findCards(item.AfterShuffleCardIdentityItemsList);
    // A single card that isn't found voids the shuffle, as its order could not be restored in
    // full.
    if (std::ranges::count(before, nullptr) > 0 || std::ranges::count(after, nullptr) > 0)
        return nullptr;
    return std::make_shared<MinigameSolitaireShuffleMove>(item.DeckRule, _cardLogicComponent, before, after);
}

MinigameSolitaireMoveController::Card
MinigameSolitaireMoveController::FindCard(const MinigameSolitaireCardIdentityItem& identity) const
{
    const auto fits = [&identity](const Card& card)
    { return card->CardType() == identity.CardType && card->Number() == identity.Number; };
    // Type and number must both match; without such a card the result is null, which the readers
    // above turn into an unreadable move.
    const auto found = std::ranges::find_if(_cardLogicComponent->CardsArray, fits);
    return found == _cardLogicComponent->CardsArray.end() ? nullptr : *found;
}
